/*
 * Draws one category's items as tickable buttons and adds a details panel for each ticked one. It
 * merges three sources into rows: the category's state, the findings of a scan and the icons. It
 * changes nothing itself: clicks, amounts and comments leave as outputs, and a tick shows up when
 * the parent passes in a new `state`.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { ChecklistState } from '@app/vehicle/record/pricing/condition/checklist';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import type { ObdAdjustmentsLookup } from '@app/vehicle/record/store/appraisal-state';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { AdjustmentItemComponent } from '../parts/adjustment-item.component';
import {
  ConditionDisclosureDetailsComponent,
  type ItemComment,
} from '../parts/condition-disclosure-details.component';
import { ObdMessageComponent } from './obd-message.component';

/** The items of one category to tick, beside what the dealer says of the ticked ones. */
@Component({
  selector: 'condition-checklist',
  imports: [AdjustmentItemComponent, ConditionDisclosureDetailsComponent, ObdMessageComponent],
  template: `
    @if (found().names.length) {
      <obd-message [items]="found().names" />
    }
    <div class="items">
      @for (row of rows(); track row.key) {
        <adjustment-item
          zeroIsBad
          [checked]="row.isTicked"
          [label]="row.translationKey"
          [icon]="row.icon"
          [value]="row.adjustment"
          [obd]="row.isFromScan"
          [readOnly]="readOnly()"
          (onChange)="toggled.emit(row.key)"
        />
      }
    </div>
    <div class="details">
      @for (row of ticked(); track row.key) {
        <condition-disclosure-details
          [adjustmentValue]="row.adjustment"
          [allowRemove]="!row.isFromScan"
          [details]="row.details"
          [key]="row.key"
          [hasPhotos]="hasPhotos()"
          [readOnly]="readOnly()"
          [translationKey]="row.translationKey"
          (remove)="toggled.emit(row.key)"
          (valueChanged)="valueChanged.emit($event)"
          (described)="described.emit($event)"
        />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      align-items: start;
    }

    obd-message {
      grid-column: 1 / -1;
    }

    .items {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    @media (min-width: 1024px) {
      :host {
        grid-template-columns: 1fr 1fr;
        gap: var(--space-6);
      }
    }
  `,
})
export class ConditionChecklistComponent {
  readonly state = input.required<ChecklistState>();
  readonly readOnly = input(false, { transform: flag });
  /** The section of a scan whose findings stand here, too: these can't be taken back by hand. */
  readonly scanSection = input<keyof ObdAdjustmentsLookup | null>(null);
  /** Pictures by key. */
  readonly icons = input<Record<string, string>>({});
  readonly hasPhotos = input(true, { transform: flagOr(true) });

  /**
   * Carries the item's key, both for a click on the item and for the removal of its details, so
   * the parent has a single path for ticking and unticking.
   */
  readonly toggled = output<string>();
  readonly valueChanged = output<ManualAdjustment>();
  readonly described = output<ItemComment>();

  private readonly scan = inject(ObdStateService).selectSignal((state) => state);
  /**
   * The names of the scan's fields are built from the section: `lights` reads `lightsKeys` and
   * `lightsTranslations`. Without a section, an empty set and an empty list stand in, so `rows`
   * can ask for keys without a null check and the message stays hidden.
   */
  protected readonly found = computed(() => {
    const section = this.scanSection();
    return section
      ? { keys: this.scan()[`${section}Keys`], names: this.scan()[`${section}Translations`] }
      : { keys: new Set<string>(), names: [] };
  });

  /**
   * Rows follow the order of `keys` in the state, not that of the ticking. They are worked out
   * anew when the state, the scan, the section or the icons change.
   */
  protected readonly rows = computed(() => {
    const { keys, disclosures, adjustments } = this.state();
    return keys.map(({ key, translationKey }) => {
      // Exactly 1 counts as ticked. A missing disclosure, a 0 or an entry whose value is a text
      // gives false.
      const isTicked = disclosures[key]?.value === 1;
      // The defaults in `details` come first, so stored ones replace them; for an item without a
      // disclosure the spread adds nothing, leaving an empty comment and a null amount. An item
      // without an adjustment shows 0. `isFromScan` needs the tick as well as the finding: a
      // ticked item found by the scan loses its remove option, while a found but unticked one
      // isn't marked.
      return {
        key,
        translationKey,
        isTicked,
        details: { comment: '', amount: null, ...disclosures[key]?.details },
        adjustment: adjustments?.[key]?.adjustment ?? 0,
        isFromScan: isTicked && this.found().keys.has(key),
        icon: this.icons()[key],
      };
    });
  });
  /**
   * Filters the same rows, so the details keep the order of the items and show the same amounts.
   */
  protected readonly ticked = computed(() => this.rows().filter(({ isTicked }) => isTicked));
}
