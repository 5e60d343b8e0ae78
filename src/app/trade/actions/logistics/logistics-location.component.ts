/*
 * Lets the user choose where one end of a transport lies and writes the entries straight into the
 * LogisticsSide given as input, which holds the state. Consignor texts go through a subject to the
 * search API and come back as suggestions, while a typed address is read when its field loses
 * focus. The outputs carry no value, so a listener reads the outcome from the side.
 */
import { Component, inject, input, output } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { EMPTY, Subject, catchError, of, switchMap } from 'rxjs';
import { LocationChoice, LogisticsSide } from './logistics-side';

/** Where a vehicle is fetched or brought. */
@Component({
  selector: 'logistics-location',
  imports: [
    FormErrorComponent,
    MatTooltip,
    SelectInputComponent,
    TextInputComponent,
    TranslatePipe,
    TranslationComponent,
    TypeaheadComponent,
  ],
  template: `
    <translation class="label" [t]="label()" />
    <select-input
      [aria-label]="label()"
      [options]="side().choices"
      [value]="side().choice()"
      (onChange)="choose($event)"
    />
    @switch (side().choice()) {
      @case (LocationChoice.CONSIGNOR) {
        <translation class="label" t="consignorName" />
        <typeahead
          firstOptionActive
          placeholder="consignorName"
          [options]="side().suggestions()"
          (onKeyup)="search($event)"
          (onOptionSelect)="side().takeConsignor($event?.id)"
        />
      }
      @case (LocationChoice.CUSTOM) {
        <translation class="label" t="contactName" />
        <text-input
          aria-label="contactName"
          [value]="side().contactName()"
          (onKeyup)="side().contactName.set($event)"
        />
        <translation class="label" t="address" />
        <text-input
          aria-label="address"
          placeholder="logisticsToolTipText"
          [matTooltip]="'logisticsToolTipText' | translate"
          [maxLength]="300"
          [value]="side().address()"
          (onKeyup)="side().address.set($event)"
          (onBlur)="leaveAddress()"
        />
      }
    }
    @if (side().error(); as error) {
      <form-error [t]="error" />
    }
    <address>
      @for (line of side().shownLines(); track $index) {
        <div>{{ line }}</div>
      }
    </address>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
    }

    .label {
      margin-top: var(--space-1);
      color: var(--color-gray);
      font-size: var(--text-small);
    }

    typeahead {
      width: 100%;
    }

    form-error,
    address:has(div) {
      margin-top: var(--space-1);
    }

    address {
      font-style: normal;
      overflow-wrap: anywhere;
    }
  `,
})
export class LogisticsLocationComponent extends BaseComponent {
  readonly label = input.required<string>();
  readonly side = input.required<LogisticsSide>();

  readonly choiceChanged = output();
  /** With an address that can be read, or none. */
  readonly addressTaken = output();

  private readonly api = inject(AppraisalApi);
  private readonly searches = new Subject<string>();
  /**
   * A template reaches just the members of its component, so the constant is made one for the
   * switch there.
   */
  protected readonly LocationChoice = LocationChoice;

  constructor() {
    super();
    // A newer text ends the search for an older one; a failed search leaves the list as it was.
    const found$ = this.searches.pipe(
      switchMap((filter) =>
        filter
          ? this.api.searchPickupLocation({ filter }).pipe(
              catchError((error: unknown) => {
                // Caught inside the inner stream, so a failure ends this one search. Caught
                // further out, it would complete the outer stream, and later texts would no longer
                // be searched.
                logError(error);
                return EMPTY;
              }),
            )
          : of({ data: [] }),
      ),
    );
    this.takeUntilDestroyed(found$).subscribe(({ data }) => this.side().found.set(data ?? []));
  }

  protected choose(id: string | null): void {
    // The cast relies on the options being side().choices, whose ids are LocationChoice values.
    this.side().choose(id as LocationChoice);
    // The side has already reset its entries here, but its error signal is untouched by choose:
    // whoever wants the old message gone must clear it.
    this.choiceChanged.emit();
  }

  protected search(text: string): void {
    // Text that is changed but not emptied leaves an earlier pick in place until an option is
    // selected or the choice changes.
    if (!text) this.side().takeConsignor(null);
    // Empty text is passed on as well: it ends a running search and empties the suggestions
    // without a call to the API.
    this.searches.next(text);
  }

  protected leaveAddress(): void {
    // An unreadable text puts its error on the side and emits nothing. An empty field counts as
    // taken, so the event also comes when an address was removed.
    if (this.side().takeTypedAddress()) this.addressTaken.emit();
  }
}
