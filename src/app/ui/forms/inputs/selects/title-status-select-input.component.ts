/*
 * A drop-down for the title status that brings its own placeholder and choices but lets the caller
 * replace either one.
 */
import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Choice } from '../choice';
import { SelectInputBase } from '../select-input-base';
import { titleStatusChoices } from './title-status-choices';

/**
 * Typed as a plain Choice, because its 0 is not one of the statuses.
 */
const noChoiceYet: Choice = { id: 0, label: 'marketplace.shareForm.titleStatus.placeholder' };

@Component({
  selector: 'title-status-select-input',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
})
export class TitleStatusSelectInputComponent extends SelectInputBase {
  protected override readonly leadingChoice = computed(() => this.defaultOption() ?? noChoiceYet);
  /**
   * An empty options list means the caller gave none, so the standard statuses are shown.
   */
  protected override readonly choices = computed(() =>
    this.options().length ? this.options() : titleStatusChoices,
  );
}
