/*
 * Works out from the current offer and the selected tab which parts of a selling offer are
 * visible. The results are signals, so components that call this separately agree with each other,
 * as they read the same offer and tab services. It uses inject, so call it from a field
 * initialiser or a constructor.
 */
import { computed, inject } from '@angular/core';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaSellingOfferView } from '@app/trade/automated-offers/model/ma-offer';
import { injectMaOffer } from './inject-ma-offer';
import {
  MaSellingOfferTabs,
  MaSellingOfferTabsStateService,
} from './ma-selling-offer-tabs-state.service';

/** What a selling offer shows of its vehicle: its state decides, and the chosen tab. */
export function injectSellingView() {
  const offer = injectMaOffer();
  const selectedTab = inject(MaSellingOfferTabsStateService).selectSignal(
    (state) => state.selectedTab,
  );
  const view = computed(() => MaOfferService.getSellingOfferView(offer()?.state));
  const isReport = computed(() => selectedTab() === MaSellingOfferTabs.CONDITION_REPORT);
  // The report tab hides the inventory part but leaves showAppraisal alone, because the condition
  // report is drawn from the appraisal itself.
  return {
    offer,
    isReport,
    showInventory: computed(() => view() === MaSellingOfferView.INVENTORY && !isReport()),
    showAppraisal: computed(() => view() === MaSellingOfferView.APPRAISAL),
  };
}
