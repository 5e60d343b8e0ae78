/*
 * Pins the drift check at its edge: a rise of 801 over the assumed price counts and one of exactly
 * 800 does not. A pending offer, or a missing price on either side, gives false however large the
 * other figure is.
 */
import { MaOffer, MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { hasConditionDrifted } from './condition-drift';

const { ACCEPTED, PENDING } = MaOfferStates;

describe('hasConditionDrifted', () => {
  it.each([
    [ACCEPTED, 10_000, 10_801, true],
    [ACCEPTED, 10_000, 10_800, false],
    [PENDING, 10_000, 15_000, false],
    [ACCEPTED, null, 15_000, false],
    [ACCEPTED, 10_000, null, false],
  ])('%s, assumed %s, now %s: %s', (state, quorvane_price, targetTrade, expected) => {
    const offer = MaOffer.fromJson({ state, quorvane_price });
    expect(hasConditionDrifted(offer, targetTrade)).toBe(expected);
  });
});
