/*
 * Asks for three ticks, on trim, odometer and condition, before the user can confirm. The base
 * class builds the form through buildForm, publishes its state and handles submit and cancel; this
 * class adds the boxes and what is shown beside them. Each box requires true, so the group becomes
 * valid once all three are ticked, and that releases the confirm button. The base emits the value
 * on onSubmit.
 */
import { Component, computed, input } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { BaseFormComponent, FlatFormGroup } from '../base/base-form.component';
import { ActionFormConfirmSectionHeaderComponent } from './action-form-confirm-section-header.component';
import { InventoryCheckboxFormControlComponent } from './inventory-checkbox-form-control.component';

/**
 * These names tie three places together: the controls in buildForm, the formControlName of each
 * row and the submitted value. A row whose name matches no control disappears without an error.
 */
export interface ActionConfirmation {
  trimConfirmed: boolean;
  odometerConfirmed: boolean;
  conditionConfirmed: boolean;
}

/** The step before a vehicle is sent somewhere: the user confirms what will be sent. */
@Component({
  selector: 'simple-action-confirmation-form',
  imports: [
    ActionFormConfirmSectionHeaderComponent,
    ConfirmCancelButtonsComponent,
    InventoryCheckboxFormControlComponent,
    ReactiveFormsModule,
  ],
  template: `
    @if (formGroup; as form) {
      <form [formGroup]="form">
        <action-form-confirm-section-header />
        <inventory-checkbox-form-control
          formControlName="trimConfirmed"
          label="trim:"
          uppercaseDescription
          [description]="shownTrim()"
          [submitAttempted]="submitAttempted"
        />
        <inventory-checkbox-form-control
          formControlName="odometerConfirmed"
          label="odometer:"
          [description]="odometerDisplay()"
          [submitAttempted]="submitAttempted"
        />
        <inventory-checkbox-form-control
          formControlName="conditionConfirmed"
          label="conditionDisclosures:"
          [adjustmentTotals]="adjustmentTotals()"
          [submitAttempted]="submitAttempted"
        />
        <ng-content />
        @if (hasButtons()) {
          <confirm-cancel-buttons
            isBoxy
            [confirmLabel]="confirmLabel()"
            [hasCancelButton]="hasCancelButton()"
            [disabled]="!form.valid || disabled() || confirmDisabled()"
            (onConfirm)="handleSubmit()"
            (onCancel)="handleCancel()"
          />
        }
      </form>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    /* Where its place is higher, the buttons stand at the end, as those of the next steps. */
    form {
      display: flex;
      flex-direction: column;
      min-height: 100%;
    }

    confirm-cancel-buttons {
      margin-top: auto;
      padding-top: 16px;
    }
  `,
})
export class SimpleActionConfirmationFormComponent extends BaseFormComponent<ActionConfirmation> {
  readonly appraisal = input<Appraisal | null>();
  readonly trim = input<string | null>();
  readonly odometerDisplay = input<string | null>();
  readonly adjustmentTotals = input<DisclosuresTotals | null>();
  readonly confirmLabel = input<UiText>();
  /**
   * Blocks the button alone, for a reason outside the form; the boxes can still be ticked.
   * `disabled` locks the boxes as well, when they are built.
   */
  readonly confirmDisabled = input(false, { transform: flag });
  /**
   * Without the buttons nothing in this template submits, so the parent has to call handleSubmit()
   * itself.
   */
  readonly hasButtons = input(true, { transform: flagOr(true) });
  /**
   * Read while the controls are built, so a later change ticks nothing by itself.
   */
  readonly allCheckedOnInit = input(false, { transform: flag });

  /**
   * With `||` an empty trim falls back too: trim '' and style 'Sport' show 'Sport'.
   */
  protected readonly shownTrim = computed(() => this.trim() || this.appraisal()?.style);

  /**
   * The record's value is left aside: the boxes start from allCheckedOnInit(). The base calls this
   * again for a new record, and keeps the ticks the user has changed since.
   */
  protected override buildForm(): FlatFormGroup<ActionConfirmation> {
    // A function, because each field needs a control of its own; one shared control would tick all
    // three at once. nonNullable makes a reset without a value return to the starting tick instead
    // of null.
    const box = () =>
      this.fb.nonNullable.control(
        { value: this.allCheckedOnInit(), disabled: this.disabled() },
        Validators.requiredTrue,
      );
    return this.fb.group({
      trimConfirmed: box(),
      odometerConfirmed: box(),
      conditionConfirmed: box(),
    });
  }
}
