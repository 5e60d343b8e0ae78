/*
 * Shows the dealer, salesperson, dates, place and auction of an appraisal, and decides which of
 * its actions are offered. The appraisal and the user arrive as signals; factsOf turns the
 * appraisal into display texts, and the computed flags combine those with the inputs. The same
 * block serves the appraisal page and condition reports, with location telling them apart. The
 * actions open dialogs through the shared modals service or dial a number, and change nothing here
 * themselves.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { dialPhoneNumber } from '@app/core/platform/open';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay, dateInForm } from '@app/core/utils/dates';
import { joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { mediaSignal } from '@app/ui/media';
import { DetailViewBarComponent } from '@app/vehicle/frame/detail-view-bar.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { Auction_Status } from '@app/vehicle/record/model/codes';
import { isOne, sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type BrontideModalKey,
  BrontideModalsService,
} from '@app/vehicle/record/store/modals.service';
import { AppraisalTagsSelectComponent } from '@app/vehicle/tags/appraisal-tags-select.component';
import { AppraisalDealerSelectModalTriggerComponent } from './appraisal-dealer-select-modal-trigger.component';
import { AppraisalLocationComponent } from './appraisal-location.component';
import { DealerInfoStateService } from './dealer-info-state.service';
import { addressOfAuction, placeOfAppraisal, zeroPaddedNumber } from './place';

/** Whose appraisal it is, and when, where and at which sale it was made. */
@Component({
  selector: 'dealer-info',
  imports: [
    AppraisalDealerSelectModalTriggerComponent,
    AppraisalLocationComponent,
    AppraisalTagsSelectComponent,
    BrontIconComponent,
    DetailViewBarComponent,
    LabelPipe,
    NgTemplateOutlet,
    PillButtonComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './dealer-info.component.html',
  styleUrl: './dealer-info.component.scss',
})
export class DealerInfoComponent {
  readonly readOnly = input(false, { transform: flag });
  /** "cr" stands for a condition report, where nothing can be changed. */
  readonly location = input<'appraisal' | 'cr'>('appraisal');
  readonly isPrintedReport = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly modals = inject(BrontideModalsService);
  private readonly user = inject(VexaService).currentUser;
  protected readonly collapse = inject(DealerInfoStateService);

  protected readonly buttonIconStyle = { width: '28px', border: 'none' };
  protected readonly isNarrow = mediaSignal('(max-width: 767px)');
  protected readonly linkSize = computed(() => (this.isNarrow() ? '12px' : '10px'));
  /**
   * This has to stand below the collapse field, because fields are set in order and this one reads
   * it at once.
   */
  private readonly collapsed = this.collapse.selectSignal(({ collapsed }) => collapsed);
  /** A report has nothing to open it with. */
  protected readonly isCollapsed = computed(() => this.isOnPage() && this.collapsed());
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  private readonly related = this.appraisalStore.selectSignal((state) => state.relatedAppraisals);
  /**
   * Null means that the related appraisals aren't known, which differs from an empty list, where
   * there are none.
   */
  protected readonly isHistoryUnknown = computed(() => this.related() === null);
  /**
   * The open appraisal itself isn't counted. A list with the ids 1, 2 and 3 gives 2 while 1 is
   * open, and an unknown list gives 0.
   */
  protected readonly relatedCount = computed(
    () => (this.related() ?? []).filter(({ id }) => !sameId(id, this.appraisal()?.id)).length,
  );

  /**
   * Empty as long as no appraisal is there, which is why the flags below read it with a question
   * mark.
   */
  protected readonly facts = computed(() => {
    const appraisal = this.appraisal();
    return appraisal && factsOf(appraisal);
  });

  /**
   * isCollapsed above uses this field before it is set. That works because a computed runs its
   * function when first read, not when it is created.
   */
  private readonly isOnPage = computed(() => this.location() === 'appraisal');
  /**
   * Needs both the appraisal page and a profile that allows group appraisals.
   */
  protected readonly mayMove = computed(
    () => this.isOnPage() && !!this.user()?.profile.allow_group_appraisals,
  );
  protected readonly mayChange = computed(() => !this.readOnly() && !!this.facts()?.isStarted);
  /**
   * Offered for a prospect, that is an appraisal not yet started, and only if it belongs to the
   * user's own dealership. Once started, mayAssign turns false and isAssigned can take over.
   */
  protected readonly mayAssign = computed(() => {
    const isOwn = this.appraisal()?.dealeruuid === this.user()?.profile.dealer.uuid;
    return this.isOnPage() && !this.facts()?.isStarted && isOwn;
  });
  protected readonly isAssigned = computed(
    () => !!this.facts()?.isStarted && !this.appraisal()?.isUserArchived,
  );
  /**
   * The appraisal page shows the salesperson even for an archived appraisal; a condition report
   * leaves it out then.
   */
  protected readonly showsSalesperson = computed(
    () => this.isOnPage() || !this.appraisal()?.isUserArchived,
  );
  protected readonly canEmail = computed(() => !this.isPrintedReport());

  protected openSalespersonPicker(): void {
    this.open('salesperonPicker');
  }

  protected dialNumber(): void {
    dialPhoneNumber(this.appraisal()?.contact_phone);
  }

  protected emailPdf(): void {
    this.open('shareCr', { selectedTabIndex: 0 });
  }

  protected openRelatedAppraisals(): void {
    // Both values come from one reading of the store, so the list handed to the dialog belongs to
    // the appraisal handed with it.
    const { appraisal, relatedAppraisals } = this.appraisalStore.getState();
    this.open('relatedAppraisals', { appraisal, relatedAppraisals });
  }

  /**
   * Every dialog of this block is opened here. The key names the dialog, and data is left
   * undefined where it needs none.
   */
  private open(key: BrontideModalKey, data?: Record<string, unknown>): void {
    this.modals.setOne(key, { visible: true, data });
  }
}

/**
 * Works on the appraisal alone, without signals or services, so its result depends on nothing but
 * the record and the display helpers.
 */
function factsOf(appraisal: Appraisal) {
  const { auction, updated } = appraisal;
  // An auction with another status is treated as none, and its name, lane and run aren't shown.
  const isFromAuction = auction?.status === Auction_Status.APPRAISAL;
  // The creation date falls back to appraisaldate when leaddate is empty. A run of 7 is written
  // "007". The auction's place has no mapUrl, so it appears as text and not as a link.
  return {
    isStarted: isOne(appraisal.isStartedAppraisal),
    created: dateDisplay(appraisal.leaddate || appraisal.appraisaldate),
    updated: dateInForm(updated, 'MM/dd/yyyy hh:mm a'),
    place: placeOfAppraisal(appraisal),
    auction: isFromAuction
      ? {
          name: joinNonEmpty([auction.name, dateDisplay(auction.date)], ' '),
          lane: auction.lane,
          run: zeroPaddedNumber(auction.run),
          place: auction.address ? { text: addressOfAuction(auction), mapUrl: null } : null,
        }
      : null,
    dealership: joinNonEmpty(
      [appraisal.dealer, phoneDisplay(appraisal.dealer_contact_phone)],
      ', ',
    ),
    phone: phoneDisplay(appraisal.contact_phone),
  };
}
