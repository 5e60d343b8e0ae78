/*
 * Holds the header logo paths and maps a dealership's branding to its consumer-mode image. The
 * record type turns a branding added to the enum into a compile error until it has an image here.
 */
import { DealerBranding } from '@app/core/common/branding';

const LOGOS = 'assets/images/logos';

export const QUORVANE_LOGO_PATH = `${LOGOS}/quorvane-logo-centered.svg`;
export const TAVREN_LOGO_PATH = `${LOGOS}/tavren-marketplace-icon.svg`;

const CONSUMER_MODE_IMAGES: Record<DealerBranding, string> = {
  [DealerBranding.Quorvane]: `${LOGOS}/quorvane-appraiser-white.png`,
  [DealerBranding.Palvero]: `${LOGOS}/palvero-logo-white.svg?cachebuster=1`,
  [DealerBranding.Ombrin]: `${LOGOS}/ombrin-logo-red.svg`,
  [DealerBranding.Tavren]: `${LOGOS}/tavren-logo-white.svg`,
  [DealerBranding.Skelda]: `${LOGOS}/quorvane-appraiser-white.png`,
  [DealerBranding.Freyla]: `${LOGOS}/freyla-inv-logo.svg`,
};

export function consumerModeImagePath(branding: DealerBranding | null | undefined): string | null {
  // Null, undefined and values outside the record all end as null.
  return (branding && CONSUMER_MODE_IMAGES[branding]) || null;
}
