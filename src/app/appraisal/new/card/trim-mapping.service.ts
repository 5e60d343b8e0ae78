import { Injectable } from '@angular/core';
import { textDistance, textSimilarity } from '@app/core/utils/texts';

export type TrimComparator = (name: string, candidate: string) => number;

/** Finds the trim that somebody means by a name from another catalogue. */
@Injectable({ providedIn: 'root' })
export class TrimMappingService {
  /** Of equally good candidates the first wins. */
  getBestTrimMatchIndex(
    name: string,
    candidates: readonly string[],
    comparator: TrimComparator = textSimilarity,
  ): number {
    if (candidates.length === 0) throw new Error('At least one trim is required.');
    // A small distance is a good match, a small similarity is none.
    const sign = comparator === textDistance ? -1 : 1;
    const scores = candidates.map(
      (candidate) => sign * comparator(name.toLowerCase(), candidate.toLowerCase()),
    );
    return scores.indexOf(Math.max(...scores));
  }
}
