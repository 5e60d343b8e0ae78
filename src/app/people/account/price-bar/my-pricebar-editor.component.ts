/*
 * Edits one price bar position through three selects for book, value set and condition. It keeps
 * no copy of its own: a choice emits a whole new item, and the selects follow when the parent
 * hands that back as the record. The rules computed from record and metadata decide what the
 * selects offer, which are disabled and dimmed, and which are marked as lacking a value.
 */
import { Component, computed, input, output } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type {
  PricebarItem,
  PricebarMetadata,
} from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import { rulesOf, withItem, withMarket } from './position-rules';

type FieldErrors = Partial<Record<'name' | 'market' | 'condition', unknown>>;

/** One position of the price bar: what it shows, and for a guidebook which of its values. */
@Component({
  selector: 'my-pricebar-editor',
  imports: [FormFieldErrorComponent, SelectInputComponent, TranslatePipe],
  template: `
    <div class="field">
      <span>{{ 'pricebar.book' | translate }}</span>
      <select-input
        aria-label="pricebar.book"
        [options]="bookChoices()"
        [value]="record().name"
        (onChange)="chooseItem($event)"
      />
      <form-field-error [errors]="fieldErrors().name" />
    </div>
    <div class="field" [class.dimmed]="!rules().valueSetRequired">
      <span>{{ 'pricebar.valueSet' | translate }}</span>
      <select-input
        aria-label="pricebar.valueSet"
        [options]="marketChoices()"
        [value]="record().market"
        [disabled]="!rules().valueSetRequired"
        [hasError]="rules().valueSetRequired && !record().market"
        (onChange)="chooseMarket($event)"
      />
      <form-field-error [errors]="fieldErrors().market" />
    </div>
    <div class="field" [class.dimmed]="!rules().conditionRequired">
      <span>{{ 'pricebar.' + rules().conditionLabel | translate }}</span>
      <select-input
        [aria-label]="'pricebar.' + rules().conditionLabel"
        [options]="conditionChoices()"
        [value]="record().condition"
        [disabled]="!rules().conditionRequired"
        [hasError]="rules().conditionRequired && !record().condition"
        (onChange)="chooseCondition($event)"
      />
      <form-field-error [errors]="fieldErrors().condition" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(140px, 1fr));
      gap: var(--space-2) var(--space-3);
    }

    .field {
      display: grid;
      gap: var(--space-1);
      align-content: start;
      font-size: var(--text-small);
    }

    .dimmed {
      opacity: 0.5;
    }
  `,
})
export class MyPricebarEditorComponent {
  readonly allMetadata = input.required<PricebarMetadata>();
  readonly bookChoices = input.required<Choice<string, string>[]>();
  readonly record = input.required<PricebarItem>();
  readonly errors = input<unknown>();

  readonly recordChanged = output<PricebarItem>();

  protected readonly rules = computed(() => rulesOf(this.record(), this.allMetadata()));
  /**
   * The name serves as id and label, so what the select emits can go into the item as it is.
   */
  protected readonly marketChoices = computed(() =>
    this.rules().markets.map(({ name }) => ({ id: name, label: name })),
  );
  /**
   * Empty until the record's market is found in the metadata, which keeps the condition select
   * disabled.
   */
  protected readonly conditionChoices = computed(() =>
    this.rules().conditions.map((name) => ({ id: name, label: name })),
  );
  /**
   * A cast, not a check: the template reads name, market and condition from whatever was passed,
   * and nothing passed counts as no errors.
   */
  protected readonly fieldErrors = computed(() => (this.errors() ?? {}) as FieldErrors);

  protected chooseItem(name: string | null): void {
    // An empty choice is ignored. Another book drops the value set and condition, which belonged
    // to the former one.
    if (name) this.recordChanged.emit(withItem(this.record(), name));
  }

  protected chooseMarket(market: string | null): void {
    // Chooses a condition along with the value set, so that kbb with Retail does not keep a
    // condition offered only for Trade In.
    if (market) this.recordChanged.emit(withMarket(this.record(), market, this.allMetadata()));
  }

  protected chooseCondition(condition: string | null): void {
    // Copies the record, so the parent's object stays unchanged.
    if (condition) this.recordChanged.emit({ ...this.record(), condition });
  }
}
