interface Range {
  lowRange?: number;
  highRange?: number;
  adjustedMmr?: number;
}

/** The dial marks the ends of the typical range so many degrees either side of upright. */
const END_OF_RANGE = 53;
const LIMIT = 90;

export function gaugeOf({ lowRange = NaN, highRange = NaN, adjustedMmr = NaN }: Range = {}) {
  const half = (highRange - lowRange) / 2;
  const middle = lowRange + half;
  const rotation = ((adjustedMmr - middle) / half) * END_OF_RANGE;
  return {
    rangeMiddle: Number.isNaN(middle) ? null : middle,
    rotation: Math.max(-LIMIT, Math.min(LIMIT, rotation || 0)),
  };
}
