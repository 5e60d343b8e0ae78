/*
 * Closes the report with a logo, a link to the home address and the disclaimers of the guidebooks
 * chosen for the user's profile. The texts are computed from the price bar's state, and two
 * signals are read beside it just to have them computed again. Both links share one click handler,
 * which leaves the click to the browser or navigates inside the app.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/navigation/nav.service';
import { environment } from '@app/core/platform/environment';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import { CrDataService } from '../cr-data.service';

/** The last line of a dealer's report: who made it possible, and what the guidebooks ask to say. */
@Component({
  selector: 'cr-guidebook-disclaimer',
  imports: [TranslatePipe],
  template: `
    <a class="logo" target="_blank" rel="noopener" [href]="homeUrl" (click)="goHome($event)">
      <img src="/assets/images/logos/quorvane-dark.svg" [alt]="'quorvane' | translate" />
    </a>
    <div>
      <p>
        {{ 'conditionReportPoweredBy' | translate }}
        <a class="name" target="_blank" rel="noopener" [href]="homeUrl" (click)="goHome($event)">{{
          'quorvane' | translate
        }}</a>
      </p>
      @for (disclaimer of disclaimers(); track disclaimer) {
        <p>{{ disclaimer }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: flex-start;
      margin-top: var(--space-5);
      padding: var(--space-4) 0;
      border-top: 1px solid var(--color-iron);
      color: var(--color-dark-grey);
      font-size: 11px;
      line-height: 16px;
      break-inside: avoid;
    }

    @media print {
      /* Never alone on a page. */
      :host {
        margin-top: var(--space-2);
        padding: var(--space-1) 0 0;
        font-size: 8px;
        line-height: 12px;
        break-before: avoid;
      }
    }

    img {
      width: 100px;
    }

    .name {
      color: var(--color-blue);
    }

    @media screen and (max-width: 767px) {
      .logo {
        display: none;
      }
    }
  `,
})
export class CrGuidebookDisclaimerComponent {
  readonly isFromLink = input(false, { transform: flag });

  private readonly pricebar = inject(PricebarService);
  private readonly navService = inject(NavService);
  private readonly user = inject(VexaService).currentUser;
  /**
   * Undefined until the stream first emits. The subscription ends with the component.
   */
  private readonly choice = toSignal(inject(CrDataService).pricebar$);
  /** The books' values come while the report is on the screen already. */
  readonly pricesIn = input(false, { transform: flag });

  protected readonly homeUrl = environment.brontide.baseUrl;
  protected readonly disclaimers = computed(() => {
    // Read for the dependency alone and dropped: an emission of the price bar makes the list be
    // computed anew.
    this.choice();
    // Likewise a mere trigger, for when the parent switches this input.
    this.pricesIn();
    const chosen = chosenForReport(this.user()?.profile);
    // Takes the item list out, so that the entries with a book remain. Without a state the
    // fallback leaves nothing over and the list is empty.
    const { pricebarItems: _items, ...values } = this.pricebar.getState() ?? { pricebarItems: [] };
    // An entry that lacks a disclaimer or a book, or whose book is not chosen, becomes an empty
    // array, which flatMap drops.
    return Object.values(values).flatMap(({ book, disclaimer }) =>
      disclaimer && book && chosen[book] ? disclaimer : [],
    );
  });

  protected goHome(event: Event): void {
    // The anchor's own address then opens in a new tab. Otherwise that is prevented and the app
    // goes to its start page.
    if (this.isFromLink()) return;
    event.preventDefault();
    void this.navService.navigateByUrl('/');
  }
}
