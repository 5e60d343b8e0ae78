/*
 * Builds and guards the form with a rule's title, dates and on/off switch. Edits go through
 * setField, which keeps the end date from falling before a new start and saves the switch of a
 * saved rule at once. The rules store ties this form to the rest: it delivers values typed
 * elsewhere, tells when forms were sent or must be rebuilt, and supplies what decides whether the
 * switch is locked. An effect carries those locks over to the controls.
 */
import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { MaBuyingPausedAlertComponent } from '@app/automation/frame/ma-buying-paused-alert.component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { isEqualDeep } from '@app/core/utils/records';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { CustomValidatorKey, CustomValidators } from '@app/ui/forms/base/custom-validators';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { OverlayComponent } from '@app/ui/inputs/overlay.component';
import type { RuleBasicInfoFormValue } from '../model/basic-info-form-value';
import { RuleAudienceTarget, RuleStatus } from '../model/codes';
import { RuleFieldKey } from '../model/field-keys';
import { RulesStore } from '../store/rules.store';
import { RuleArchiveButtonComponent } from './rule-archive-button.component';

type Value = RuleBasicInfoFormValue;

const MAX_TITLE_LENGTH = 255;
const MAX_DESCRIPTION_LENGTH = 1_000;

/** A rule's name, when it applies, and whether it buys. The switch of a saved rule saves itself. */
@Component({
  selector: 'rule-basic-info-form',
  imports: [
    BrontIconComponent,
    DateInputComponent,
    FormControlContainerComponent,
    MaBuyingPausedAlertComponent,
    OverlayComponent,
    RuleArchiveButtonComponent,
    TextAreaComponent,
    TextInputComponent,
    ToggleSwitchComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-basic-info-form.component.html',
  styleUrl: './rule-basic-info-form.component.scss',
  host: { '[class.inline]': 'hasInlineFields()' },
})
export class RuleBasicInfoFormComponent extends BaseFormComponent<Value> {
  readonly showOverlay = input(false, { transform: flag });
  readonly isVersionTwo = input(false, { transform: flag });
  readonly hasInlineFields = input(false, { transform: flag });

  readonly titleEntered = output();

  private readonly rulesStore = inject(RulesStore);
  private readonly user = inject(VexaService).currentUser;

  /**
   * The switch of a saved rule is saved on its own, so flipping it must not make the form look
   * unsaved.
   */
  protected override ignoredPropertiesToDetermineHasChanges: string[] = [RuleFieldKey.ENABLED];
  protected readonly Field = RuleFieldKey;
  protected readonly DATES_REVERSED = CustomValidatorKey.START_DATE_EXCEEDS_END_DATE;

  /**
   * False as long as there is no user or no dealer, which keeps a rule from being switched on.
   */
  protected readonly isBuyingActive = computed(
    () => !!this.user()?.profile.dealer?.is_marketplace_automation_buying_active,
  );
  /** Archived, without vehicles, or with too many models, a rule can't buy. */
  private readonly canBuy = this.rulesStore.selectSignal(
    ({ vehicles, aggregateModels, configurationFormState, selectedRule }) => {
      // Taken from the state of the configuration form, so an unsaved choice of audience already
      // counts. While that form has no state the target is undefined and the model limit isn't
      // applied.
      const target = configurationFormState?.formValue?.audience_target;
      const isAboveLimit =
        aggregateModels.isAboveAllowedLimit && target === RuleAudienceTarget.CONSUMER;
      const isArchived = selectedRule?.status === RuleStatus.INACTIVE;
      return vehicles.length > 0 && !isAboveLimit && !isArchived;
    },
  );
  private readonly isSaving = this.rulesStore.selectSignal((state) => state.isSavingRule);
  /**
   * What is in the form goes before the saved rule. When a rule without vehicles is switched off,
   * this turns false and isSwitchLocked turns true, so it stays off until vehicles are added.
   */
  private readonly isOn = this.rulesStore.selectSignal(
    ({ basicInfoFormState, selectedRule }) =>
      !!(basicInfoFormState?.formValue ?? selectedRule)?.enabled,
  );
  /** Off is always allowed. */
  private readonly isSwitchLocked = computed(
    () =>
      this.disabled() ||
      this.isSaving() ||
      (!this.isOn() && !(this.isBuyingActive() && this.canBuy())),
  );

  constructor() {
    super();
    // Has to run within the constructor, because effect needs an injection context.
    this.subscribeForDisabledStateOfEnabledField();
    this.takeUntilDestroyed(this.rulesStore.formsSent$).subscribe(() => this.noteSent());
    this.takeUntilDestroyed(this.rulesStore.formsRebuildTrigger$).subscribe(() => {
      // The values are put back first, so that the redraw shows the initial ones.
      this.resetFormToInitialValue();
      this.redraw();
    });
  }

  protected override buildForm(value: Partial<Value>): FlatFormGroup<Value> {
    // Version two has no description control at all. Spreading the false adds nothing, so a
    // required but invisible field can't make the form invalid.
    const texts = {
      title: this.field(value.title, Validators.required, Validators.maxLength(MAX_TITLE_LENGTH)),
      ...(!this.isVersionTwo() && {
        description: this.field(
          value.description,
          Validators.required,
          Validators.maxLength(MAX_DESCRIPTION_LENGTH),
        ),
      }),
    };
    // The switch is created with its lock in place, since a rebuilt form would otherwise start
    // unlocked. The date rule belongs to the group because it compares two controls, so its error
    // is found on the group too.
    return new FormGroup(
      {
        enabled: new FormControl({ value: !!value.enabled, disabled: this.isSwitchLocked() }),
        ...texts,
        start_date: this.field(value.start_date),
        end_date: this.field(value.end_date),
      },
      CustomValidators.logicalStartAndEndDates(RuleFieldKey.START_DATE, RuleFieldKey.END_DATE),
    ) as unknown as FlatFormGroup<Value>;
  }

  /** The page and the dialog that creates a rule show the same: either one may speak last. */
  protected override subscribeToFormChanges(): void {
    const typed$ = this.rulesStore.select$((state) => state.basicInfoFormState?.formValue);
    this.takeUntilDestroyed(typed$).subscribe((typed) => {
      // getRawValue includes disabled controls. The plain value would leave out a locked switch
      // and differ each time. An equal value is passed over, so that the form isn't rebuilt for
      // nothing.
      if (typed && !isEqualDeep(typed, this.formGroup?.getRawValue())) this.rebuildForm(typed);
    });
    super.subscribeToFormChanges();
  }

  override setField(key: string, value: unknown, options?: { ignoreAutoSave?: boolean }): void {
    const end = this.formGroup?.getRawValue().end_date;
    // With an end of 2026-06-10, a start of 2026-06-12 isn't before it, so the end moves to
    // 2026-06-12; a start of 2026-06-01 leaves it alone. An emptied start never moves the end, and
    // a missing end is filled with the start. The dates are compared as text, which needs ISO
    // strings of one format.
    const isBeforeEnd = !value || (!!end && end > String(value));
    // The end goes first, so that the form never passes through a state in which the start exceeds
    // the end.
    if (key === RuleFieldKey.START_DATE && !isBeforeEnd)
      super.setField(RuleFieldKey.END_DATE, value);
    super.setField(key, value);
    const savesItself = key === RuleFieldKey.ENABLED && !options?.ignoreAutoSave;
    // A new rule has nothing to update yet, so its switch just stays in the form.
    if (savesItself && !this.rulesStore.getState().isNewRule) void this.saveRuleEnabled(!!value);
  }

  /**
   * The switch has already moved when this starts. After the attempt it is set to what the store
   * holds, whatever was asked for. A rejected update is caught here, because setField doesn't wait
   * for this promise.
   */
  async saveRuleEnabled(enabled: boolean): Promise<void> {
    const id = this.rulesStore.getState().selectedRule?.id;
    if (id) await this.rulesStore.updateRule({ id, enabled }).catch(() => null);
    // Refused or failed, the rule is as it was: so is its switch.
    const isOn = !!this.rulesStore.getState().selectedRule?.enabled;
    // Without ignoreAutoSave this call would start another save, and that one the next.
    this.setField(RuleFieldKey.ENABLED, isOn, { ignoreAutoSave: true });
  }

  subscribeForDisabledStateOfEnabledField(): void {
    effect(() => {
      // The signals are read here, inside the tracked part, so a change of any lock runs the
      // effect again.
      const locks: [keyof Value, boolean][] = [
        ['enabled', this.isSwitchLocked()],
        ['title', this.disabled()],
        ['description', this.disabled()],
        ['start_date', this.disabled()],
        ['end_date', this.disabled()],
      ];
      // Applying the locks is untracked: signals read while controls change must not become
      // triggers of this effect.
      untracked(() => this.duringCheck(() => locks.forEach((lock) => this.applyLock(...lock))));
    });
  }

  private applyLock(key: keyof Value, isLocked: boolean): void {
    // In version two there is no description control, so its lock is skipped. A control that is
    // already in the wanted state is left alone.
    const control = this.formGroup?.get(key);
    if (control && control.disabled !== isLocked) this.setControlDisabled(key, isLocked);
  }

  protected logStates(): void {
    this.log('form', this.formState);
    this.rulesStore.logState('RULES STATE');
  }
}
