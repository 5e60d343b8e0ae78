/*
 * Defines the codes of a vehicle's title status and the choices that show them.
 */
import type { Choice } from '../choice';

/** How a listed vehicle's title stands. 0 is no choice yet. */
export const MarketplaceTitleStatus = { IN_HAND: 1, PAYOFF: 10, OTHER: 20 } as const;
/**
 * The type shares the constant's name and stands for 1 | 10 | 20; 0 is outside it.
 */
export type MarketplaceTitleStatus =
  (typeof MarketplaceTitleStatus)[keyof typeof MarketplaceTitleStatus];

export const titleStatusChoices: readonly Choice<MarketplaceTitleStatus>[] = [
  { id: MarketplaceTitleStatus.IN_HAND, label: 'marketplace.enum.titleStatus.inHand' },
  { id: MarketplaceTitleStatus.PAYOFF, label: 'marketplace.enum.titleStatus.payoff' },
  { id: MarketplaceTitleStatus.OTHER, label: 'marketplace.enum.titleStatus.other' },
];
