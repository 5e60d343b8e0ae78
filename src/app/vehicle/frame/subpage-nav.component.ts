/*
 * Lays out a bar with a title in the middle and one way out of the page, either a chevron on the
 * left or a cross on the right. Both first try to return to where the user came from and differ
 * only in what they do when that isn't known. The sections for 'tools' appear only together with
 * the chevron.
 */
import { Location } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { NavRouteParam, NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { omit } from 'lodash-es';
import { PageSectionsComponent } from './page-sections.component';

/** The bar above the pages that belong to an open appraisal, such as its gallery. */
@Component({
  selector: 'appraisal-subpage-nav',
  imports: [BrontIconComponent, PageSectionsComponent, TranslatePipe],
  template: `
    <div class="left">
      @if (!hasBackButton()) {
        <bront-icon
          name="chevron_left"
          label="ui.back"
          isClickable
          [fontSizePx]="28"
          (onClick)="goToAppraisal()"
        />
      }
    </div>
    <h1>{{ title() | translate }}</h1>
    <div class="right">
      <ng-content />
      @if (hasBackButton()) {
        <bront-icon
          name="close"
          label="ui.close"
          isClickable
          [fontSizePx]="24"
          (onClick)="goBack()"
        />
      } @else {
        <page-sections place="tools" />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      height: 40px;
      padding: 0 var(--space-4);
      border-bottom: 1px solid var(--color-athens-gray);
      background: var(--color-white);
    }

    h1 {
      font: var(--text-large) / 20px var(--font-medium);
    }

    .left {
      display: flex;
    }

    .right {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: flex-end;
    }

    @media (pointer: coarse) {
      :host {
        position: relative;
        z-index: 1;
      }
    }

    @media (min-width: 1024px) {
      :host {
        height: 60px;
      }
    }
  `,
  // An attribute of that name would be a tooltip with the key.
  host: { '[attr.title]': 'null' },
})
export class AppraisalSubpageNavComponent {
  readonly title = input<UiText>();
  /** Closes the page in place of leading up to the appraisal. */
  readonly hasBackButton = input(false, { transform: flag });

  private readonly navService = inject(NavService);
  private readonly history = inject(Location);

  /**
   * Falls back to the base route, whatever page was open before.
   */
  protected goToAppraisal(): void {
    if (!this.goWhereTheUserCameFrom()) void this.navService.goToBaseRoute();
  }

  /**
   * Falls back to the browser's history, so the result depends on the page visited before this
   * one.
   */
  protected goBack(): void {
    if (!this.goWhereTheUserCameFrom()) this.history.back();
  }

  /**
   * Tells whether it has started a navigation. Callers must do nothing more on true, or a second
   * navigation would compete with the first.
   */
  private goWhereTheUserCameFrom(): boolean {
    const { queryParams } = this.navService;
    const listingId = queryParams['fromMarketplaceListing'];
    // Comes before the marketplace check, so a back address wins even if a listing is named too.
    if (this.navService.hasBackUrlInQueryParams()) {
      void this.navService.navigateToBackUrlInQueryParams();
      return true;
    }
    // Both parameters are needed: a listing id without the marketplace flag leaves the choice to
    // the caller.
    if (!listingId || !this.navService.getBooleanQueryParam('isMarketplace')) return false;
    // Hands on the remaining query parameters without the one just used. With
    // `fromMarketplaceListing=12` and `isMarketplace` set, listing 12 is opened and only
    // `isMarketplace` is passed along. `omit` makes a copy, so the service's own object stays as
    // it is.
    void this.navService.goToMarketplaceListingDetail(
      this.navService.getIntegerRouteParam(NavRouteParam.id) ?? '',
      listingId,
      omit(queryParams, 'fromMarketplaceListing'),
    );
    return true;
  }
}
