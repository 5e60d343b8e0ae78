/*
 * Picks the printable market and condition pair closest to what was asked, comparing simplified
 * tokens so that spelling differences such as "X-Clean" and "XClean" do not matter.
 */
import type { MarketCondition } from '@app/vehicle/guidebooks/model/packaged-valuation';
import { simplifyToken } from '@app/vehicle/guidebooks/model/value-tables';

const MARKET_SYNONYMS: Readonly<Record<string, string>> = { whole: 'wholesale' };

/** The pair that the user had on screen; else the nearest one, else the first. */
export function findMarketCondition(
  pairs: readonly MarketCondition[],
  market?: string | null,
  condition?: string | null,
): string | null {
  const simpleMarket = simplifyToken(market);
  const wanted = {
    market: MARKET_SYNONYMS[simpleMarket] ?? simpleMarket,
    condition: simplifyToken(condition),
  };
  const split = pairs.map(({ value }) => {
    // Hyphens after the first are dropped, so "Retail-X-Clean" gives "Retail" and "XClean".
    const [first = '', ...rest] = value.split('-');
    return { value, market: simplifyToken(first), condition: simplifyToken(rest.join('')) };
  });
  // A blank market or condition matches anything here; failing a match on both, the market alone
  // decides.
  const found =
    split.find(
      (pair) =>
        (!wanted.market || pair.market === wanted.market) &&
        (!wanted.condition || pair.condition === wanted.condition),
    ) ?? split.find((pair) => pair.market === wanted.market);
  // With no pairs at all the result is null.
  return (found ?? split[0])?.value ?? null;
}
