/*
 * Names the dashboard's sections and builds its figure tiles, joining fixed tile definitions with
 * the figures once those have been fetched.
 */
import type { OfferKpis } from '@app/trade/automated-offers/api/replies';
import type { MaShortcutList } from '@app/trade/automated-offers/model/codes';

/**
 * `as const` keeps the values as literals, so the type below is the union of these three ids.
 */
export const DASHBOARD_SECTIONS = {
  RULES: 'prospects',
  SELLING: 'selling',
  BUYING: 'buying',
} as const;
export type DashboardSection = (typeof DASHBOARD_SECTIONS)[keyof typeof DASHBOARD_SECTIONS];

export const BASE_TABS: { id: DashboardSection; label: string }[] = [
  { id: DASHBOARD_SECTIONS.RULES, label: 'marketplaceAutomation.dashboard.rules.title' },
  { id: DASHBOARD_SECTIONS.SELLING, label: 'marketplaceAutomation.dashboard.selling.title' },
  { id: DASHBOARD_SECTIONS.BUYING, label: 'marketplaceAutomation.dashboard.buying.title' },
];

export interface KpiTile {
  key: MaShortcutList;
  translationKey: string;
  count?: number;
  amount?: number;
}

/**
 * The name 'sold' gives the key 'marketplaceAutomation.dashboard.kpi.sold'.
 */
export const tile = (key: MaShortcutList, name: string): KpiTile => ({
  key,
  translationKey: `marketplaceAutomation.dashboard.kpi.${name}`,
});

/** No tiles until the figures are there; then a group without offers has one too. */
export function extendedKpis(tiles: KpiTile[], kpis: OfferKpis | null | undefined): KpiTile[] {
  // Spreading a missing figure adds nothing, so that tile stays, with `count` and `amount`
  // undefined. The copies leave the shared definitions unchanged.
  return kpis ? tiles.map((tile) => ({ ...tile, ...kpis[tile.key] })) : [];
}
