/*
 * Lists what the current action lacks and the responses it got, and tells on narrow screens that
 * the vehicle is ineligible for an offer. The lists come from the state of CtaErrorsService. Each
 * appraisal that the store emits makes that service judge the action again, and the changed state
 * redraws the lists and scrolls to their top while something is lacking. Putting away hides both
 * lists but not the word on ineligibility.
 */
import {
  Component,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { getIneligibleOfferDealerEditedTranslation } from '@app/vehicle/record/model/rules/messages';
import { CtaActionValue } from '../engine/cta-action-value';
import { CtaErrorsService } from '../engine/cta-errors.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { injectRemedies } from './inject-remedies';

/** What the chosen action lacks, and what was said to its last run. */
@Component({
  selector: 'actions-errors',
  imports: [BrontIconComponent, ErrorsListComponent, TranslatePipe, TranslationComponent],
  template: `
    <div #top id="actions-errors-scrollto"></div>
    @if (!isPutAway() && errors().currentAction && !errors().isValid && !isListedInView()) {
      <div [class]="errors().containerClass">
        <errors-list
          [errors]="errors().errors"
          [errorsListClickActions]="remedies"
          [label]="errors().label"
        />
        @if (canCompleteCustomer()) {
          <button
            type="button"
            class="complete"
            (click)="openCustomerInformationModalClicked.emit($event)"
          >
            {{ 'completeNow' | translate }}
          </button>
        }
      </div>
    }
    @if (!isPutAway() && errors().hasResponses) {
      <errors-list [errors]="errors().responses" />
    }
    @if (showsIneligibility()) {
      <div class="ineligible">
        <bront-icon name="error" [fontSizePx]="20" />
        <translation [t]="ineligibleText" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    #actions-errors-scrollto {
      height: 1px;
    }

    .missing-items {
      background: var(--color-blush);
    }

    .complete {
      padding: 0 var(--space-4) var(--space-3) 40px;
      color: var(--color-blue);
      cursor: pointer;
    }

    .ineligible {
      display: flex;
      gap: var(--space-2);
      padding: var(--space-3) var(--space-4);
    }

    .ineligible bront-icon {
      flex: none;
      color: var(--color-red);
    }

    @media (max-width: 1023px) {
      .missing-items {
        margin-bottom: var(--space-2);
      }
    }

    @media (min-width: 768px) {
      .ineligible {
        display: none;
      }
    }
  `,
})
export class ActionsErrorsComponent extends BaseComponent {
  readonly appraisal = input<Appraisal | null>();
  /**
   * Carries the click and no more: whoever holds this component has to open the customer's form.
   */
  readonly openCustomerInformationModalClicked = output<Event>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly top = viewChild.required<ElementRef<HTMLElement>>('top');

  protected readonly errors = this.errorsService.selectSignal((state) => state);
  protected readonly isPutAway = this.errorsService.isPutAway;
  private readonly isIneligible = this.appraisalStore.selectSignal(
    ({ isIneligibleForOffer }) => isIneligibleForOffer,
  );
  /** The steps of an action need the room. */
  private readonly isLanding = inject(CtaNavService).selectSignal(
    ({ currentView }) => currentView?.templateFlavor === 'parent',
  );
  /**
   * Both must hold: an ineligible vehicle in a view of the flavor 'child' shows nothing here. From
   * 768 pixels up the styles hide the text as well.
   */
  protected readonly showsIneligibility = computed(() => this.isIneligible() && this.isLanding());
  /** The form of an automated sale says itself what is missing. */
  protected readonly isListedInView = computed(
    () => this.errors().currentAction === CtaActionValue.MarketplaceAutomationCompleteSale,
  );
  /**
   * The button stands inside the block of missing items, so it also needs an invalid action that
   * is not put away.
   */
  protected readonly canCompleteCustomer = computed(
    () => this.errors().currentAction === CtaActionValue.SendToCrm,
  );
  /**
   * Worked out once, when the component is created: a later change of the user's dealer leaves the
   * text as it is. Without a user the branding is undefined.
   */
  protected readonly ineligibleText = getIneligibleOfferDealerEditedTranslation(
    inject(VexaService).user?.profile.dealer.branding,
  );

  /**
   * Goes to the list of missing items as its click actions; the list of responses gets none.
   */
  protected readonly remedies = injectRemedies();

  constructor() {
    super();
    // An edit may supply what was missing or take it away, so the validity is worked out anew for
    // each appraisal. The subscription ends with the component.
    this.takeUntilDestroyed(this.appraisalStore.appraisal$).subscribe((appraisal) =>
      this.errorsService.recalculateCurrentActionValidity(appraisal),
    );
    effect(() => {
      // This reads the whole error state, so any new state that is still invalid scrolls to the
      // top again, not just the step from valid to invalid.
      if (!this.errors().isValid) this.top().nativeElement.scrollIntoView({ block: 'start' });
    });
  }
}
