/*
 * Collects e-mail addresses as chips and hands them to the parent as plain strings. The choices
 * come from the address book's state, which is fetched on creation; the picks live in `chosen`,
 * which starts from `selectedEmails`. A change passes through `select`, which stores it and
 * reports it only within the maximum, while `submit` empties the field and reports what was sent.
 * A parent can put addresses back by passing a new `selectedEmails`.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AutocompleteMultiselectWithChipsComponent } from '@app/ui/forms/inputs/autocomplete-multiselect-with-chips.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { flag, or } from '@app/ui/input-transforms';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import type { UiText } from '@app/ui/ui-text';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { ContactChoiceScope } from '../model/codes';
import { MarketplaceDialogs } from '../model/marketplace-dialogs';

/** Picks e-mail addresses from the address book or takes typed ones, up to a maximum. */
@Component({
  selector: 'addressbook-email-select',
  imports: [
    AutocompleteMultiselectWithChipsComponent,
    BrontTooltipComponent,
    ErrorDisplayComponent,
    ListStateComponent,
    TranslationComponent,
  ],
  template: `
    @if (label()) {
      <div class="label">
        <translation [t]="label()" />
        <bront-tooltip [tooltipText]="tooltip()" />
      </div>
    }
    <autocomplete-multiselect-with-chips
      isEmailField
      inputContainerWidth="100%"
      [ariaLabel]="label()"
      [placeholder]="placeholder()"
      [values]="chosen()"
      [choices]="choices()"
      [inputDisabled]="inputDisabled()"
      [formFieldWidth]="formFieldWidth()"
      [hasSubmitButton]="hasSubmitButton()"
      [submitDisabled]="submitDisabled() || isOverMax()"
      [submitConfirmConfig]="confirmation"
      (onChange)="select($event)"
      (onSubmit)="submit($event)"
    />
    @if (isOverMax()) {
      <error-display fontSize="12px" [showIcon]="false" [text]="maxMessage()" />
    }
    <list-state
      failedText="marketplace.recipientsNotLoaded"
      [isEmpty]="false"
      [hasFailed]="contacts().hasFailed"
      (retried)="addressBook.fetchAddressBookContacts()"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      margin-bottom: var(--space-1);
      font-family: var(--font-medium);
    }

    @media (pointer: coarse) {
      .label {
        margin-bottom: var(--space-3);
      }
    }
  `,
})
export class AddressbookEmailSelectComponent {
  readonly choiceType = input(ContactChoiceScope.LISTING, {
    transform: or<ContactChoiceScope>(ContactChoiceScope.LISTING),
  });
  readonly label = input<UiText>();
  readonly tooltip = input<UiText>('addressBookEmailSelect.tooltip');
  /** What the field starts from. */
  readonly selectedEmails = input([], { transform: or<readonly string[]>([]) });
  readonly placeholder = input<UiText>('addressBookEmailSelect.defaultPlaceholder');
  readonly formFieldWidth = input('100%', { transform: or('100%') });
  readonly hasSubmitButton = input(false, { transform: flag });
  readonly submitDisabled = input(false, { transform: flag });
  readonly inputDisabled = input(false, { transform: flag });
  /** Addresses that count without being shown. */
  readonly hiddenSelectionsCount = input(0, { transform: or(0) });
  /**
   * Null or undefined means no limit; 0 is a real limit that makes the first address one too many.
   */
  readonly maxSelections = input<number | null>();
  /**
   * A translation key; its text receives the limit as `max`.
   */
  readonly overMaxMessage = input('addressBookEmailSelect.errors.exceedsMax', {
    transform: or('addressBookEmailSelect.errors.exceedsMax'),
  });

  /**
   * Silent while the selection is over the maximum, so a listener keeps the last list that fitted.
   */
  readonly onChange = output<string[]>();
  readonly onSubmit = output<string[]>();

  protected readonly addressBook = inject(MarketplaceAddressBookService);
  protected readonly contacts = this.addressBook.selectSignal((state) => state);
  /**
   * A writable copy: picks made here stand until the parent passes another list, which then
   * replaces them. As a selection over the maximum is not reported, the parent's list stays
   * unchanged and the surplus chips remain visible for the user to remove.
   */
  protected readonly chosen = linkedSignal(() => this.selectedEmails());

  protected readonly confirmation = {
    disableClose: false,
    data: MarketplaceDialogs.ConfirmSendInvites,
  };
  /**
   * Both lists are kept ready in the state, so a change of scope needs no new fetch. Anything but
   * ALL gets the contacts meant for the listing.
   */
  protected readonly choices = computed(() => {
    const { listingContactChoices, allContactChoices } = this.contacts();
    return this.choiceType() === ContactChoiceScope.ALL ? allContactChoices : listingContactChoices;
  });
  /**
   * Reaching the maximum is allowed, passing it is not: with 48 hidden and a maximum of 50, two
   * chosen addresses fit and a third makes 51. The loose comparison with null covers undefined as
   * well.
   */
  protected readonly isOverMax = computed(() => {
    const max = this.maxSelections();
    return max != null && this.chosen().length + this.hiddenSelectionsCount() > max;
  });
  protected readonly maxMessage = computed(
    () => new Translatable(this.overMaxMessage(), { max: this.maxSelections() }),
  );

  /**
   * The retry in the template calls this same method after a failure.
   */
  constructor() {
    this.addressBook.fetchAddressBookContacts();
  }

  /**
   * `chosen` has to be set before the check, because `isOverMax` is computed from it; the other
   * way round, the previous selection would be judged.
   */
  protected select(choices: Choice[]): void {
    const emails = toEmails(choices);
    this.chosen.set(emails);
    if (!this.isOverMax()) this.onChange.emit(emails);
  }

  /** The field is empty by now. */
  protected submit(choices: Choice[]): void {
    // Goes past `select`, so no `onChange` tells of the emptied field and the parent learns of it
    // from `onSubmit` alone. Clearing comes first, so that a listener which passes addresses back
    // at once isn't overruled.
    this.chosen.set([]);
    this.onSubmit.emit(toEmails(choices));
  }
}

/**
 * The id of a contact choice is the address itself, while its label is only for display.
 */
const toEmails = (choices: readonly Choice[]) => choices.map(({ id }) => String(id));
