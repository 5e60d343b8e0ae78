import { Injectable, computed, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import type { CtaActionValue } from './cta-action-value';
import { findMissingItems } from './preconditions';

export interface CtaErrorsState {
  /** The action chosen last. */
  currentAction: CtaActionValue | null;
  isValid: boolean;
  /** What the current action lacks. */
  errors: readonly Translatable[];
  label: Translatable | null;
  containerClass: string;
  /** What the back end said to the last run. */
  responses: readonly Translatable[];
  hasResponses: boolean;
  /** The action whose last run has failed. */
  failedAction: CtaActionValue | null;
  /** A customer saw the last press, and may follow what becomes of it. */
  isForCustomer: boolean;
}

type MaybeAppraisal = Appraisal | null | undefined;

const createState = (): CtaErrorsState => ({
  currentAction: null,
  isValid: true,
  errors: [],
  label: null,
  containerClass: '',
  responses: [],
  hasResponses: false,
  failedAction: null,
  isForCustomer: false,
});

/** What keeps the chosen action from running, and why the last run failed. */
@Injectable({ providedIn: 'root' })
export class CtaErrorsService extends BaseStore<CtaErrorsState> {
  private readonly mode = inject(BrontideModeStateService);
  private readonly vexaService = inject(VexaService);

  /** A customer reads only what became of an action that he saw begin. */
  readonly isPutAway = computed(() => this.isCustomerThere() && !this.isForCustomer());
  private readonly isCustomerThere = this.mode.isConsumerMode;
  private readonly isForCustomer = this.selectSignal((state) => state.isForCustomer);

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  protected override fieldsThatFollow({ responses }: CtaErrorsState): Partial<CtaErrorsState> {
    return { hasResponses: responses.length > 0 };
  }

  /** Call it at each press that begins something, or confirms it. */
  notePress(): void {
    const isForCustomer = !!this.mode.getState().isConsumerMode;
    this.setState({ responses: [], failedAction: null, isForCustomer });
  }

  onActionSelected(value: CtaActionValue, appraisal: MaybeAppraisal): void {
    this.notePress();
    this.setState({ currentAction: value, ...this.validate(value, appraisal) });
  }

  /** Whether the action may run now. What it lacks is shown. */
  passesValidation(value: CtaActionValue, appraisal: MaybeAppraisal): boolean {
    const validity = this.validate(value, appraisal);
    if (!validity.isValid) this.setState({ currentAction: value, ...validity });
    return !!validity.isValid;
  }

  setSingleResponse(text: string | Translatable | null | undefined): void {
    this.setState({ responses: text ? [Translatable.fromInput(text)] : [] });
  }

  setCurrentAction(value: CtaActionValue | null): void {
    if (value) this.setState({ currentAction: value });
    else this.reset();
  }

  recalculateCurrentActionValidity(appraisal: MaybeAppraisal): void {
    const { currentAction } = this.state;
    if (currentAction) this.setState(this.validate(currentAction, appraisal));
  }

  reset(): void {
    this.setState(createState());
  }

  private validate(value: CtaActionValue, appraisal: MaybeAppraisal): Partial<CtaErrorsState> {
    const branding = this.vexaService.user?.profile.dealer.branding;
    const { label, errors } = findMissingItems(value, appraisal, branding);
    const isValid = !errors.length;
    return { errors, label, isValid, containerClass: isValid ? '' : 'missing-items' };
  }
}
