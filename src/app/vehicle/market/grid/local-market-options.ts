import { type GridOptionsProps, PLAIN_TABLE } from '@app/ui/grid/model/config';

/** What the three lists of the local market have in common. */
export function localMarketOptions(overrides: GridOptionsProps): GridOptionsProps {
  return {
    pagination: { isEnabled: true, pageSizeOptions: [10, 25, 50], firstLastButtonsEnabled: true },
    ...overrides,
    table: {
      ...PLAIN_TABLE,
      heightCalc: {
        parentTagName: 'market-data',
        siblingComponentNames: [
          'local-market-comparison-details',
          'local-market-most-recent-listing',
        ],
        // The paddings around and between them.
        defaultBuffer: 21,
      },
      ...overrides.table,
    },
  };
}
