/*
 * Works out which parts of the bar are shown and carries out its commands. Much depends on whether
 * the app runs in an iframe: there the embedding page steers the bar through query flags, which
 * are read once when the component is created. The rest follows signals of the store, the page
 * state and the auction state, and so changes while the page is open. The commands hand over to
 * navigation and modals and don't change the appraisal.
 */
import { Component, computed, inject, input } from '@angular/core';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { NavService } from '@app/core/navigation/nav.service';
import { isInIframe } from '@app/core/platform/frame';
import { ValuationMode } from '@app/core/session/model/codes';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { QueryParamModeFlags } from '@app/core/state/query-param-mode-flags';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ReadOnlyTagComponent } from '@app/ui/choices/read-only-tag.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { AppraisalType, Auction_Status } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { LeaveAppraisalService } from '../leave-appraisal.service';
import { AppraisalBriefComponent } from './appraisal-brief.component';
import { KIND_ICONS, appraisalKind } from './appraisal-kind';
import { BrontideModeToggleComponent } from './brontide-mode-toggle.component';
import { MakeAppraisalButtonComponent } from './make-appraisal-button.component';

/** The bar above an appraisal: the way back, what it is, and what can be done with the page. */
@Component({
  selector: 'appraisal-nav',
  imports: [
    AppraisalBriefComponent,
    BrontIconComponent,
    BrontideModeToggleComponent,
    LabelPipe,
    MakeAppraisalButtonComponent,
    PageSectionsComponent,
    ReadOnlyTagComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-nav.component.html',
  styleUrl: './appraisal-nav.component.scss',
  host: { '[class.alone]': 'isAlone()' },
})
export class AppraisalNavComponent {
  readonly readOnly = input(false, { transform: flag });
  /** A key, in place of what kind of appraisal it is. */
  readonly title = input<string | null>();
  /** In place of the appraisal's number. */
  readonly listingId = input<string | null>();
  /** The vehicle's header is out of sight: the bar stands for it. */
  readonly isAlone = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly navService = inject(NavService);
  private readonly modals = inject(BrontideModalsService);
  private readonly flags = inject(QueryParamModeFlags);
  protected readonly leave = inject(LeaveAppraisalService);
  protected readonly page = inject(AppraisalPageState);

  protected readonly iframedApp = isInIframe;
  protected readonly isDealerPortalApp = inject(PostmessageService).isPluginApp();
  private readonly user = inject(VexaService).currentUser;
  /**
   * Follows the user, whose rights may come after the bar is built. Inside an iframe it stays
   * false whatever the rights are.
   */
  protected readonly mayStartAnother = computed(
    () => !isInIframe && mayOpen(this.user(), '/appraisal/new'),
  );
  /**
   * Plain values, not signals: neither the iframe nor these flags are looked at again. Outside an
   * iframe the tools are shown and the link below isn't.
   */
  protected readonly showTools = !isInIframe || this.flags.params.showTools;
  /**
   * Stands in for the tools inside an iframe. Without flags the link is shown and the tools
   * aren't; `showTools` reverses that; `forceShowModeToggle` alone leaves both out.
   */
  protected readonly showCrLink =
    isInIframe && !this.flags.params.showTools && !this.flags.params.forceShowModeToggle;

  private readonly status = this.appraisalStore.selectSignal(({ status }) => status);
  /**
   * The icon follows from the kind, so the two can't disagree.
   */
  protected readonly kind = computed(() => appraisalKind(this.status()));
  protected readonly icon = computed(() => KIND_ICONS[this.kind()]);

  private readonly auctionState = inject(AuctionAppraisalStateService).selectSignal((all) => all);
  /** The auction's own header leads back to its list. */
  protected readonly isStepping = computed(() => this.auctionState().displayAuctionNav);
  /**
   * The report belongs to the auction's record, so it counts only while the auction's header is
   * shown and the record has an address for it.
   */
  protected readonly hasAuctionReport = computed(
    () => this.isStepping() && !!this.auctionState().record?.cr_url,
  );

  protected readonly isServiceDrive = computed(
    () => this.page.appraisal()?.type === AppraisalType.SERVICE_DRIVE,
  );
  /**
   * Undefined for an appraisal without an auction, and then both checks below are false. They
   * compare one value with two statuses, so at most one of them holds.
   */
  private readonly auctionStatus = computed(() => this.page.appraisal()?.auction?.status);
  protected readonly isAtAuction = computed(() => this.auctionStatus() === Auction_Status.AUCTION);
  protected readonly isFromAuction = computed(
    () => this.auctionStatus() === Auction_Status.APPRAISAL,
  );

  /** Of a listing, only the seller has a customer to turn the screen to. */
  protected readonly allowSwitchModes = computed(() => {
    const profile = this.page.profile();
    // The profile must allow both ways of valuation, and the app must not be embedded. The flag
    // below can replace this condition, but not the one about the buyer.
    const hasBoth = profile?.valuation_mode === ValuationMode.Both && !isInIframe;
    const sellerId = this.page.listing()?.listing.seller?.id;
    // In a buyer's context, seller 7 seen by profile 7 is the seller and may switch; seen by
    // profile 8 it is a possible buyer, and even the forced toggle stays away.
    const isPossibleBuyer = this.page.isBuyerContext() && sellerId !== profile?.id;
    return (hasBoth || this.flags.params.forceShowModeToggle) && !isPossibleBuyer;
  });

  protected logAppraisal(): void {
    console.log(JSON.stringify(this.page.appraisal()));
  }

  protected openAuctionReport(): void {
    this.modals.open('auctionCrModal');
  }

  /** Keeps no query but the flags that the embedding page set. */
  protected refreshAppraisal(): void {
    // Loads the page anew instead of going through the router, so what the app holds in memory is
    // built up again. A fragment in the address is dropped as well.
    location.assign(location.pathname + this.flags.getQueryParams());
  }

  protected goToConditionReport(): void {
    const id = this.page.appraisal()?.id;
    // An appraisal without an id has no report to go to, so the click does nothing.
    if (!id) return;
    // The report opens in the mode that the screen is in at the time of the click.
    const mode = this.page.mode().isConsumerMode ? 'consumer' : 'dealer';
    void this.navService.goToConditionReport(id, mode, this.page.isBuyerContext());
  }
}
