/*
 * Picks the messages that fit the state of the look-up. The conditions are independent of each
 * other, so several boxes can stand together, with the warning about the check digit first. Most
 * inputs with three states speak up at false, while null means that nothing has been decided.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { VinMessageComponent } from './vin-message.component';

/** All that is to be said about the VIN that was looked up. */
@Component({
  selector: 'vin-messages',
  imports: [VinMessageComponent],
  template: `
    @if (validVinCheckDigit() === false && (isFound() || vinFoundFromApiLookup() === false)) {
      <vin-message icon="check_circle" text="invalidCheckDigit" type="warning" />
    }
    @if (isFound()) {
      <div class="vehicle" data-qa="new-appraisal-vehicle">{{ yearMakeModel() }}</div>
    }
    @if (vinHasInvalidCharacters()) {
      <vin-message text="vinInvalidCharacters" textAlignedLeft />
    }
    @if (vinValid() === false) {
      <vin-message text="vinInvalid" />
    }
    @if (vinFoundFromApiLookup() === false) {
      <vin-message [text]="isUnanswered() ? 'vinNotLookedUp' : 'vinNotFound'" />
    }
    @if (offerNotFound()) {
      <vin-message icon="check_circle" text="vinInvalid" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
    }

    .vehicle {
      font: 18px / 24px var(--font-medium);
      text-align: center;
    }

    @media (max-width: 479px) {
      .vehicle {
        font-size: 16px;
      }
    }
  `,
})
export class VinMessagesComponent {
  readonly vinHasInvalidCharacters = input(false, { transform: flag });
  readonly vinLookupInProcess = input<boolean | null>(null);
  readonly vinValid = input<boolean | null>(null);
  /**
   * The template reacts to false alone; true and null look the same here.
   */
  readonly vinFoundFromApiLookup = input<boolean | null>(null);
  /** Whether there is such a vehicle is not known. */
  readonly isUnanswered = input(false, { transform: flag });
  /**
   * false shows the warning once the vehicle is found or the look-up has failed, so it doesn't
   * appear while the answer is awaited.
   */
  readonly validVinCheckDigit = input<boolean | null>(null);
  readonly offerNotFound = input(false, { transform: flag });
  readonly yearMakeModel = input<string | null>();
  readonly isLoading = input(false, { transform: flag });
  readonly hasTrims = input(false, { transform: flag });

  /**
   * Asks for an exact false from vinLookupInProcess, because null stands for a look-up that never
   * ran or was cut off. A valid VIN whose look-up ended without trims doesn't count as found
   * either.
   */
  protected readonly isFound = computed(
    () =>
      this.vinValid() === true &&
      this.vinLookupInProcess() === false &&
      !this.isLoading() &&
      this.hasTrims(),
  );
}
