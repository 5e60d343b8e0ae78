/*
 * Feeds the shared select input with the active templates from their store. Markup and main styles
 * are those of the common select, so the overridden members supply what differs. The constructor
 * starts the loading without waiting for it, and the choices signal follows the store as they come
 * in.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { SelectInputBase } from '@app/ui/forms/inputs/select-input-base';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { VdpTemplatesStore } from '../templates/vdp-templates.store';

/** One of the dealership's templates. */
@Component({
  selector: 'vdp-template-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../../ui/forms/inputs/select-input.component.html',
  styleUrl: '../../ui/forms/inputs/select-input.component.scss',
  styles: `
    :host {
      min-width: 142px;
    }
  `,
})
export class VdpTemplateSelectComponent extends SelectInputBase {
  private readonly store = inject(VdpTemplatesStore);

  protected override readonly choices = this.store.selectSignal(
    ({ activeTemplateChoices }) => activeTemplateChoices,
  );
  /**
   * Its null id is also the value that the form sets after inserting a template, which brings the
   * select back to this placeholder.
   */
  protected override readonly leadingChoice = computed(() => ({
    id: null,
    label: 'inventoryVdp.description.templateSelect.placeholder',
  }));
  protected override readonly baseStyle = computed(() => ({
    height: '26px',
    border: '1px solid var(--color-blue)',
  }));

  constructor() {
    super();
    void this.store.fetchActiveTemplateChoices();
  }
}
