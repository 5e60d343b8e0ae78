/*
 * Derives a made-up vehicle history from a vehicle number and renders it in the forms a report
 * takes: an icon code, a status number and an HTML page. `historyOf` makes the record, and the
 * other functions only read what they are handed, so the forms agree as long as they get the same
 * history.
 */
import { Dice } from '../core/numbers.ts';

/** What the report providers know of one vehicle. */
export interface History {
  owners: number;
  damage: 'none' | 'minor' | 'severe';
  wasBoughtBack: boolean;
  /** Early in the vehicle's life: few appraisals come with less. */
  lastReading: number;
  /** Some vehicles are in no provider's books. */
  isKnown: boolean;
}

/** The same number always tells the same story. */
export function historyOf(vin: string): History {
  // Folds the letters into one seed, where `| 0` keeps the sum a signed 32-bit integer. For 'A'
  // that is 7 * 31 + 65 = 282; an empty number leaves 7.
  const seed = [...vin].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) | 0, 7);
  const dice = new Dice(seed);
  // Drawn before the other fields, and the order of draws is part of the result: moving one
  // changes the story of existing numbers. A fate of 0.8 means minor damage, 0.92 already severe.
  const fate = dice.next();
  return {
    owners: dice.chance(55) ? 1 : dice.between(2, 4),
    damage: fate < 0.74 ? 'none' : fate < 0.92 ? 'minor' : 'severe',
    wasBoughtBack: dice.chance(2),
    lastReading: dice.between(2_000, 9_000),
    isKnown: dice.chance(94),
  };
}

/**
 * Minor damage alone does not count.
 */
export const isBad = ({ damage, wasBoughtBack }: History): boolean =>
  damage === 'severe' || wasBoughtBack;

export function carfaxIcon({ isKnown, owners, damage }: History): string {
  // Must come first, since an unknown vehicle still carries drawn owners and damage. A known one
  // with one owner and minor damage gives `CF_MINOR_SINGLE`.
  if (!isKnown) return 'CF_GRAY';
  const state = { none: 'CLEAN', minor: 'MINOR', severe: 'SEVERE' }[damage];
  return `CF_${state}_${owners === 1 ? 'SINGLE' : 'MANY'}`;
}

/** 0 clean, 2 with findings, null without a record. */
export const autocheckStatus = (history: History): 0 | 2 | null =>
  history.isKnown ? (isBad(history) ? 2 : 0) : null;

const FINDINGS: Record<History['damage'], string> = {
  none: 'No accidents or damage reported.',
  minor: 'Minor damage reported: front bumper. Airbags did not deploy.',
  severe: 'Severe damage reported: left side. The vehicle was towed.',
};

/** A report as the provider delivers it: a whole page with a script of its own. */
export function reportPage(provider: string, vin: string, history: History): string {
  const rows: [string, string][] = [
    ['Vehicle', vin],
    ['Owners', String(history.owners)],
    ['Damage', FINDINGS[history.damage]],
    ['Manufacturer buyback', history.wasBoughtBack ? 'Reported' : 'None reported'],
    ['Last reading', `${history.lastReading.toLocaleString('en-US')} miles`],
  ];
  const cells = rows.map(([name, value]) => `<tr><th>${name}</th><td>${value}</td></tr>`).join('');
  // The script tests whether the page can reach its host's storage. A browser that denies access
  // throws, the empty `catch` leaves 'closed', and the answer lands in `data-host` of the
  // paragraph.
  return `<!doctype html>
<html lang="en"><head><meta charset="utf-8"><title>${provider} report</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; margin: 0; color: #1f2933 }
  header { background: #14304f; color: #fff; padding: 20px 24px }
  h1 { font-size: 22px; margin: 0 }
  table { border-collapse: collapse; width: 100% }
  th, td { text-align: left; padding: 12px 24px; border-bottom: 1px solid #e4e7eb; vertical-align: top }
  th { width: 30%; font-weight: 600 }
  @media (max-width: 500px) { body { font-size: 13px } th, td { padding: 8px 12px } }
</style></head>
<body><header><h1>${provider}</h1></header><table>${cells}</table>
<p id="reach" style="padding: 0 24px"></p>
<script>
  let reach = 'closed';
  try { reach = parent.localStorage ? 'open' : 'closed' } catch {}
  document.getElementById('reach').dataset.host = reach;
</script></body></html>`;
}
