/*
 * Shows a bar with an arrow on either side of the lane and run filters, and hands each press to
 * the navigation service. The service outlives the bar and keeps the links between vehicles. It
 * also remembers an arrow pressed by keyboard, so that the bar rendered for the next vehicle can
 * put the focus back on it. An arrow is disabled without a neighbour on its side and while an
 * appraisal is loading.
 */
import {
  Component,
  ElementRef,
  OnDestroy,
  afterRenderEffect,
  computed,
  inject,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { COMPONENT_DICTIONARY } from '@app/ui/grid/list/component-dictionary';
import { BelowChatIconDirective } from '@app/ui/choices/below-chat-icon.directive';
import { QuickAccessFiltersComponent } from '@app/ui/grid/view/filters/quick-access-filters.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionVehicleFilterComponents } from '../filters/dictionary';
import { AuctionVehiclesFilterFactory } from '../grids/auction-vehicles-filter-factory';
import { AuctionRecordAppraisalService } from './auction-record-appraisal.service';
import { AuctionVehicleNavService, type NavArrow } from './auction-vehicle-nav.service';

/** Steps through the vehicles of a sale without going back to the list. */
@Component({
  selector: 'auction-vehicle-navigation',
  imports: [BrontIconComponent, QuickAccessFiltersComponent],
  hostDirectives: [BelowChatIconDirective],
  template: `
    <bront-icon
      name="keyboard_arrow_left"
      label="auctions.navigation.previous"
      data-qa="auction-vehicle-navigation-previous"
      isClickable
      [disabled]="!hasPrevious()"
      [disabledColor]="BrontideColor.DarkGrey"
      [color]="BrontideColor.White"
      [fontSizePx]="34"
      [lineHeightPx]="34"
      [widthPx]="34"
      [heightPx]="34"
      (onClick)="step('previous')"
    />
    <quick-access-filters
      hasDarkBackgroundMobile
      [filters]="filters()"
      [hasVerticalSeparators]="!isMobile()"
    />
    <bront-icon
      name="keyboard_arrow_right"
      label="auctions.navigation.next"
      data-qa="auction-vehicle-navigation-next"
      isClickable
      [disabled]="!hasNext()"
      [disabledColor]="BrontideColor.DarkGrey"
      [color]="BrontideColor.White"
      [fontSizePx]="34"
      [lineHeightPx]="34"
      [widthPx]="34"
      [heightPx]="34"
      (onClick)="step('next')"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      height: 48px;
      padding: 0 var(--space-2);
      background: var(--color-blue-stone);
    }

    @media (max-width: 767px) {
      quick-access-filters {
        flex: 1;
        min-width: 0;
        padding: 0 var(--space-1);
      }
    }
  `,
  providers: [{ provide: COMPONENT_DICTIONARY, useValue: AuctionVehicleFilterComponents }],
})
export class AuctionVehicleNavigationComponent extends BaseComponent implements OnDestroy {
  protected readonly BrontideColor = BrontideColor;
  protected readonly navService = inject(AuctionVehicleNavService);
  protected readonly isMobile = inject(WindowService).isMobile;

  private readonly filterService = inject(AuctionVehiclesFilterFactory);
  /**
   * Reading isMobile inside computed swaps the pair of filters when the window crosses the mobile
   * width.
   */
  protected readonly filters = computed(() => {
    const { filterService: all } = this;
    return this.isMobile()
      ? [all.laneFilterMobileNavigation, all.runFilterMobileNavigation]
      : [all.laneFilterDesktopNavigation, all.runFilterDesktopNavigation];
  });

  private readonly links = this.navService.selectSignal(({ links }) => links);
  private readonly isLoading = inject(AppraisalStore).selectSignal(({ isLoading }) => isLoading);
  /**
   * A link is a vehicle id or null. Loading blocks both arrows, so that a second press doesn't
   * start another step before the first has arrived.
   */
  protected readonly hasPrevious = computed(() => !!this.links().previous && !this.isLoading());
  protected readonly hasNext = computed(() => !!this.links().next && !this.isLoading());

  private readonly recordAppraisals = inject(AuctionRecordAppraisalService);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    super();
    // Called for each new bar: the first call subscribes, later ones just refresh the links.
    this.navService.init();
    // Both signals are read in the callback, so it runs again when an arrow becomes free. Running
    // after the render means that the icon is already enabled in the page when it gets the focus.
    afterRenderEffect(() => this.goOnByKey({ previous: this.hasPrevious(), next: this.hasNext() }));
  }

  protected step(arrow: NavArrow): void {
    // The browser matches :focus-visible on a button after keyboard use and usually not after a
    // click. Null also forgets an earlier key press, so a click doesn't move the focus later. Set
    // before the step, since the next bar reads it.
    this.navService.arrowByKey = document.activeElement?.matches(':focus-visible') ? arrow : null;
    if (arrow === 'next') this.navService.navigateToNext();
    else this.navService.navigateToPrevious();
  }

  /** The next vehicle has a bar of its own: who steps by keyboard finds himself on the same arrow. */
  private goOnByKey(isFree: Record<NavArrow, boolean>): void {
    const { arrowByKey } = this.navService;
    // The arrow stays remembered while its side has no link yet or the loading page is showing,
    // and a later run picks it up.
    if (!arrowByKey || !isFree[arrowByKey] || this.recordAppraisals.isOnLoadingPage) return;
    // Used up before the focus is checked, so it takes effect once at most.
    this.navService.arrowByKey = null;
    // Focus on body or main means that the user hasn't chosen another element since; a field he is
    // typing in keeps it.
    if (!document.activeElement?.matches('body, main')) return;
    // The selector matches the end of data-qa: "previous" finds
    // "auction-vehicle-navigation-previous". The names in NavArrow and in the template must
    // therefore stay in step.
    this.host.querySelector<HTMLElement>(`[data-qa$=${arrowByKey}] [role=button]`)?.focus();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this.navService.tearDown();
  }
}
