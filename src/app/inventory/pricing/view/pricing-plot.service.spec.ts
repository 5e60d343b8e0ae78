/*
 * Checks the arithmetic of the plot with small round numbers: prices and mileages to percentages,
 * a percentage back to a price, a range of one point, and the popup's place. The ranges come from
 * the real plotBounds, so these tests also fail if it stops using the least and greatest values as
 * its ends.
 */
import { TestBed } from '@angular/core/testing';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { plotBounds } from '../market/inventory-pricing-data';
import { PricingPlotService } from './pricing-plot.service';

/**
 * The point's horizontal place is missing because each popup case brings its own. With these sizes
 * the popup fits on the right up to 800 - 261 - 34 = 505, so 506 is the first whole pixel that
 * turns it over.
 */
const sizes = {
  chartWidth: 800,
  chartHeight: 350,
  popupWidth: 261,
  popupHeight: 99,
  popupOffsetY: 10,
  popupOffsetX: 34,
  arrowOffsetY: 8,
  arrowOffsetX: 0,
  arrowSize: 10,
  pointY: 100,
};

describe('PricingPlotService', () => {
  let plot: PricingPlotService;

  beforeEach(() => {
    setUpAppraisal();
    plot = TestBed.inject(PricingPlotService);
  });

  // 15,000 is a quarter of the way from 10,000 to 30,000. 50,000 miles are three quarters of the
  // way up, which is 25 percent from the top.
  it('places cheap vehicles on the left, and much driven ones high up', () => {
    const retail_plot_data = [
      { price: 10_000, mileage: 20_000 },
      { price: 30_000, mileage: 60_000 },
    ];
    const _ext = plotBounds({ retail_plot_data, wholesale_plot_data: retail_plot_data }, {});
    expect(plot.priceMilesToCoordinates(15_000, 50_000, { _ext })).toEqual({ x: 25, y: 25 });
    expect(plot.xCoordinateToPrice(25, { _ext })).toBe(15_000);
  });

  it('has a place for a vehicle that has no competitor but its equal', () => {
    const retail_plot_data = [{ price: 10_000, mileage: 20_000 }];
    const _ext = plotBounds({ retail_plot_data, wholesale_plot_data: retail_plot_data }, {});
    expect(plot.priceMilesToCoordinates(10_000, 20_000, { _ext })).toEqual({ x: 50, y: 50 });
  });

  // The expected numbers are the popup's left, its top and the arrow's left.
  it.each([
    ['beside its point', 400, false, [434, 240, -10]],
    ['on the other side near the edge', 506, false, [221, 240, 261]],
    ['over the middle of a phone', 506, true, [269.5, 151, 0]],
  ])('opens the popup %s', (_where, pointX, isMobile, place) => {
    const position = plot.calcPopupPosition({ ...sizes, pointX }, { isMobile });
    const { popupLeftPosition, popupTopPosition, arrowLeftPosition } = position;
    expect([popupLeftPosition, popupTopPosition, arrowLeftPosition]).toEqual(place);
  });
});
