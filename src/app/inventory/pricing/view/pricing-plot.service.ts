/*
 * Turns prices and mileages into places on the plot, a place back into a price, and a point into
 * the pixel position of its popup. Both axes rest on percentWithinRange, and the bounds come with
 * each call in the reply's _ext, so the service holds no plot state and callers must pass the
 * reply that belongs to the points. The session is read only for the units in which distances and
 * odometers are shown.
 */
import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { WindowState } from '@app/core/state/window-state';
import {
  convertReading,
  dollarDisplay,
  inThousands,
  milesDisplay,
  milesToKilometers,
  numberDisplay,
} from '@app/core/utils/numbers';
import { assertRequired } from '@app/core/utils/values';
import type { AppraisalPricingState } from '@app/vehicle/record/pricing/pricing-state';
import {
  type InventoryPricingData,
  type PricingPlotPoint,
  placeablePoints,
} from '../market/inventory-pricing-data';
import {
  VehiclePricingPlotPointType,
  type VehiclePricingState,
} from '../market/vehicle-pricing-state';

type Nil = null | undefined;
type Reply = Pick<InventoryPricingData, '_ext'>;

/**
 * Derived from the method that builds the points, so it follows when a field is added there.
 */
export type ExtendedPoint = ReturnType<PricingPlotService['toExtendedPoints']>[number];

/** Sizes in pixels; the point counts from the chart's left and bottom edges. */
export interface PopupProps {
  chartWidth: number;
  chartHeight: number;
  popupWidth: number;
  popupHeight: number;
  popupOffsetY: number;
  popupOffsetX: number;
  arrowOffsetY: number;
  arrowOffsetX: number;
  arrowSize: number;
  pointX: number;
  pointY: number;
}

/**
 * The popup is placed from the left and top edges of the chart, the arrow from those of the popup,
 * all in pixels.
 */
export interface PopupPosition {
  popupLeftPosition: number;
  popupTopPosition: number;
  leftArrowVisible: boolean;
  rightArrowVisible: boolean;
  arrowLeftPosition: number;
  arrowTopPosition: number;
  arrowSize: number;
}

/** Where prices and mileages stand on the plot, in percent of its width and height. */
@Injectable({ providedIn: 'root' })
export class PricingPlotService {
  private readonly vexaService = inject(VexaService);

  /**
   * A price known to be a number gives a number, so such callers need no null check. Only null and
   * undefined give null; a price of 0 gets a place.
   */
  priceToXCoordinate(price: number, { _ext }: Reply): number;
  priceToXCoordinate(price: number | Nil, { _ext }: Reply): number | null;
  priceToXCoordinate(price: number | Nil, { _ext }: Reply): number | null {
    if (price == null) return null;
    return this.percentWithinRange(_ext.minPrice, _ext.maxPrice, price) * 100;
  }

  /** The way back, for whoever points at the chart. */
  xCoordinateToPrice(x: number, { _ext }: Reply): number {
    // Where the least and greatest price are the same, any x gives that one price.
    return _ext.minPrice + (x / 100) * (_ext.maxPrice - _ext.minPrice);
  }

  /**
   * The y axis counts from the top, so the fraction is turned round: the fewest miles stand at
   * 100, the most at 0.
   */
  milesToYCoordinate(miles: number, { _ext }: Reply): number {
    return 100 - this.percentWithinRange(_ext.minMiles, _ext.maxMiles, miles) * 100;
  }

  priceMilesToCoordinates(price: number, miles: number, reply: Reply): { x: number; y: number } {
    return { x: this.priceToXCoordinate(price, reply), y: this.milesToYCoordinate(miles, reply) };
  }

  /** The fraction of the way from the least to the greatest; half of it where they are the same. */
  percentWithinRange(min: number, max: number, value: number): number {
    // Equal bounds would divide by zero, hence the fixed half. Results are not clamped: between
    // 10,000 and 30,000, a value of 15,000 gives 0.25 and 35,000 gives 1.25, which lies outside
    // the plot.
    return max === min ? 0.5 : 1 - (max - value) / (max - min);
  }

  /**
   * Gathers the places of the lines from three sources: the appraisal's targets, the guidebooks
   * and the reply. A line without a price gets null rather than a place at the edge, also when
   * there are no guidebook prices at all.
   */
  buildLegendPrices(
    { guidebookPrices }: Pick<VehiclePricingState, 'guidebookPrices'>,
    pricing: Pick<AppraisalPricingState, 'targetTrade' | 'targetAuction' | 'targetRetail'>,
    reply: InventoryPricingData,
  ) {
    const place = (price: number | Nil) => this.priceToXCoordinate(price, reply);
    return {
      targetTrade: place(pricing.targetTrade),
      targetAuction: place(pricing.targetAuction),
      targetRetail: place(pricing.targetRetail),
      mmr: place(guidebookPrices?.mmr),
      kbb: place(guidebookPrices?.kbb),
      bb: place(guidebookPrices?.bb),
      cbb: place(guidebookPrices?.cbb),
      nada: place(guidebookPrices?.nada),
      recommended: place(reply.retail_price_recommendation),
      totalCost: place(reply.total_cost),
    };
  }

