/*
 * Draws the sidebar from the state of SidebarService and passes user actions on to the services
 * that carry them out. What is visible follows from signals: the service state decides on logo,
 * lists and panel, and the current address decides which entry is highlighted. The only state kept
 * here is whether the user account menu is open. That menu closes on Escape, when the window loses
 * focus and when a navigation starts. Starting appraisals and changing pages are left to the
 * injected services.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { AppraisalListTypeId, MarketplaceListType } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { AuthService } from '@app/core/session/auth/auth.service';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { filter, map } from 'rxjs';
import { IntersectionFrameComponent } from '../frame/intersection-frame.component';
import { IntersectionItemDirective } from '../frame/intersection-item.directive';
import { LateParts } from '../frame/late-parts';
import { APPRAISAL_LINKS } from './appraisal-links';
import { highlightOf } from './sidebar-highlight';
import { SidebarLabeledButtonComponent } from './sidebar-labeled-button.component';
import { QUORVANE_LOGO_PATH } from './sidebar-logos';
import { SidebarStartAppraisalButtonComponent } from './sidebar-start-appraisal-button.component';
import { SidebarService } from './sidebar.service';
import { UserAccountMenuComponent } from './user-account-menu.component';

/** The narrow column at the left edge of all pages behind the login. */
@Component({
  selector: 'sidebar',
  imports: [
    BrontIconComponent,
    ClickOutsideDirective,
    IntersectionFrameComponent,
    IntersectionItemDirective,
    NgComponentOutlet,
    SidebarLabeledButtonComponent,
    SidebarStartAppraisalButtonComponent,
    TranslatePipe,
    UserAccountMenuComponent,
    UserThumbnailComponent,
  ],
  templateUrl: './sidebar.component.html',
  styleUrl: './sidebar.component.scss',
  host: {
    // From the start, or it would slide out over a phone's first page.
    class: 'collapsed',
    '[class.collapsed]': 'state().collapsedMobile',
    '[class.has-open-menu]': 'showUserAccountMenu()',
    '(window:blur)': 'closeUserAccountMenu()',
    '(keydown.escape)': 'closeUserAccountMenu()',
  },
})
export class SidebarComponent extends BaseComponent {
  private readonly sidebarService = inject(SidebarService);
  protected readonly navService = inject(NavService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly marketplaceContext = inject(MarketplaceContext);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly router = inject(Router);

  /**
   * Required queries throw when read before the view exists, so this one and the next are read
   * only in handlers that run later.
   */
  private readonly entries = viewChild.required(IntersectionFrameComponent);
  private readonly userMenuButton =
    viewChild.required<ElementRef<HTMLButtonElement>>('userMenuButton');
  /**
   * Changes only once a navigation has ended, so the highlight does not jump to a page that is
   * still loading or gets refused. The initial value comes from the browser, because the first
   * NavigationEnd may have passed before this component subscribes.
   */
  private readonly url = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(() => this.navService.url),
    ),
    { initialValue: location.pathname + location.search },
  );

  protected readonly notifications = inject(LateParts).notifications;
  protected readonly marketplaceRoute = `/marketplace/listings/${MarketplaceListType.ACTIVE}`;
  protected readonly state = this.sidebarService.selectSignal((state) => state);
  /**
   * The service sets null outside dealer mode unless the Tavren logo applies; the standard logo
   * then fills the gap.
   */
  protected readonly logoPath = computed(() => this.state().headerLogoPath ?? QUORVANE_LOGO_PATH);
  protected readonly consumerMode = inject(BrontideModeStateService).isConsumerMode;
  protected readonly showUserAccountMenu = signal(false);
  /**
   * Keeps the order of APPRAISAL_LINKS and drops lists that the user may not see. With the default
   * state, for example, a link of type OFFERS is left out, as its element is false.
   */
  protected readonly appraisalLinks = computed(() =>
    APPRAISAL_LINKS.filter(({ listType }) => this.state().elements[listType]),
  );
  /**
   * The list id is handed over for every address; highlightOf drops it outside the appraisal
   * pages, and also for marketplace and auction addresses.
   */
  protected readonly highlight = computed(() =>
    highlightOf(this.url(), this.navService.getAppraisalListIdFromPath(this.url())),
  );
  /**
   * True only where a panel exists and is closed, so it turns false both when the panel opens and
   * when the route has none.
   */
  protected readonly hasReopenTab = computed(
    () => this.state().routeHasSecondaryNav && !this.state().secondaryNavVisible,
  );
  protected readonly drivewayAppraisalsEnabled = computed(() =>
    mayOpen(this.vexaService.currentUser(), '/driveway'),
  );

  /**
   * Escape also hands the focus back to the button of the menu; otherwise it would be lost along
   * with the menu's elements for people who use the keyboard.
   */
  constructor() {
    super();
    closeOnEscape(() => {
      this.closeUserAccountMenu();
      this.userMenuButton().nativeElement.focus();
    }, this.showUserAccountMenu);
    // Whatever has been chosen in the menu, the page that it leads to lies below it. A page that was
    // on its way before leaves the menu open.
    this.takeUntilDestroyed(this.router.events)
      .pipe(filter((event) => event instanceof NavigationStart))
      .subscribe(() => {
        // On a phone the sidebar lies over it, too.
        if (this.showUserAccountMenu()) this.sidebarService.slideOut();
        // Has to come after the check above: closed first, the menu would no longer count as shown
        // and the sidebar would stay over the new page.
        this.closeUserAccountMenu();
      });
  }

  /**
   * A getter, so each read asks the auth service anew instead of keeping the value from
   * construction.
   */
  protected get useV2Dashboard(): boolean {
    return this.authService.useV2Dashboard;
  }

  /**
   * Waits for the navigation and leaves the buyer context only when it has succeeded. If the page
   * change is refused, the user is still where they were and the context has to stay as it is.
   */
  protected async navigateToAppraisalListType(listType: AppraisalListTypeId): Promise<void> {
    if (await this.navService.goToAppraisalList(listType)) {
      this.marketplaceContext.setIsBuyerContext(false);
    }
  }

  protected startDealerAppraisal(): void {
    this.newAppraisals.startDealerAppraisal();
  }

  protected startConsumerAppraisal(): void {
    this.newAppraisals.startConsumerAppraisal();
  }

  protected startServiceLaneAppraisal(): void {
    this.newAppraisals.startServiceLaneAppraisal();
  }

  /**
   * Scrolls the entries back first, so that the sidebar starts from its top the next time it
   * slides in.
   */
  protected hideSidebar(): void {
    this.entries().scrollToTop();
    this.sidebarService.slideOut();
  }

  protected toggleUserAccountMenu(): void {
    this.showUserAccountMenu.update((isShown) => !isShown);
  }

  protected closeUserAccountMenu(): void {
    this.showUserAccountMenu.set(false);
  }

  protected showHelpCenter(): void {
    openUrl(environment.website.help);
  }

  /**
   * Goes through the user action, not the plain openSecondaryNav that the labeled buttons call:
   * only this way does the service remember the choice and open the panel by itself on later
   * routes.
   */
  protected openSecondaryNav(): void {
    this.sidebarService.openSecondryNavByUserAction();
  }

  protected logState(): void {
    this.sidebarService.logState('SidebarState');
  }
}
