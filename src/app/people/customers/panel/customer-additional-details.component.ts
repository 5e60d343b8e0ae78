/*
 * Backs the form of the customer's answers: it holds the lists of choices for the template and
 * turns the raw values of some fields into what is stored. Each of its save methods ends in the
 * base class's save, which drops changes on a read-only appraisal.
 */
import { Component, input } from '@angular/core';
import { booleanToNumeric } from '@app/core/common/flags';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { replaceAt } from '@app/core/utils/lists';
import { YesNoToggleButtonsComponent } from '@app/ui/choices/yes-no-toggle-buttons.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flagOr } from '@app/ui/input-transforms';
import type { CustomQuestion } from '@app/vehicle/record/model/appraisal';
import { contactTimes, priceReviewReasons, timeframes, yesNoChoices } from '../store/customer-info';
import { CustomerFormBase } from './customer-form.base';
import { NewCarSelectionComponent } from './new-car-selection.component';
import { PaymentTypeSelectionComponent } from './payment-type-selection.component';

/** What the customer has answered: the next vehicle, payments, the offer, the dealer's questions. */
@Component({
  selector: 'customer-additional-details',
  imports: [
    DateInputComponent,
    NewCarSelectionComponent,
    PaymentTypeSelectionComponent,
    SectionDividerComponent,
    SelectInputComponent,
    TextInputComponent,
    TranslatePipe,
    YesNoToggleButtonsComponent,
  ],
  templateUrl: './customer-additional-details.component.html',
  styleUrl: './customer-form.scss',
  styles: `
    new-car-selection {
      margin-top: var(--space-3);
    }

    .question {
      display: grid;
      gap: var(--space-2);
      margin-bottom: var(--space-4);
    }
  `,
})
export class CustomerAdditionalDetailsComponent extends CustomerFormBase {
  /**
   * On unless the parent says otherwise; the customer dialog turns it off.
   */
  readonly useSubheader = input(true, { transform: flagOr(true) });

  protected readonly contactTimes = contactTimes;
  protected readonly timeframes = timeframes;
  protected readonly priceReviewReasons = priceReviewReasons;
  protected readonly yesNoChoices = yesNoChoices;
  /**
   * A choice with a null id, which lets a select go back to having no answer.
   */
  protected readonly nothing = { id: null, label: 'customerInfo.choices.none' };
  protected readonly toNumeric = booleanToNumeric;

  /**
   * Questions are stored as one list, so changing one means saving the whole list with a merged
   * copy at its index. For index 1 of three, the first and third go along as they were.
   */
  protected saveQuestion(index: number, changes: Partial<CustomQuestion>): void {
    const { customQuestions } = this.info();
    const question = customQuestions[index];
    // An index beyond the list, for instance after it has shrunk, is ignored rather than adding an
    // entry.
    if (!question) return;
    this.save({
      customQuestions: replaceAt({ ...question, ...changes }, index, customQuestions),
    });
  }

  /**
   * Takes off the first dollar sign and leaves the rest as text: '$1500' is saved as '1500'.
   */
  protected savePrice(text: string): void {
    this.save({ priceReviewFeedbackPrice: text.replace('$', '') });
  }

  /**
   * Keeps what stands before the 'T' of a timestamp. A value without a time passes unchanged, and
   * a cleared field is saved as null.
   */
  protected saveDate(date: string | null): void {
    this.save({ priceReviewFeedbackDate: date?.split('T')[0] ?? null });
  }
}