  /**
   * Copies the points that placeablePoints lets through and adds their coordinates, texts and kind
   * under _ext; the given points are not changed. The texts are getters, worked out at each
   * reading, so spreading or serialising _ext would compute them all.
   */
  toExtendedPoints(
    points: readonly PricingPlotPoint[] | Nil,
    reply: Reply,
    type: VehiclePricingPlotPointType,
  ) {
    // Inside the getters below, this is the _ext object, so the service's methods are reached
    // through these arrow functions.
    const odometer = (miles: number) => this.odometer(miles);
    const distance = (miles: number | Nil) => this.distance(miles);
    return placeablePoints(points).map((point) => ({
      ...point,
      _ext: {
        ...this.priceMilesToCoordinates(point.price, point.mileage, reply),
        // Of thousands, only the one that is looked at needs its texts.
        get odometerDisplay() {
          return odometer(point.mileage);
        },
        get distanceDisplay() {
          return distance(point.distance);
        },
        get priceDisplay() {
          return dollarDisplay(point.price, 0);
        },
        titleDisplay: null,
        type,
        isRetail: type === VehiclePricingPlotPointType.RETAIL,
        isWholesale: type === VehiclePricingPlotPointType.WHOLESALE,
      },
    }));
  }

  /**
   * Puts the popup beside its point with an arrow towards it or, on a phone, in the middle of the
   * chart without one.
   */
  calcPopupPosition(
    props: PopupProps,
    { isMobile }: Partial<Pick<WindowState, 'isMobile'>>,
  ): PopupPosition {
    assertRequired(props, 'props is required.');
    const { chartWidth, chartHeight, popupWidth, popupHeight, popupOffsetX, arrowSize } = props;
    const arrowTopPosition = popupHeight / 2 - props.arrowOffsetY;
    // The popup's lower edge sits at the height of the point: 350 - 100 - 99 gives a top of 151.
    if (isMobile) {
      return {
        popupLeftPosition: chartWidth / 2 - popupWidth / 2,
        popupTopPosition: chartHeight - props.pointY - popupHeight,
        leftArrowVisible: false,
        rightArrowVisible: false,
        arrowLeftPosition: 0,
        arrowTopPosition,
        arrowSize,
      };
    }
    // In a chart 800 wide, a popup of 261 with an offset of 34 fits beside a point at 400, as 695
    // is within the width. At 506 it would reach 801, so it goes to the left.
    const isLeftOfPoint = props.pointX + popupWidth + popupOffsetX > chartWidth;
    // To the left, the arrow's size is added back, which brings the popup nearer to its point: 506
    // - 34 - 261 + 10 = 221. To the right, the arrow sticks out by its whole size, hence the
    // negative left.
    return {
      popupLeftPosition: isLeftOfPoint
        ? props.pointX - popupOffsetX - popupWidth + arrowSize
        : props.pointX + popupOffsetX,
      popupTopPosition: chartHeight - props.pointY - props.popupOffsetY,
      leftArrowVisible: !isLeftOfPoint,
      rightArrowVisible: isLeftOfPoint,
      arrowLeftPosition: isLeftOfPoint
        ? popupWidth + arrowSize - props.arrowOffsetX - arrowSize
        : -arrowSize,
      arrowTopPosition,
      arrowSize,
    };
  }

  /** The market counts in miles. */
  milesTick(miles: number): string {
    // Rounding comes after the conversion, so ticks are whole thousands in the user's own unit:
    // 50,000 miles are about 80,467 kilometres and become 80,000.
    const unit = this.vexaService.odometerUnits;
    const thousands = Math.round(convertReading(miles, 'mi', unit) / 1000);
    return `${inThousands(thousands * 1000)} ${unit}`;
  }

  private odometer(miles: number): string | null {
    return milesDisplay(miles, this.vexaService.odometerUnits);
  }

  /**
   * The unit follows the user's country here, not the odometer setting. A missing distance counts
   * as 0.
   */
  private distance(miles: number | Nil): Translatable {
    const { isCanadaUser } = this.vexaService;
    const distance = isCanadaUser ? milesToKilometers(miles ?? 0) : (miles ?? 0);
    return new Translatable('distanceAway', {
      distance: numberDisplay(distance, 0) ?? '0',
      units: isCanadaUser ? 'km' : 'mi',
    });
  }
}
