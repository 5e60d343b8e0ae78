/*
 * Collects the confirmations, stock number, prices and comments for a push, and also serves as the
 * disabled view of one already sent. The condition type decides which of the two condition boxes
 * has to be ticked. When it changes under an open form, the effect rebuilds the controls from the
 * current values, so nothing entered is lost. buildForm notes the type it built for, and the
 * effect compares against that to avoid needless rebuilds.
 */
import { Component, computed, effect, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { ValidationPatterns } from '@app/core/common/patterns';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { ActionFormConfirmSectionHeaderComponent } from '@app/ui/forms/action-blocks/action-form-confirm-section-header.component';
import { InventoryCheckboxFormControlComponent } from '@app/ui/forms/action-blocks/inventory-checkbox-form-control.component';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { ConditionType } from '@app/vehicle/record/model/codes';
import type { SendToInventoryFormValue } from './push-event';

/**
 * These validators let an empty field pass, so a price may be left out. Of the numbers, 0 fails
 * and 9,999,999 is the highest that passes; maxLength only matters while the value is text.
 */
const PRICE = [Validators.maxLength(7), Validators.min(1), Validators.max(9_999_999)];

/** What the dealer confirms and adds before a vehicle goes into the inventory feed. */
@Component({
  selector: 'send-to-inventory-form',
  imports: [
    ActionFormConfirmSectionHeaderComponent,
    AmountInputComponent,
    ConfirmCancelButtonsComponent,
    FormControlContainerComponent,
    FormErrorComponent,
    InventoryCheckboxFormControlComponent,
    ReactiveFormsModule,
    TextInputComponent,
    TranslationComponent,
  ],
  templateUrl: './send-to-inventory-form.component.html',
  styleUrl: './send-to-inventory-form.component.scss',
})
export class SendToInventoryFormComponent extends BaseFormComponent<SendToInventoryFormValue> {
  readonly type = input.required<keyof typeof ConditionType>();
  readonly appraisal = input<Appraisal | null>();
  readonly adjustmentTotals = input<DisclosuresTotals | null>();
  readonly trim = input<string | null>();
  readonly odometerDisplay = input<string | null>();

  /**
   * An empty trim falls back to the style as well. The read-only view passes no trim and so relies
   * on this.
   */
  protected readonly shownTrim = computed(() => this.trim() || this.appraisal()?.style);
  /**
   * Every type other than DETAIL asks for the estimate. buildForm splits the same way, and the two
   * must agree, or the box looked at here wouldn't be the required one.
   */
  protected readonly condition = computed(() =>
    this.type() === 'DETAIL'
      ? { control: 'conditionDisclosureConfirmed', label: 'conditionDisclosures:' }
      : { control: 'conditionEstimateConfirmed', label: 'conditionsEstimate:' },
  );
  /**
   * The literal types keep each key acceptable to controlOf, which takes only names of form
   * fields.
   */
  protected readonly prices = [
    { key: 'purchasePrice', placeholder: 'sendToInventory.enterPurchasePrice' },
    { key: 'askingPrice', placeholder: 'askingPrice' },
  ] as const;

  /**
   * The type that the present controls were built for, null before the first build. It is a plain
   * field, so writing it in buildForm doesn't wake the effect.
   */
  private builtType: keyof typeof ConditionType | null = null;

  constructor() {
    super();
    // The condition mode can change beside the open form, and with it what has to be confirmed.
    effect(() => {
      if (this.type() === this.builtType) return;
      // Building reads further inputs, such as the appraisal. Untracked, they don't become
      // triggers of this effect, which should follow the type alone.
      untracked(() => this.duringCheck(() => this.rebuildForm(this.formValue)));
    });
  }

  protected get isConfirmed(): boolean {
    const { trimConfirmed, odometerConfirmed, ...others } = this.formValue;
    // The cast only satisfies the compiler; at run time the name may be that of either condition
    // box. For DETAIL a ticked estimate doesn't count, only the disclosure does.
    const condition = others[this.condition().control as 'conditionEstimateConfirmed'];
    return !!trimConfirmed && !!odometerConfirmed && !!condition;
  }

  protected override buildForm(
    value: Partial<SendToInventoryFormValue>,
  ): FlatFormGroup<SendToInventoryFormValue> {
    this.builtType = this.type();
    const isDetail = this.builtType === 'DETAIL';
    // A value that is already there wins; otherwise a required box starts at false and the other
    // at null. If the estimate was ticked and the type then becomes DETAIL, it stays true without
    // a validator, while the disclosure starts at false and must be ticked.
    const box = (isTicked: boolean | null | undefined, isRequired = true) =>
      this.field(
        isTicked ?? (isRequired ? false : null),
        ...(isRequired ? [Validators.requiredTrue] : []),
      );
    // Purchase price and comments come from the appraisal only when the given value lacks the key.
    // A price the user has cleared is present as null and stays empty through a rebuild, where a
    // plain null check would fill the appraisal's price in again.
    return this.fb.group({
      trimConfirmed: box(value.trimConfirmed),
      odometerConfirmed: box(value.odometerConfirmed),
      conditionEstimateConfirmed: box(value.conditionEstimateConfirmed, !isDetail),
      conditionDisclosureConfirmed: box(value.conditionDisclosureConfirmed, isDetail),
      stockNumber: this.field(
        value.stockNumber,
        Validators.required,
        Validators.maxLength(20),
        Validators.pattern(ValidationPatterns.LetterDigitDashOrUnderscoreFromOneToTwentyTimes),
      ),
      purchasePrice: this.field(
        'purchasePrice' in value ? value.purchasePrice : this.appraisal()?.purchase_price,
        ...PRICE,
      ),
      askingPrice: this.field(value.askingPrice, ...PRICE),
      comments: this.field(
        'comments' in value ? value.comments : this.appraisal()?.comments,
        Validators.maxLength(1000),
        Validators.pattern(ValidationPatterns.AnyCharacterExceptPipeRepeating),
      ),
    }) as FlatFormGroup<SendToInventoryFormValue>;
  }

  /**
   * Null until the form group has been built.
   */
  protected controlOf(key: keyof SendToInventoryFormValue): FormControl | null {
    return this.formGroup?.controls[key] ?? null;
  }

  /**
   * The raw value includes disabled controls, which the group's ordinary value can leave out. It
   * exists only once the group is built, so isConfirmed depends on that too.
   */
  private get formValue(): SendToInventoryFormValue {
    return this.formGroup?.getRawValue() as SendToInventoryFormValue;
  }
}
