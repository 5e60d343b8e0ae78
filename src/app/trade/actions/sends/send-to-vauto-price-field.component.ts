import { Component, OnInit, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ButtonRadioSelectComponent } from '@app/ui/forms/inputs/button-radio-select.component';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { VAutoPriceType, priceChoices, priceOf } from './vauto-choices';

@Component({
  selector: 'send-to-vauto-price-field',
  imports: [ButtonRadioSelectComponent, PriceInputComponent, TranslatePipe],
  template: `
    <div class="label">{{ 'cta.types.sendToVAuto.price.label' | translate }}</div>
    <price-input fontSize="12px" [value]="priceValue()" (onKeyup)="type($event)" />
    <button-radio-select [value]="priceType()" [choices]="choices" (onChange)="choose($event)" />
  `,
  styleUrl: './vauto-field.scss',
})
export class SendToVautoPriceFieldComponent implements OnInit {
  readonly priceValue = input<number | null>();
  readonly priceType = model<VAutoPriceType>(VAutoPriceType.TARGET_TRADE);
  readonly onChange = output<number>();

  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly choices = priceChoices;

  ngOnInit(): void {
    // Prices may have changed since they were chosen.
    if (this.priceType() !== VAutoPriceType.CUSTOM) this.choose(this.priceType());
  }

  protected choose(id: string): void {
    const type = id as VAutoPriceType;
    this.priceType.set(type);
    this.onChange.emit(this.priceOf(type));
  }

  protected type(typed: number | null): void {
    const price = typed ?? 0;
    if (price !== this.priceOf(this.priceType())) this.priceType.set(VAutoPriceType.CUSTOM);
    this.onChange.emit(price);
  }

  private priceOf(type: VAutoPriceType): number {
    return priceOf(
      type,
      this.appraisalStore.getAppraisal(),
      this.appraisalStore.getState().pricing,
    );
  }
}
