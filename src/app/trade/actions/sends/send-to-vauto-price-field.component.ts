/*
 * Lets the user pick a price for the vehicle or type one, and sends the number to the parent
 * through onChange. The component keeps no number of its own: priceValue comes in, new numbers go
 * out, and priceType says where the number stems from. Choosing sets the type and emits its price,
 * typing a different number turns the type to CUSTOM, and the effect emits again when the chosen
 * price changes.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  model,
  output,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ButtonRadioSelectComponent } from '@app/ui/forms/inputs/button-radio-select.component';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { VAutoPriceType, priceChoices, priceOf } from './vauto-choices';

@Component({
  selector: 'send-to-vauto-price-field',
  imports: [ButtonRadioSelectComponent, PriceInputComponent, TranslatePipe],
  template: `
    <div class="label">{{ 'cta.types.sendToVAuto.price.label' | translate }}</div>
    <price-input
      aria-label="cta.types.sendToVAuto.price.label"
      fontSize="12px"
      [value]="priceValue()"
      (onKeyup)="type($event)"
    />
    <button-radio-select [value]="priceType()" [choices]="choices()" (onChange)="choose($event)" />
  `,
  styleUrl: './vauto-field.scss',
})
export class SendToVautoPriceFieldComponent {
  readonly priceValue = input<number | null>();
  readonly priceType = model<VAutoPriceType>(VAutoPriceType.TARGET_TRADE);
  readonly onChange = output<number>();

  private readonly sight = inject(SightService);
  /** A price that is kept from the customer who looks on is for the staff to type. */
  protected readonly choices = computed(() =>
    priceChoices.filter(({ id }) =>
      id === VAutoPriceType.TARGET_AUCTION ? this.sight.ofDealing() : this.sight.ofOffer(),
    ),
  );
  /**
   * Holds one price for each id in priceChoices. CUSTOM has no entry, so looking it up gives
   * undefined, which the effect and type() rely on.
   */
  private readonly prices = inject(AppraisalStore).selectSignal(({ appraisal, pricing }) =>
    Object.fromEntries(priceChoices.map(({ id }) => [id, priceOf(id, appraisal ?? {}, pricing)])),
  );

  constructor() {
    // A price that was chosen, not typed, follows the vehicle's.
    effect(() => {
      const price = this.prices()[this.priceType()];
      const isOffered = this.choices().some(({ id }) => id === this.priceType());
      // The emit is untracked so that signals read by the parent's handler don't become
      // dependencies of this effect and run it again.
      if (isOffered && price !== undefined) untracked(() => this.onChange.emit(price));
    });
  }

  protected choose(id: string): void {
    this.priceType.set(id as VAutoPriceType);
    this.onChange.emit(this.prices()[id] ?? 0);
  }

  protected type(typed: number | null): void {
    const price = typed ?? 0;
    // With a target trade of 15000, typing 15000 keeps the type and typing 15500 makes it CUSTOM.
    // An emptied field counts as 0.
    if (price !== this.prices()[this.priceType()]) this.priceType.set(VAutoPriceType.CUSTOM);
    this.onChange.emit(price);
  }
}
