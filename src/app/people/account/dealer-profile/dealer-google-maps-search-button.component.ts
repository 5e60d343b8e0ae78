/*
 * Turns the city, province and postal code of the user's dealership into a map link labelled with
 * that same place. Both the label and the address are computed from the current user, so they
 * follow a change of user. The link is rendered only when both have a value.
 */
import { Component, computed, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import type { VexaDealer } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { cityStateZipDisplay, joinNonEmpty, safeTrim } from '@app/core/utils/texts';

/** Shows on a public map where the logged-in user's dealership is. */
@Component({
  selector: 'dealer-google-maps-search-button',
  template: `
    @if (locationDisplay() && searchUrl()) {
      <a target="_blank" rel="noopener" [href]="searchUrl()">{{ locationDisplay() }}</a>
    }
  `,
  styles: `
    a {
      color: var(--color-blue);
      font-size: var(--text-normal);
      text-decoration: none;
    }
  `,
})
export class DealerGoogleMapsSearchButtonComponent {
  private readonly user = inject(VexaService).currentUser;
  private readonly dealer = computed(() => this.user()?.profile?.dealer);

  protected readonly locationDisplay = computed(() => {
    const { contact_city, contact_province, contact_postal } = this.dealer() ?? {};
    return cityStateZipDisplay(contact_city, contact_province, contact_postal);
  });
  protected readonly searchUrl = computed(() => this.buildUrl(this.dealer()));

  /**
   * Joins the parts with plus signs: the city Denver and the province CO without a postal code
   * give a path ending in Denver+CO. With no dealer, or no part filled in, it returns null and the
   * link is hidden.
   */
  protected buildUrl(dealer: VexaDealer | null | undefined): string | null {
    const { contact_city, contact_province, contact_postal } = dealer ?? {};
    const place = joinNonEmpty(
      [contact_city, contact_province, contact_postal].map((text) => safeTrim(text)),
      '+',
    );
    return place ? `${environment.links.mapSearch}/maps/place/${place}` : null;
  }
}
