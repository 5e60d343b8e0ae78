/*
 * Provides the values for the page of input fields, one signal for each kind of value so that the
 * fields don't affect each other. Most start filled in, while the typeahead starts without a
 * chosen car. That field also has a small search of its own: suggest narrows a fixed list of cars
 * and publishes the matches through a signal.
 */
import { Component, signal } from '@angular/core';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { CurrencyInputComponent } from '@app/ui/forms/inputs/currency-input.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { FileInputComponent } from '@app/ui/forms/inputs/file-input.component';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { PhoneInputComponent } from '@app/ui/forms/inputs/phone-input.component';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { TextareaWithImmutableTextComponent } from '@app/ui/forms/inputs/textarea-with-immutable-text.component';
import { TextareaWithTriggerComponent } from '@app/ui/forms/inputs/textarea-with-trigger.component';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * Name and id are the same text, which is why suggest can search by id and still match what the
 * user sees.
 */
const CARS: Choice[] = ['Bronco', 'Civic', 'Corolla', 'Outback', 'Wrangler'].map((name) => ({
  id: name,
  label: name,
}));

@Component({
  imports: [
    AmountInputComponent,
    CurrencyInputComponent,
    DateInputComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    FileInputComponent,
    FormErrorComponent,
    FormFieldErrorComponent,
    NumberInputComponent,
    PhoneInputComponent,
    SearchInputComponent,
    TextAreaComponent,
    TextInputComponent,
    TextareaWithImmutableTextComponent,
    TextareaWithTriggerComponent,
    TypeaheadComponent,
  ],
  templateUrl: './fields-page.component.html',
})
export default class FieldsPageComponent {
  /**
   * Fixed when the page is created; it doesn't move on if the page stays open past midnight.
   */
  protected readonly today = new Date();
  protected readonly text = signal('Harbor Point');
  protected readonly phone = signal('(419) 555-0134');
  /**
   * The number fields allow null, so that an empty field can be told apart from 0.
   */
  protected readonly amount = signal<number | null>(12);
  protected readonly price = signal<number | null>(25000);
  /**
   * A calendar day as year-month-day text, not a Date, so no time zone can shift it to the day
   * before.
   */
  protected readonly date = signal<string | null>('2026-05-01');
  protected readonly note = signal('Two keys. Winter tires in the trunk.');
  protected readonly car = signal<Choice | null>(null);
  protected readonly suggestions = signal(CARS);
  protected readonly log = signal('');

  /**
   * Always filters the full list and not the previous matches, so deleting a letter brings cars
   * back. Case is ignored: "CO" finds Bronco and Corolla. Empty text matches every car, and text
   * without a match gives an empty list.
   */
  protected suggest(text: string): void {
    const wanted = text.toLowerCase();
    this.suggestions.set(CARS.filter(({ id }) => String(id).toLowerCase().includes(wanted)));
  }
}
