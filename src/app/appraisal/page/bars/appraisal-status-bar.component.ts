/*
 * Shows an icon, a title and a subtitle for the state of the offer, with a button to refresh it
 * where that is allowed. The contents and the look come from statusBlock, which gets the current
 * values of several services. Without a block the host is hidden and the template stays empty. The
 * refresh itself is left to the parent: a click emits refreshOffer, and the parent reports
 * progress through isRefreshing.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { TradeDeskStateService } from '@app/vehicle/record/sections/trade-desk-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { statusBlock } from './status-block';

/** Tells in one line where the appraisal's offer stands. */
@Component({
  selector: 'appraisal-status-bar',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  template: `
    @if (block(); as block) {
      @if (block.icon; as name) {
        <bront-icon [name]="name" [fontSizePx]="20" />
      }
      @if (block.title; as title) {
        <strong>{{ title | translate }} {{ block.titleValue }}</strong>
      }
      @if (block.subtitle || block.subtitleValue) {
        <span>{{ block.subtitle | translate }} {{ block.subtitleValue }}</span>
      }
      @if (canRefresh()) {
        <button type="button" [disabled]="isRefreshing()" (click)="refreshOffer.emit()">
          {{ 'refreshOffer' | translate }}
          @if (isRefreshing()) {
            <simple-spinner [diameter]="12" />
          }
        </button>
      }
    }
  `,
  styleUrl: './appraisal-status-bar.component.scss',
  host: {
    '[class.hidden]': '!block()',
    '[class.sticky]': 'sticky()',
    '[class.consumer-mode]': '!!page.mode().isConsumerMode',
    '[class.offer-pending]': "block()?.look === 'offer-pending'",
    '[class.increase-offer]': "block()?.look === 'increase-offer'",
  },
})
export class AppraisalStatusBarComponent {
  readonly sticky = input(false, { transform: flag });
  /**
   * While true, the button is disabled, so a second click cannot ask for another refresh before
   * the first is done.
   */
  readonly isRefreshing = input(false, { transform: flag });

  readonly refreshOffer = output();

  protected readonly page = inject(AppraisalPageState);
  /**
   * Being allowed is not enough for the button to appear: it stands inside the block, so without
   * one there is nothing to click.
   */
  protected readonly canRefresh = inject(AvailableActionsService).allows(
    CtaActionValue.RefreshOffer,
  );
  private readonly tradeDeskPrice = inject(TradeDeskStateService).selectSignal(
    ({ price }) => price,
  );
  /**
   * A value that is not set counts as no pricing, so statusBlock gets a plain boolean.
   */
  private readonly hasPricing = inject(AppraisalStore).selectSignal(
    (state) => !!state.vehicleHasPricing,
  );

  /**
   * Every argument is read from a signal, so a change in one of them brings a new block. Template
   * and host classes read this same result and cannot disagree: a look of "offer-pending" sets
   * that class alone, and a look other than the two named in the host sets neither.
   */
  protected readonly block = computed(() =>
    statusBlock({
      appraisal: this.page.appraisal(),
      hasPricing: this.hasPricing(),
      isConsumerMode: !!this.page.mode().isConsumerMode,
      tradeDeskPrice: this.tradeDeskPrice(),
      profile: this.page.profile(),
    }),
  );
}
