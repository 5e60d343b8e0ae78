/*
 * Builds the rows of a checklist section from three inputs: the keys give the order and the names,
 * and adjustments and answers are looked up by key. An answer is found, denied or missing, and two
 * small helpers make that distinction for the prices, the classes and the line of denied items
 * alike. Content passed in by a parent lands between the rows and that line.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { or } from '@app/ui/input-transforms';
import type { DisclosureKey } from '@app/vehicle/record/model/disclosure-keys';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import { AppraisalPanelUnselectedItemsComponent } from './appraisal-panel-unselected-items.component';

/**
 * An entry may be missing or hold no adjustment; both count as 0 in the rows.
 */
export type Adjustments = Partial<Record<string, { adjustment?: number | null }>>;
/**
 * The values are unknown because answers arrive in different forms, such as 1, 0, '0' or null.
 * Entries without a matching key are ignored.
 */
type Issues = Record<string, unknown>;

/** Every item of a section, chosen or not, with what it costs. */
@Component({
  selector: 'appraisal-panel-adjustment-list',
  imports: [
    AppraisalPanelAdjustmentListPriceComponent,
    AppraisalPanelUnselectedItemsComponent,
    TranslatePipe,
  ],
  template: `
    <ul>
      @for (row of rows(); track row.key) {
        <li [class]="row.classes">
          <span class="line-item">{{ row.translationKey | translate }}</span>
          <appraisal-panel-adjustment-list-price
            [amount]="row.value"
            [issueSelected]="row.isSelected"
          />
        </li>
      }
    </ul>
    <ng-content />
    <appraisal-panel-unselected-items [items]="unselected()" />
  `,
})
export class AppraisalPanelAdjustmentListComponent {
  readonly keys = input([], { transform: or<readonly DisclosureKey[]>([]) });
  readonly adjustments = input({}, { transform: or<Adjustments>({}) });
  /** By key: 1 found, 0 answered with "no". */
  readonly issues = input({}, { transform: or<Issues>({}) });

  private readonly translation = inject(TranslationService);

  protected readonly rows = computed(() =>
    this.keys().map(({ key, translationKey }) => {
      // The value is kept even when the item isn't selected, since the classes depend on it; the
      // price component does the hiding.
      const value = this.adjustments()[key]?.adjustment ?? 0;
      const answer = this.issues()[key];
      return {
        key,
        translationKey,
        value,
        isSelected: isYes(answer),
        classes: [key, ...classesOf(value, answer)].join(' '),
      };
    }),
  );
  /**
   * Takes the denied items alone. An item without an answer is left out, as nobody said "no" to
   * it. The names are translated here because the receiving component prints them as they are.
   */
  protected readonly unselected = computed(() =>
    this.keys()
      .filter(({ key }) => isNo(this.issues()[key]))
      .map(({ translationKey }) => this.translation.translate(translationKey)),
  );
}

const isNo = (answer: unknown): boolean => answer === 0 || answer === '0';
/**
 * The string '0' is truthy in JavaScript, so the "no" check is needed besides the truth test.
 * Null, undefined and an empty string are neither yes nor no.
 */
const isYes = (answer: unknown): boolean => !!answer && !isNo(answer);

/**
 * A value of -300 gives "selected negative" for the answer 1, "not-selected zero" for 0 and just
 * "not-selected" for null. With a value of 0 the class "zero" is added whatever the answer.
 */
function classesOf(value: number, answer: unknown): string[] {
  const classes = [isYes(answer) ? 'selected' : 'not-selected'];
  if (value === 0 || isNo(answer)) classes.push('zero');
  else if (isYes(answer)) classes.push(value < 0 ? 'negative' : 'positive');
  return classes;
}
