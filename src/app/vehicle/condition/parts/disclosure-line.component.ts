import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import type { DefectPhoto } from '@app/vehicle/record/model/appraisal';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ConditionDisclosuresPhotoSetComponent } from './condition-disclosures-photo-set.component';
import { DeductionFieldComponent } from './deduction-field.component';

/** One thing that is wrong with the vehicle: its amount and, opened, a description and photos. */
@Component({
  selector: 'disclosure-line',
  imports: [
    BrontIconComponent,
    ConditionDisclosuresPhotoSetComponent,
    DeductionFieldComponent,
    FieldTextDirective,
    TranslatePipe,
  ],
  templateUrl: './disclosure-line.component.html',
  styleUrl: './disclosure-line.component.scss',
})
export class DisclosureLineComponent {
  readonly name = input<string | null>('');
  readonly amount = input.required<number>();
  readonly comment = input('', { transform: or('') });
  readonly readOnly = input(false, { transform: flag });
  readonly allowRemove = input(true, { transform: flagOr(true) });
  readonly closedIcon = input<'keyboard_arrow_right' | 'chevron_right'>('keyboard_arrow_right');
  /** The type under which its photos are stored; without one it has none of its own. */
  readonly imageLabel = input<string | null>(null);
  /** The photos of a damage, which keeps its own list. */
  readonly images = input<DefectPhoto[] | null>(null);

  readonly amountChanged = output<number>();
  readonly commentChanged = output<string>();
  readonly remove = output();

  protected readonly isOpen = signal(false);
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly isOffer = this.appraisalStore.selectSignal(({ status }) => status.isOffer);
  protected readonly asksFirst = this.appraisalStore.selectSignal(
    ({ appraisal }) => !appraisal?.hasManualDisclosureAdjustment,
  );
}
