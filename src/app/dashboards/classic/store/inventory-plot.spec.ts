/*
 * Checks how plot replies become chart data, using one week with counts and one of zeros. The
 * counts are distinct powers of two, so each sum reveals exactly which groups went into it.
 */
import { describe, expect, it } from 'vitest';
import { DashboardChartTypes } from './dashboard-state';
import { PlotReply, toBarchart, toDomOverTime, toHeatmap } from './inventory-plot';

/** Groups of 15 days up to 120, and those beyond. */
const reply: PlotReply = {
  plot_data: [
    ['2024-01-29', 1, 2, 4, 8, 16, 0, 0, 0, 32],
    ['2024-02-05', 0, 0, 0, 0, 0, 0, 0, 0, 0],
  ],
};

describe('inventory plots', () => {
  it('gathers the groups of a week to up to 30, up to 60 and more days', () => {
    const { domOverTimeWeeks, ...counts } = toDomOverTime(reply);
    // Local midnight is expected, not midnight in UTC.
    expect(domOverTimeWeeks[0]).toEqual(new Date(2024, 0, 29));
    // From the first row: 1 + 2 = 3, 4 + 8 = 12 and 16 + 0 + 0 + 0 + 32 = 48.
    expect(counts).toEqual({
      domOverTimeGood: [3, 0],
      domOverTimeAverage: [12, 0],
      domOverTimeBad: [48, 0],
      domOverTimeLoaded: true,
    });
  });

  it('tells cells by column and row, and empty ones from others', () => {
    const { heatmapData, heatmapXAxisLabels } = toHeatmap(
      reply,
      DashboardChartTypes.DAYS_ON_MARKET,
    );
    expect(heatmapXAxisLabels).toHaveLength(9);
    // A row has nine cells, so index 9 is already column 0 of row 1.
    expect(heatmapData.slice(4, 10)).toEqual([
      [4, 0, 16],
      [5, 0, null],
      [6, 0, null],
      [7, 0, null],
      [8, 0, 32],
      [0, 1, null],
    ]);
    expect(toBarchart(reply, DashboardChartTypes.DAYS_ON_MARKET).barchartData[4]).toBe(16);
  });
});
