import { inject } from '@angular/core';
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import type { ErrorsListClickActions } from '@app/ui/inputs/errors-list.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaNavService } from '../engine/cta-nav.service';

/** Where what an action still lacks is added, by the text that names it. */
export function injectRemedies(): ErrorsListClickActions {
  const navService = inject(NavService);
  const ctaNav = inject(CtaNavService);
  const store = inject(AppraisalStore);
  const openGallery = () => {
    ctaNav.setMobileTabletActionsVisibility(false);
    void navService.goToGallery();
  };
  /** Other pages, such as that of a vehicle in stock, have no choice between the two conditions. */
  const openCondition = async () => {
    ctaNav.setMobileTabletActionsVisibility(false);
    const choice = () => document.querySelector<HTMLElement>(`${MODE_TOGGLE} button`);
    const { id } = store.getAppraisal();
    if (id && !choice()) await navService.goToAppraisalDetailWithCurrentUrlSetToBackUrl(id);
    choice()?.focus();
  };
  return {
    uploadPhotos: openGallery,
    uploadMorePhotos: openGallery,
    'cta.requiredItems.detailedCondition': openCondition,
    'cta.requiredItems.unarchive': () =>
      void navService.goToAppraisalList(AppraisalListTypeId.ARCHIVED),
  };
}

const MODE_TOGGLE = 'condition-disclosures-mode-toggle';
