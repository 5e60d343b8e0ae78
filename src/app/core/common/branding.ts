/** The partner brandings a dealer can have. */
export const DealerBranding = {
  Quorvane: 1,
  Palvero: 2,
  Ombrin: 3,
  Tavren: 4,
  Skelda: 5,
  Freyla: 6,
} as const;
/**
 * The union of the numbers 1 to 6, under the same name as the object that lists them.
 */
export type DealerBranding = (typeof DealerBranding)[keyof typeof DealerBranding];

/**
 * Keyed by any number, so that a value outside the list can be looked up too; it gives undefined,
 * which the lookup turns into null.
 */
const LABELS: Record<number, string> = {
  [DealerBranding.Quorvane]: 'partnerType.quorvane',
  [DealerBranding.Palvero]: 'partnerType.palvero',
  [DealerBranding.Ombrin]: 'partnerType.ombrin',
  [DealerBranding.Tavren]: 'partnerType.tavren',
  [DealerBranding.Skelda]: 'partnerType.skelda',
  [DealerBranding.Freyla]: 'partnerType.freyla',
};

export function partnerTypeLabel(branding?: number | null): string | null {
  // No branding has the number 0, so a missing value ends like an unknown one: `LABELS[0]` is
  // undefined and the answer null.
  return LABELS[branding ?? 0] ?? null;
}

/**
 * Plain texts, where `LABELS` holds translation keys.
 */
const NAMES: Record<number, string> = {
  [DealerBranding.Quorvane]: 'Quorvane',
  [DealerBranding.Palvero]: 'Palvero',
  [DealerBranding.Ombrin]: 'Ombrin',
  [DealerBranding.Tavren]: 'Tavren',
  [DealerBranding.Skelda]: 'Skelda',
  [DealerBranding.Freyla]: 'Freyla',
};

/** The brand's own name, for a dealer's branding or the source of a dealership. */
export function getPartnerDisplayName(branding?: number | null): string | null {
  return NAMES[branding ?? 0] ?? null;
}
