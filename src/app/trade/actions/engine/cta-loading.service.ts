/*
 * Holds the progress of running actions for the open appraisal, and sets aside that of appraisals
 * which were left while something still ran. Starting, succeeding and failing all go through
 * patch() and setState(), which also files a copy under the open appraisal's id. When another
 * appraisal opens, its filed state or a blank one replaces the current state. An action that
 * finishes for an appraisal no longer open is ended in the filed copy alone, so the view on screen
 * isn't touched.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { UserScope } from '@app/core/state/user-scope';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { CtaActionValue } from './cta-action-value';
import { getOfferSuccessTexts, loadingTexts, successTexts } from './cta-progress-texts';
import { CtaType } from './cta-type';

export interface CtaTexts {
  text: Translatable | null;
  description: Translatable | null;
}

/** The icon of the progress view. */
export const CtaLoadingIcon = {
  Syncing: 'sync',
  Success: 'check_circle',
  Error: 'error',
} as const;
export type CtaLoadingIcon = (typeof CtaLoadingIcon)[keyof typeof CtaLoadingIcon];

export interface CtaLoadingState {
  anyAreLoading: boolean;
  /**
   * An ended action stays as a key with false, so count the true values and not the keys.
   */
  items: Partial<Record<CtaActionValue, boolean>>;
  currentText: CtaTexts;
  showSuccess: boolean;
  showError: boolean;
  icon: CtaLoadingIcon | null;
}

/**
 * One object shared by many states, so it must not be changed in place.
 */
const NO_TEXTS: CtaTexts = { text: null, description: null };

const createState = (): CtaLoadingState => ({
  anyAreLoading: false,
  items: {},
  currentText: NO_TEXTS,
  showSuccess: false,
  showError: false,
  icon: null,
});

/**
 * Which actions run for the open appraisal, and what the progress view says about the last of them.
 * What runs for one that was left is kept until the user comes back.
 */
@Injectable({ providedIn: 'root' })
export class CtaLoadingService extends BaseStore<CtaLoadingState> {
  readonly anyAreLoading = this.selectSignal(({ anyAreLoading }) => anyAreLoading);

  /** By the appraisal that they are about. */
  private readonly running = new Map<number, CtaLoadingState>();
  /**
   * 0 stands for no open appraisal, and keep() files nothing under it.
   */
  private openId = 0;

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => {
      // The map lies outside the store's state, so it has to be emptied separately, or the next
      // user could find the last one's runs.
      this.running.clear();
      this.resetForNewUser();
    });
    inject(AppraisalStore)
      .select$(({ appraisal }) => appraisal?.id ?? 0)
      .subscribe((id) => {
        // Set before the state changes, so that whoever reacts to the new state by calling
        // setState() files it under the new id.
        this.openId = id;
        // Goes past the override below, as a state just taken from the map needs no filing. Both
        // sources hold every field, so nothing of the appraisal before shines through.
        super.setState(this.running.get(id) ?? createState());
      });
  }

  protected override fieldsThatFollow(state: CtaLoadingState): Partial<CtaLoadingState> {
    return following(state);
  }

  override setState(partial: Partial<CtaLoadingState>): CtaLoadingState | undefined {
    // Checked first, so an unknown key throws before the state or the map has changed.
    if (partial.items) assertKnown(partial.items);
    const next = super.setState(partial);
    this.keep(this.openId, { ...this.state });
    return next;
  }

  /** Starts an action, or ends it: with its success texts, or without any. */
  patchLoadingByType(
    type: CtaType,
    isLoading: boolean,
    success: boolean | null = null,
    params: TranslatableParams = {},
  ): void {
    // A start ignores the success argument. With isLoading false, true shows the success texts,
    // while null and false both end the action and clear the texts.
    if (isLoading) this.setLoading(type, this.getLoadingTextByCtaType(type, params));
    else if (success) this.setSuccess(type, this.getSuccessMessagesByCtaType(type, params));
    else this.patch(type, false, NO_TEXTS);
  }

  /** Ends an action without a word, also that of an appraisal which was left meanwhile. */
  end(type: CtaType, appraisalId: number): void {
    if (appraisalId === this.openId) {
      // An action that has already ended may be showing its outcome. Ending it again would wipe
      // that text, hence the check.
      if (this.typeIsLoading(type)) this.patchLoadingByType(type, false);
      return;
    }
    const left = this.running.get(appraisalId);
    if (!left) return;
    // The store doesn't see this copy, so the derived fields are worked out by hand. With A and B
    // running, ending A leaves the entry in place; ending B then turns anyAreLoading false and
    // keep() deletes it.
    const next = { ...left, items: { ...left.items, [type.value]: false } };
    this.keep(appraisalId, { ...next, ...following(next) });
  }

  setLoading(type: CtaType, currentText: CtaTexts): void {
    this.patch(type, true, currentText);
  }

  setSuccess(type: CtaType, currentText: CtaTexts): void {
    this.patch(type, false, currentText, { showSuccess: true });
  }

  setError(type: CtaType, currentText: CtaTexts): void {
    this.patch(type, false, currentText, { showError: true });
  }

  typeIsLoading({ value }: CtaType): boolean {
    return !!this.state.items[value];
  }

  getLoadingTextByCtaType({ value }: CtaType, params: TranslatableParams = {}): CtaTexts {
    return loadingTexts(value, params);
  }

  getSuccessMessagesByCtaType({ value }: CtaType, params: TranslatableParams = {}): CtaTexts {
    return successTexts(value, params);
  }

  getSuccessTranslationsForGetOffer(
    status: number | null | undefined,
    offerTitle: string | Translatable,
    amount: number | null,
  ): CtaTexts {
    return getOfferSuccessTexts(status, offerTitle, amount);
  }

  /** What has ended is shown until its page is left. */
  private keep(appraisalId: number, state: CtaLoadingState): void {
    if (appraisalId && state.anyAreLoading) this.running.set(appraisalId, state);
    else this.running.delete(appraisalId);
  }

  private patch(
    { value }: CtaType,
    isLoading: boolean,
    currentText: CtaTexts,
    outcome: Partial<CtaLoadingState> = {},
  ): void {
    const items = { ...this.state.items, [value]: isLoading };
    // Both flags are cleared before the outcome is spread over them, so a new start removes an old
    // error and the two are not shown together. The order of the spread matters.
    this.setState({ items, currentText, showSuccess: false, showError: false, ...outcome });
  }
}

/**
 * An error outranks running actions, and these outrank success. With A just succeeded and B still
 * running the icon is 'sync'; had A failed, it would be 'error' although B runs on.
 */
function following({ items, showError, showSuccess }: CtaLoadingState): Partial<CtaLoadingState> {
  const anyAreLoading = Object.values(items).some(Boolean);
  const atRest = showSuccess ? CtaLoadingIcon.Success : null;
  const unlessFailed = anyAreLoading ? CtaLoadingIcon.Syncing : atRest;
  return { anyAreLoading, icon: showError ? CtaLoadingIcon.Error : unlessFailed };
}

/**
 * Checks every key, also one set to false, since actions are looked up here by plain string
 * values.
 */
function assertKnown(items: CtaLoadingState['items']): void {
  const known: readonly string[] = CtaType.allValues;
  const unknown = Object.keys(items).filter((key) => !known.includes(key));
  if (!unknown.length) return;
  throw new Error(
    `Attempted to set invalid key(s) in CtaLoadingService: ${unknown.join(', ')}.  Check that CTA is included in CtaType.ALL array.`,
  );
}
