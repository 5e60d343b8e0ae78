/*
 * Shows the open vehicle's photo, name and trim above a number input for the price paid. The price
 * is not kept here: it comes in through value, and each keyup in the input is passed up through
 * valueChanged, so the parent has to feed the new value back. The vehicle details come from
 * AppraisalStore and follow it as it changes.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { getCoverImage } from '@app/vehicle/record/model/rules/readers';

/** What was paid, beside the vehicle that it was paid for. */
@Component({
  selector: 'auctions-purchased-price-field',
  imports: [NumberInputComponent, TranslationComponent],
  template: `
    <h4><translation t="cta.types.MarkAsPurchased.input.title" /></h4>
    <div class="vehicle">
      @if (photo(); as url) {
        <img alt="" [src]="url" />
      }
      <div class="names">
        <div class="name">{{ yearMakeModel() }}</div>
        <div class="trim">{{ trim() }}</div>
      </div>
    </div>
    <number-input
      placeholder="cta.types.MarkAsPurchased.inputPlaceholder"
      aria-label="cta.types.MarkAsPurchased.input.title"
      [value]="value()"
      (onKeyup)="valueChanged.emit($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    h4 {
      font: 14px / 20px var(--font-medium);
    }

    .vehicle {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-width: 0;
    }

    img {
      flex: none;
      width: 64px;
      height: 48px;
      border-radius: 4px;
      object-fit: cover;
    }

    .names {
      min-width: 0;
    }

    .name,
    .trim {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .trim {
      font-size: 11px;
    }

    number-input {
      width: 120px;
    }
  `,
})
export class AuctionsPurchasedPriceFieldComponent extends BaseComponent {
  /**
   * Null or undefined stands for no price entered yet.
   */
  readonly value = input<number | null>();
  readonly valueChanged = output<number | null>();

  private readonly appraisalStore = inject(AppraisalStore);
  /**
   * Undefined until coverImage$ first emits. toSignal ends the subscription together with the
   * component, for which it has to be called while the component is being created, as here.
   */
  private readonly auctionPhoto = toSignal(inject(AuctionAppraisalStateService).coverImage$);
  private readonly cover = this.appraisalStore.selectSignal(({ appraisal }) =>
    getCoverImage(appraisal),
  );

  /**
   * The appraisal's own cover comes first and the auction photo fills in for a missing or empty
   * one. With neither, the template leaves out the image and the names take the whole width.
   */
  protected readonly photo = computed(() => this.cover() || this.auctionPhoto());
  protected readonly trim = this.appraisalStore.selectSignal(({ vehicle }) => vehicle?.style);
  /**
   * Inside the callback the bare name means the imported function, not this field, which could
   * only be reached through this.
   */
  protected readonly yearMakeModel = this.appraisalStore.selectSignal(({ vehicle }) =>
    yearMakeModel(vehicle),
  );
}
