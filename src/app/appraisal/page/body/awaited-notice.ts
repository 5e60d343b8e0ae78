/*
 * Works out early, from the page state and two stores, which text about an ineligible offer will
 * appear, so that it can be known before the actions arrive. The result is a signal that follows
 * its sources and is null when no notice applies.
 */
import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Translatable } from '@app/core/common/translatable';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { getIneligibleOfferTranslation } from '@app/vehicle/record/model/rules/messages';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';

/**
 * What `IneligibleOfferService` will say of the open vehicle. It comes with the actions, long after
 * the page.
 */
export function awaitedNotice(): Signal<Translatable | null> {
  // Both `inject` and `toSignal` need an injection context, so call this from a constructor or a
  // field initializer.
  const page = inject(AppraisalPageState);
  const hasWorstItem = toSignal(inject(DisclosuresStore).hasAnyIneligibleAdjustments$);
  const hasFailedInspection = toSignal(
    inject(ServiceStatusStateService).hasIneligibleForOfferAdjustments$,
  );
  return computed(() => {
    // Without an appraisal both fields are undefined; `Number` makes that NaN, which never equals
    // 1, so neither counts as set.
    const { hasManualDisclosureAdjustment, service_status } = page.appraisal() ?? {};
    // Outside the detailed condition mode, and in Tavren mode, nothing is announced, whatever the
    // findings.
    if (!page.conditionMode().isDetail || page.mode().isTavren) return null;
    return getIneligibleOfferTranslation(
      {
        hasManualDisclosureAdjustment: Number(hasManualDisclosureAdjustment) === 1,
        isUnderWarranty: Number(service_status?.underWarranty) === 1,
        hasIneligibleAdjustments: !!hasWorstItem() || !!hasFailedInspection(),
      },
      page.profile()?.dealer.branding,
    );
  });
}
