/*
 * Holds the search for similar vehicles in its two forms, by VIN and by YMMT, and turns it into
 * text and back. KEYS decides which fields pass in both directions. Reading may give a partial
 * object, which selectedGuids accepts as it is.
 */
import type { Choice } from '@app/core/common/choices';
import { parseJson } from '@app/core/utils/records';
import { joinNonEmpty } from '@app/core/utils/texts';
import { pick } from 'lodash-es';

export const AuctionSimilarVehicleSearchType = { VIN: 'VIN', YMMT: 'YMMT' } as const;
export type AuctionSimilarVehicleSearchType =
  (typeof AuctionSimilarVehicleSearchType)[keyof typeof AuctionSimilarVehicleSearchType];

/** Which vehicles a list is limited to. Both ways of finding them keep their own term and ticks. */
export interface AuctionSimilarVehicleSearchControls {
  type: AuctionSimilarVehicleSearchType;
  vinSearchTerm: string | null;
  vinSelectedGuids: string[];
  ymmtSearchTerm: string | null;
  ymmtSelectedGuids: string[];
}

type Controls = AuctionSimilarVehicleSearchControls;

/**
 * The satisfies clause proves that each entry is a field of Controls, not that the list is
 * complete. A new field has to be added here as well, or writing and reading both drop it.
 */
const KEYS = [
  'type',
  'vinSearchTerm',
  'vinSelectedGuids',
  'ymmtSearchTerm',
  'ymmtSelectedGuids',
] as const satisfies (keyof Controls)[];

export const AuctionSimilarVehicleSearchControls = {
  // The arrays are made anew on each call, so two sets of controls don't share their default
  // ticks.
  create(partial?: Partial<Controls>): Controls {
    return {
      type: AuctionSimilarVehicleSearchType.VIN,
      vinSearchTerm: null,
      vinSelectedGuids: [],
      ymmtSearchTerm: null,
      ymmtSelectedGuids: [],
      ...partial,
    };
  },

  // A copy, so that a caller who changes the result leaves KEYS intact.
  keys: () => [...KEYS],

  toStringifiedJson: (controls: Partial<Controls>): string => JSON.stringify(pick(controls, KEYS)),

  parseFromString(text?: string | null): Partial<Controls> {
    const parsed = parseJson<Partial<Controls> | null>(text ?? '', null);
    // '{"type":"YMMT","other":1}' gives just the type; the other fields stay absent.
    return parsed ? pick(parsed, KEYS) : AuctionSimilarVehicleSearchControls.create();
  },

  /** The ticks of the tab that is shown. */
  selectedGuids({ type, vinSelectedGuids, ymmtSelectedGuids }: Partial<Controls>): string[] {
    // Whatever isn't YMMT, a missing type included, reads the VIN ticks, in line with the default
    // of create.
    const isYmmt = type === AuctionSimilarVehicleSearchType.YMMT;
    return (isYmmt ? ymmtSelectedGuids : vinSelectedGuids) ?? [];
  },
};

/** A catalogue vehicle that matches a typed text. */
export interface YmmtMatch {
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  guid: string;
}

export interface YmmtMatchChoice extends Choice<string, string> {
  data: YmmtMatch;
}

export const AuctionYmmtChoiceUtils = {
  toStringChoice(data: YmmtMatch): YmmtMatchChoice {
    const { guid, year, make, model, style } = data;
    return { id: guid, label: joinNonEmpty([year, make, model, style], ' '), data };
  },
};
