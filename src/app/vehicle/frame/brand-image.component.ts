/*
 * Picks the logo for the signed-in user's dealership and shows it with the partner's name as
 * alternative text. Both values are computed from the user's branding, so they follow a change of
 * user. Where no logo is found, nothing is drawn.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DealerBranding, getPartnerDisplayName } from '@app/core/common/branding';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';

const LOGOS = 'assets/images/logos';

/**
 * Partial, so a branding may lack an entry. It then shows no image.
 */
const BRAND_LOGOS: Partial<Record<DealerBranding, string>> = {
  [DealerBranding.Quorvane]: `${LOGOS}/quorvane-dark.svg`,
  [DealerBranding.Palvero]: `${LOGOS}/palvero-logo-dark.svg`,
  [DealerBranding.Ombrin]: `${LOGOS}/ombrin-logo-red.svg`,
  [DealerBranding.Skelda]: `${LOGOS}/skelda-logo-dark.svg`,
  [DealerBranding.Freyla]: `${LOGOS}/freyla-logo-dark.svg`,
};
const REPORT_LOGO = `${LOGOS}/quorvane-logo-centered.svg`;

/** An insurer whose members come to Palvero through it. */
const AFFILIATE_LOGO = `${LOGOS}/usaa-logo.svg`;
/**
 * Compared exactly, so a spelling that isn't listed doesn't count. Typed as `unknown` so that a
 * source of any type can be looked up.
 */
const AFFILIATE_SOURCES: readonly unknown[] = ['usaa', 'USAA', 'usaa.com'];

/** The brand under which the dealership presents an appraisal to a customer. */
@Component({
  selector: 'brand-image',
  template: `
    @if (address(); as address) {
      <img [src]="address" [alt]="name()" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
    }

    img {
      max-width: min(160px, 100%);
      max-height: 32px;
    }
  `,
})
export class BrandImageComponent {
  /**
   * Matters for one branding only, which has a logo of its own for `cr`.
   */
  readonly type = input.required<'pricebar' | 'cr'>();
  readonly appraisal = input<Appraisal | null>();

  private readonly user = inject(VexaService).currentUser;
  /**
   * Undefined without a user, which leaves `address` null.
   */
  private readonly branding = computed(() => this.user()?.profile.dealer.branding);

  protected readonly name = computed(() => getPartnerDisplayName(this.branding()));
  protected readonly address = computed(() => {
    const branding = this.branding();
    if (!branding) return null;
    // Without an appraisal the source is undefined, which isn't in the list, so the usual logo is
    // used.
    const isAffiliated = AFFILIATE_SOURCES.includes(this.appraisal()?.source);
    if (branding === DealerBranding.Palvero && isAffiliated) return AFFILIATE_LOGO;
    if (branding === DealerBranding.Quorvane && this.type() === 'cr') return REPORT_LOGO;
    // Has to come after the two special cases: both of their brandings are in the table as well,
    // and would get their usual logo from it.
    return BRAND_LOGOS[branding] ?? null;
  });
}
