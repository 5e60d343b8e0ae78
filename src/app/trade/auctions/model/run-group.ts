import { chunk } from '@app/core/utils/lists';

/** Neighbouring runs of a lane, which the list shows together. */
export interface AuctionRunGroup {
  label: string;
  firstValue: string;
  lastValue: string;
  /** Where the group begins in the lane's list of runs. */
  firstIndex: number;
}

export const AuctionRunGroup = {
  toRunGroups(runs: readonly string[], size = 50): AuctionRunGroup[] {
    return chunk(runs, size).map((group) => {
      const firstValue = group[0] ?? '';
      const lastValue = group.at(-1) ?? '';
      const label = `${firstValue} - ${lastValue}`;
      return { label, firstValue, lastValue, firstIndex: runs.indexOf(firstValue) };
    });
  },

  has: (
    { firstValue, lastValue }: Pick<AuctionRunGroup, 'firstValue' | 'lastValue'>,
    run: unknown,
  ) => Number(firstValue) <= Number(run) && Number(run) <= Number(lastValue),
};
