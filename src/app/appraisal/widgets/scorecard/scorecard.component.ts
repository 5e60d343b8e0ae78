/*
 * Shows the scorecard as a full page, one row for each figure with a large icon, its label and its
 * texts. It reads the same list as the widget, so the two cannot disagree on a figure. Its
 * lifetime drives the shared isPageOpen flag, which is set on construction and cleared on
 * destruction. When the market figures fail to load, the retry below the rows goes to the same
 * service.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { ScorecardFigures } from './scorecard-figures';
import { ScorecardIconComponent } from './scorecard-icon.component';

/** Judges the open vehicle, figure by figure. */
@Component({
  selector: 'scorecard',
  imports: [
    AppraisalSubpageNavComponent,
    ListStateComponent,
    MissingAmountComponent,
    ScorecardIconComponent,
    TranslatePipe,
    VehicleHeaderSimpleComponent,
  ],
  template: `
    <appraisal-subpage-nav title="scorecard" />
    <div class="page">
      <vehicle-header-simple />
      <dl>
        @for (figure of figures.all(); track figure.label) {
          <div>
            <dt>
              <scorecard-icon large [fit]="figure.fit" [icon]="figure.icon" />
              {{ figure.label | translate }}
            </dt>
            <dd>
              {{ figure.texts.join(' / ') }}
              @if (figure.amount; as amount) {
                <missing-amount [of]="amount" />
              }
            </dd>
          </div>
        }
      </dl>
      <list-state
        failedText="widgets.figuresNotLoaded"
        [isEmpty]="false"
        [hasFailed]="figures.hasFailed()"
        (retried)="figures.tryAgain()"
      />
    </div>
  `,
  styles: `
    :host {
      display: block;
      background: var(--color-white);
    }

    .page {
      padding: 0 var(--space-4) var(--space-6);
    }

    dl div {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      min-height: 58px;
      border-bottom: 1px solid var(--color-athens-gray);
    }

    dt {
      display: flex;
      flex: none;
      gap: var(--space-3);
      align-items: center;
    }

    dd {
      text-align: right;
    }

    @media (max-width: 767px) {
      .page {
        padding: 0 var(--space-3) var(--space-4);
      }
    }
  `,
})
export class ScorecardComponent extends BasePageComponent {
  /**
   * This must be the root instance that the widget also gets: a provider of its own here would cut
   * the widget off from the flag. The page shows each figure's label, never its shorter title, and
   * joins two texts with a slash.
   */
  protected readonly figures = inject(ScorecardFigures);

  constructor() {
    // Has to come first, since a derived class cannot use "this" before its base constructor has
    // run.
    super(ComponentName.ScorecardComponent);
    // A plain boolean and not a count, so it relies on one scorecard page being alive at a time.
    this.figures.isPageOpen.set(true);
    // The service outlives the page. Without this reset the flag would stay true, and the widget
    // would remain hidden on narrower screens after the page is left. DestroyRef can be injected
    // here because a constructor is an injection context.
    inject(DestroyRef).onDestroy(() => this.figures.isPageOpen.set(false));
  }
}
