/*
 * Turns the pricing data into coordinates for the plot: regions, points, price lines, axis labels
 * and the popup. These are computed values over the pricing view, so a new reply moves them
 * without a subscription. The plot service gives positions in percent of the chart; only the popup
 * works in pixels. The one subscription follows changes of the layout: it raises a flag, waits,
 * and then has the slider's position updated.
 */
import {
  Component,
  ElementRef,
  OnInit,
  computed,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { WidgetsStateService } from '@app/appraisal/widgets/sidebar/widgets-state.service';
import { BaseComponent } from '@app/core/base/base-component';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { inThousands } from '@app/core/utils/numbers';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  debounceTime,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { COST_COLOR, PRICE_LINES, RECOMMENDED_COLOR } from './price-lines';
import { type ExtendedPoint, PricingPlotService } from './pricing-plot.service';
import { VehiclePopupComponent } from './vehicle-popup.component';
import { VehiclePricingPointsComponent } from './vehicle-pricing-points.component';
import { VehiclePricingRetailPriceSliderComponent } from './vehicle-pricing-retail-price-slider.component';

const RESIZE_PAUSE = 250;
/** Until the layout around the plot has settled. */
const REDRAWING = 1000;
/** In percent of the height: there is room for a label above and below. */
const MILES_ROOM = 6;
/**
 * In pixels. Being fixed, they let the popup be placed without measuring it first.
 */
const POPUP = {
  popupWidth: 261,
  popupHeight: 99,
  popupOffsetY: 10,
  popupOffsetX: 34,
  arrowOffsetY: 8,
  arrowOffsetX: 0,
  arrowSize: 10,
};

/** The vehicle among its competitors: the dearer, the further right; the more miles, the higher. */
@Component({
  selector: 'vehicle-pricing-plot',
  imports: [
    ClickOutsideDirective,
    SimpleSpinnerComponent,
    TranslatePipe,
    VehiclePopupComponent,
    VehiclePricingPointsComponent,
    VehiclePricingRetailPriceSliderComponent,
  ],
  templateUrl: './vehicle-pricing-plot.component.html',
  styleUrl: './vehicle-pricing-plot.component.scss',
})
export class VehiclePricingPlotComponent extends BaseComponent implements OnInit {
  private readonly pricing = inject(VehiclePricingService);
  private readonly plot = inject(PricingPlotService);
  private readonly widgets = inject(WidgetsStateService);
  private readonly windowService = inject(WindowService);
  private readonly container = viewChild<ElementRef<HTMLElement>>('container');

  private readonly targets = inject(AppraisalStore).selectSignal(({ pricing }) => pricing);
  protected readonly state = this.pricing.view;
  /**
   * Missing as long as there is no pricing data, so whatever is derived from it needs an answer
   * for that case.
   */
  private readonly reply = computed(() => this.state().pricingData);

  protected readonly gridLines = [12.5, 25, 37.5, 50, 62.5, 75, 87.5];
  protected readonly isRedrawing = signal(false);

  /**
   * Wholesale runs from the left edge to the lowest retail price, retail from the highest
   * wholesale price to the right edge. With these at 60% and 40% the regions overlap between 40
   * and 60. A mileage of 0 is still placed; only a missing one gives null.
   */
  protected readonly backdrop = computed(() => {
    const reply = this.reply();
    if (!reply) return null;
    const { minRetailPrice, maxWholesalePrice } = reply._ext;
    const retailStart = this.plot.priceToXCoordinate(maxWholesalePrice, reply);
    return {
      wholesaleStart: 0,
      wholesaleWidth: this.plot.priceToXCoordinate(minRetailPrice, reply),
      retailStart,
      retailWidth: 100 - retailStart,
      odometer: reply.mileage == null ? null : this.plot.milesToYCoordinate(reply.mileage, reply),
    };
  });
  /** The same until the market is asked again: another list price moves no competitor. */
  private readonly market = computed(() => this.reply(), {
    // While `_ext` is the same object, the earlier reply is kept, so the points are not rebuilt
    // and the selected one survives. Whatever changes the points must therefore bring a new
    // `_ext`.
    equal: (before, now) => before?._ext === now?._ext,
  });
  /**
   * One flag each, so that other changes of the view state don't rebuild the points, which would
   * clear the selection.
   */
  private readonly showsRetail = computed(() => this.state().showRetailData);
  private readonly showsWholesale = computed(() => this.state().showWholesaleData);
  protected readonly points = computed(() => {
    const market = this.market();
    if (!market) return [];
    const { retail_plot_data, wholesale_plot_data } = market;
    return [
      ...this.plot.toExtendedPoints(this.showsRetail() ? retail_plot_data : [], market, 'retail'),
      ...this.plot.toExtendedPoints(
        this.showsWholesale() ? wholesale_plot_data : [],
        market,
        'wholesale',
      ),
    ];
  });
  protected readonly prices = computed(() => {
    const reply = this.reply();
    return reply && this.plot.buildLegendPrices(this.state(), this.targets(), reply);
  });
  /**
   * The defaults turn an undefined price into null, so one test drops both. An x of 0 is a line at
   * the left edge and stays.
   */
  protected readonly fixedLines = computed(() => {
    const { totalCost = null, recommended = null } = this.prices() ?? {};
    return [
      { color: COST_COLOR, x: totalCost },
      { color: RECOMMENDED_COLOR, x: recommended },
    ].filter(({ x }) => x !== null);
  });
  /**
   * A line needs both flags and a price. The spread copies it, which leaves the shared
   * `PRICE_LINES` untouched.
   */
  protected readonly lines = computed(() => {
    const { enabledPricebookItems: enabled, pricebookItemsActive: active } = this.state();
    return PRICE_LINES.filter(({ item }) => enabled[item] && active[item])
      .map((line) => ({ ...line, x: this.prices()?.[line.item] ?? null }))
      .filter(({ x }) => x !== null);
  });
  protected readonly priceTicks = computed(() => {
    const reply = this.reply();
    return (reply?._ext.xAxisRange ?? []).flatMap((price) =>
      reply ? tick(inThousands(price), this.plot.priceToXCoordinate(price, reply)) : [],
    );
  });
  /**
   * Labels may stand a little outside the chart here: one at 104 stays, one at 107 is dropped.
   */
  protected readonly milesTicks = computed(() => {
    const reply = this.reply();
    return (reply?._ext.yAxisRange ?? []).flatMap((miles) =>
      reply
        ? tick(this.plot.milesTick(miles), this.plot.milesToYCoordinate(miles, reply), MILES_ROOM)
        : [],
    );
  });

  /** Other points take the place of those of the last reply. */
  protected readonly selected = linkedSignal<ExtendedPoint[], ExtendedPoint | null>({
    source: this.points,
    // Runs whenever `points` yields a new array, even one with the same vehicles. In between, the
    // signal can be written, as `leave` does.
    computation: () => null,
  });
  /**
   * The chart's size is read from the element when this is computed. A share of 0.25 on a chart
   * 800 wide puts the point at 200.
   */
  protected readonly popupPosition = computed(() => {
    const point = this.selected();
    const chart = this.container()?.nativeElement;
    const bounds = this.reply()?._ext;
    if (!point || !chart || !bounds) return null;
    const { clientWidth: chartWidth, clientHeight: chartHeight } = chart;
    const { minPrice, maxPrice, minMiles, maxMiles } = bounds;
    // Called without its service below, so it can't rely on a `this` that comes from the call.
    const { percentWithinRange } = this.plot;
    return this.plot.calcPopupPosition(
      {
        ...POPUP,
        chartWidth,
        chartHeight,
        pointX: percentWithinRange(minPrice, maxPrice, point.price) * chartWidth,
        pointY: percentWithinRange(minMiles, maxMiles, point.mileage) * chartHeight,
      },
      this.windowService.getState(),
    );
  });

  ngOnInit(): void {
    // Starts with the present width, so that `skipOne` has a value to drop other than the first
    // real change. A resize that alters only the height passes nothing on.
    const width$ = fromEvent(window, 'resize').pipe(
      debounceTime(RESIZE_PAUSE),
      map(() => document.documentElement.clientWidth),
      startWith(document.documentElement.clientWidth),
      distinctUntilChanged(),
    );
    const filters$ = this.pricing.select$(({ desktopFiltersExpanded }) => desktopFiltersExpanded);
    const columns$ = this.widgets.select$(({ columnCount }) => columnCount);
    // Each change gives null at once and 0 after the pause. Another change 600 ms later drops the
    // running timer, so the end comes after 1600 ms in all.
    const changes$ = merge(
      this.skipOne(width$),
      this.skipOne(filters$),
      this.skipOne(columns$),
    ).pipe(switchMap(() => timer(REDRAWING).pipe(startWith(null))));
    // The timer's 0 is falsy like null, hence the strict comparison. The slider is updated only
    // after the flag is down.
    this.takeUntilDestroyed(changes$).subscribe((end) => {
      this.isRedrawing.set(end === null);
      if (end !== null) this.pricing.updateSliderPosition();
    });
  }

  /** Regions that begin beyond the chart have no width left. */
  protected percent(width: number): string {
    // A retail region that starts at 110 has a width of -10, which becomes 0%.
    return `${Math.max(width, 0)}%`;
  }

  /** A finger leaves as soon as it has touched a point. */
  protected leave({ pointerType }: PointerEvent): void {
    if (pointerType !== 'touch') this.selected.set(null);
  }
}

/** The first and the last round value lie outside the bounds; far from the chart they say nothing. */
function tick(label: string, at: number, room = 0): { label: string; at: number }[] {
  // A list of one or none, so that `flatMap` drops the label without a further filter.
  return at < -room || at > 100 + room ? [] : [{ label, at }];
}
