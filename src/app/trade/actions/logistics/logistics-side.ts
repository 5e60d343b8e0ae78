/*
 * Holds what is entered for one end of a transport and turns it into the account the order needs.
 * A choice resets the entries; picking a consignor or reading a typed address then fills `taken`,
 * which takes precedence over the known party in the shown lines and in the account. Call
 * findError before toAccount, because the check also reads the typed address into `taken`.
 */
import { Signal, computed, signal } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { Choice, isSameId } from '@app/ui/forms/inputs/choice';
import type { PickupLocation } from '@app/vehicle/record/api/replies';
import { KnownParty, LogisticsAccount, splitAddress } from './logistics-order';

export const LocationChoice = {
  CUSTOMER: 'Customer Address',
  DEALERSHIP: 'Dealership Address',
  CONSIGNOR: 'Consigner List',
  CUSTOM: 'Custom Address',
} as const;
export type LocationChoice = (typeof LocationChoice)[keyof typeof LocationChoice];

type OwnChoice = typeof LocationChoice.CUSTOMER | typeof LocationChoice.DEALERSHIP;

const LABELS: Record<LocationChoice, string> = {
  [LocationChoice.CUSTOMER]: 'customerAddress',
  [LocationChoice.DEALERSHIP]: 'dealershipAddress',
  [LocationChoice.CONSIGNOR]: 'consignerList',
  [LocationChoice.CUSTOM]: 'customAddress',
};

const FORMAT_ERROR = 'addressErrorMessage';

/**
 * The customer's or the dealership's end of a transport. It keeps its entries wherever the order
 * puts it, at the pick-up or at the drop-off.
 */
export class LogisticsSide {
  readonly choices: Choice<LocationChoice>[];
  readonly choice = signal<LocationChoice>(LocationChoice.CUSTOM);
  readonly contactName = signal('');
  readonly address = signal('');
  readonly found = signal<readonly PickupLocation[]>([]);
  /** A text key. */
  readonly error = signal<string | null>(null);
  /**
   * Null means that the known party applies. Choosing again sets it back to null, so a consignor's
   * data can't slip into an order with the customer's own address.
   */
  private readonly taken = signal<LogisticsAccount | null>(null);

  /**
   * The signals that make up the user's input, bundled for the form view to keep. It is also the
   * way by which the private `taken` gets out, without which a restored choice would lack its
   * address.
   */
  readonly entered = {
    choice: this.choice,
    contactName: this.contactName,
    address: this.address,
    taken: this.taken,
  };

  readonly suggestions = computed(() =>
    this.found().map(({ id, name, address1 }) => ({ id, label: `${name} ${address1 ?? ''}` })),
  );
  readonly shownLines = computed(() => {
    const taken = this.taken();
    if (taken) {
      const { address1, city, state, postal_code } = taken;
      return [taken.name, [address1, city, state, postal_code].join(', ')];
    }
    const { name, address1, city, state, postal_code } = this.known();
    // Until something is taken, the dealership's end shows its known address under any choice, the
    // customer's end just under its own.
    const isShown =
      this.choice() === this.ownChoice || this.ownChoice === LocationChoice.DEALERSHIP;
    return isShown ? [name, address1, joinNonEmpty([city, state, postal_code], ' ')] : [];
  });

  constructor(
    readonly ownChoice: OwnChoice,
    private readonly known: Signal<KnownParty>,
  ) {
    const ids = [ownChoice, LocationChoice.CONSIGNOR, LocationChoice.CUSTOM];
    this.choices = ids.map((id) => ({ id, label: LABELS[id] }));
    // Read once, on creation: a known address that arrives later doesn't change the choice, which
    // then stays at custom.
    if (known().address1) this.choice.set(ownChoice);
  }

  choose(choice: LocationChoice): void {
    this.choice.set(choice);
    this.contactName.set('');
    this.address.set('');
    this.found.set([]);
    this.taken.set(null);
  }

  takeConsignor(id: unknown): void {
    // Looks in the latest search result, so the pick must come before the list is replaced. An id
    // that isn't found clears what was taken.
    const location = this.found().find((one) => isSameId(one.id, id));
    this.taken.set(
      location
        ? {
            id: location.id,
            name: location.name,
            contact_name: '',
            contact_email: location.contact_email ?? null,
            phone: location.phone ?? null,
            city: location.city ?? null,
            state: location.state?.name ?? null,
            postal_code: location.postal_code ?? null,
            address1: location.address1 ?? null,
            position: null,
          }
        : null,
    );
    if (location) this.error.set(null);
  }

  /** False when the text can't be read: what was taken before then stays. */
  takeTypedAddress(): boolean {
    const text = this.address();
    const parts = splitAddress(text);
    // Empty text is no format error: it passes and sets `taken` to null. 'Main St, Dayton' has two
    // parts and stops here.
    if (text && !parts) {
      this.error.set(FORMAT_ERROR);
      return false;
    }
    // '1 Elm St,Dayton,OH,45404' gives address1 '1 Elm St', city 'Dayton', state 'OH' and postal
    // code '45404'. The defaults serve the empty text, for which there are no parts.
    const [address1 = '', city = '', state = '', postal_code = ''] = parts ?? [];
    const name = this.contactName();
    this.taken.set(
      parts && { name, contact_name: name, city, state, postal_code, address1, position: null },
    );
    return true;
  }

  /** What keeps the order from going out with this end, as a text key. */
  findError(): string | null {
    // The customer's address needs all five fields, while the dealership's falls to the default
    // and isn't checked. For a custom address, empty text is refused here although
    // takeTypedAddress lets it pass.
    switch (this.choice()) {
      case LocationChoice.CUSTOMER: {
        const { name, address1, city, state, postal_code } = this.known();
        return name && address1 && city && state && postal_code ? null : FORMAT_ERROR;
      }
      case LocationChoice.CUSTOM:
        // A press on a phone's screen doesn't leave the field.
        return this.takeTypedAddress() && this.address() ? null : FORMAT_ERROR;
      case LocationChoice.CONSIGNOR:
        return this.taken() ? null : 'logistics.consignorMissing';
      default:
        return null;
    }
  }

  toAccount(): LogisticsAccount {
    const taken = this.taken();
    // The contact name is read afresh, so one typed after the address was taken still counts. For
    // a consignor it is empty, since choosing cleared it.
    if (taken) return { ...taken, contact_name: this.contactName() };
    const known = this.known();
    return { id: '', ...known, contact_name: known.name, position: null };
  }
}
