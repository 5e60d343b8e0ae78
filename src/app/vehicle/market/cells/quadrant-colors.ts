import type { ScatterplotQuadrant } from '../store/local-market-data.service';

/** High miles and a high price are red, both low yellow, and one of each green. */
export const quadrantColors: Readonly<Record<ScatterplotQuadrant, string | null>> = {
  0: null,
  1: '#bc3e12',
  2: '#007a4d',
  3: '#e8aa15',
  4: '#007a4d',
};
