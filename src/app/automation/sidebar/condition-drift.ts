import { MaOffer, MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';

const HIGHEST_DRIFT = 800;

/** The inspection has found the vehicle worth clearly more than the accepted offer assumed. */
export function hasConditionDrifted(
  offer: MaOffer | null,
  targetTrade: number | null | undefined,
): boolean {
  const { state, quorvane_price: assumed } = offer ?? {};
  if (state !== MaOfferStates.ACCEPTED || assumed == null || targetTrade == null) return false;
  return targetTrade - assumed > HIGHEST_DRIFT;
}
