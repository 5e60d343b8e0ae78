/*
 * Maps the names of drawings to the addresses of their files. The two tables differ in the folder
 * put before the file name, and their keys also form the type of permitted names. Lookups depend
 * on registerIcons having run.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';

const IMAGES = '/assets/images';

const SITE_ICONS = {
  supportAgent: 'support_agent-24px.svg',
  driveway_appraisal: 'driveway-appraisal.svg',
  service_drive: 'service-drive.svg',
  service_appraisal: 'service-appraisal.svg',
  showroom_appraisal: 'showroom-appraisal.svg',
  dollar_check: 'dollar-check.svg',
  bot: 'lucide-bot.svg',
  square_bot: 'square-bot.svg',
} as const;

const PAGE_ORIGIN_ICONS = {
  help_bot: 'help-bot.svg',
  barcode_scan: 'icon-vin.svg',
  ymmt: 'icon-ymmt.svg',
  kestrin: 'icon-kestrin.svg',
} as const;

export type SvgIconName = keyof typeof SITE_ICONS | keyof typeof PAGE_ORIGIN_ICONS;
export const SVG_ICON_NAMES = Object.keys({ ...SITE_ICONS, ...PAGE_ORIGIN_ICONS }) as SvgIconName[];

/** The application's own drawings, by the names that `bront-icon` takes as `svgIcon`. */
@Injectable({ providedIn: 'root' })
export class IconRegistryService {
  private readonly document = inject(DOCUMENT);
  /**
   * A plain map, not a signal: an icon that computed its look before registration isn't redrawn
   * when the addresses arrive.
   */
  private readonly addresses = new Map<string, string>();

  /** Called once at start-up, before any page needs an icon. */
  registerIcons(): void {
    this.register(SITE_ICONS, IMAGES);
    // These addresses carry the page's origin, while those above are relative to it. A name in
    // both tables would end up with this one.
    this.register(PAGE_ORIGIN_ICONS, this.document.location.origin + IMAGES);
  }

  /**
   * Null before registration, which leaves bront-icon without an address for the drawing.
   */
  getAddress(name: SvgIconName): string | null {
    return this.addresses.get(name) ?? null;
  }

  private register(icons: Record<string, string>, folder: string): void {
    for (const [name, file] of Object.entries(icons)) this.addresses.set(name, `${folder}/${file}`);
  }
}
