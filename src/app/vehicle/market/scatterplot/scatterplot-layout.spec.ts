/*
 * Checks the layout arithmetic with small sets of points on a plot of 300 by 200 pixels.
 */
import { layOutScatterplot } from './scatterplot-layout';

/**
 * The first place gets the id -1, which marks the appraised vehicle; the others get their index.
 */
const layOut = (places: [miles: number | string | null, price: number][]) =>
  layOutScatterplot({
    records: places.map(([miles, price], index) => ({ id: index ? index : -1, miles, price })),
    xProperty: 'miles',
    yProperty: 'price',
    width: 300,
    height: 200,
  });

// '12,000' becomes NaN because of its comma, so three points are left, one too few.
it('needs four points that can be plotted', () => {
  expect(
    layOut([
      [10_000, 9000],
      [20_000, 8000],
      [30_000, 7000],
      ['12,000', 7000],
    ]),
  ).toBeNull();
});

it('puts points between the ticks, the appraised vehicle a little lower', () => {
  const layout = layOut([
    [0, 8400],
    [0, 8400],
    [12_000, 31_900],
    [12_000, 20_000],
  ]);
  expect(layout?.yTicks).toEqual([33_000, 20_000, 7000]);
  const [own, twin] = layout?.points ?? [];
  expect([own?.x, own?.y]).toEqual([twin?.x, (twin?.y ?? 0) - 8]);
  // 8400 lies 1400 above the lowest tick of a range of 26,000: 10.8 pixels, less half a marker,
  // gives 8.
  expect(twin?.y).toBe(Math.round((1400 / 26_000) * 200 - 3));
});

it('marks what lies outside the band around the trend', () => {
  const layout = layOut([
    [10_000, 20_000],
    [20_000, 20_000],
    [30_000, 20_000],
    [20_000, 30_000],
    [20_000, 10_000],
  ]);
  // The trend is level at 20,000 and the band about 5376 wide on either side (0.85 × 6325), so
  // only the two points 10,000 away fall outside.
  expect(layout?.points.map(({ std_dev }) => std_dev)).toEqual([0, 0, 0, 1, -1]);
});

it('draws a level trend when all have driven the same', () => {
  const layout = layOut([
    [5000, 9000],
    [5000, 8000],
    [5000, 7000],
    [5000, 6000],
  ]);
  // Equal miles give no spread to divide by, so the slope is 0 instead of NaN.
  expect(layout?.lines[0]?.from).toBe(layout?.lines[0]?.to);
  expect(layout?.points.every(({ x, y }) => Number.isFinite(x + y))).toBe(true);
});
