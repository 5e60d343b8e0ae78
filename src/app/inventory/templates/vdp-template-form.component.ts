/*
 * Edits the title and the text of a template in a form of two controls. The class only describes
 * the group and its limits; the rest of the form's behaviour is inherited from the base class. The
 * text is limited far more loosely than the title, at 10,000 characters against 100.
 */
import { Component } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { VdpDynamicTagDescriptionComponent } from './vdp-dynamic-tag-description.component';
import { VdpTemplateFieldKey, type VdpTemplateFormValue } from './vdp-template';
import { VdpTemplateEditorComponent } from './vdp-template-editor.component';

@Component({
  selector: 'vdp-template-form',
  imports: [
    FormControlContainerComponent,
    TextInputComponent,
    TranslatePipe,
    VdpDynamicTagDescriptionComponent,
    VdpTemplateEditorComponent,
  ],
  templateUrl: './vdp-template-form.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      max-width: 720px;
    }

    h2 {
      font: var(--text-title) / 24px var(--font-medium);
    }

    h3 {
      margin-bottom: 4px;
      font: var(--text-small) / 16px var(--font-medium);
    }

    .label-row {
      display: flex;
      gap: var(--space-4);
      align-items: flex-end;
      justify-content: space-between;
    }
  `,
})
export class VdpTemplateFormComponent extends BaseFormComponent<VdpTemplateFormValue> {
  /**
   * Lets the template name the controls by constants, whose values have to match the keys of the
   * group below.
   */
  protected readonly fields = VdpTemplateFieldKey;

  protected buildForm(value: Partial<VdpTemplateFormValue>): FlatFormGroup<VdpTemplateFormValue> {
    // Both validators are needed: the length check lets null and '' pass, and required catches
    // those. A title of 100 characters is valid, one of 101 is not.
    return new FormGroup({
      title: this.field(value.title, Validators.required, Validators.maxLength(100)),
      template: this.field(value.template, Validators.required, Validators.maxLength(10_000)),
    });
  }
}
