/*
 * A form with a single field on top of the shared `BaseFormComponent`. `buildForm` supplies the
 * control and its rules, and typing writes to it through `setField`. Enter and the update button
 * both run the inherited `handleSubmit`, Escape and the cancel button the inherited
 * `handleCancel`. This class makes no request itself.
 */
import { Component } from '@angular/core';
import { Validators } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { MAX_GROUP_NAME_LENGTH } from '../model/group';

export interface GroupFormValue {
  /**
   * Null stands for no name, which the required rule below refuses.
   */
  name: string | null;
}

/** Renames a group in place: Enter takes the name, Escape leaves the old one. */
@Component({
  selector: 'ab-group-form',
  imports: [FormControlContainerComponent, PillButtonComponent, TextInputComponent, TranslatePipe],
  template: `
    @if (formGroup; as form) {
      <span class="label">{{ 'common.groupName' | translate }}</span>
      <form-control-container [control]="form.controls.name" [touchRequiredToShowErrors]="false">
        <text-input
          placeholder="common.groupName"
          [value]="form.controls.name.value"
          [hasError]="form.controls.name.invalid"
          [disabled]="disabled()"
          [maxLength]="MAX_LENGTH"
          (onKeyup)="setField('name', $event)"
          (onEnterKeyup)="handleSubmit()"
          (onEscapeKeyup)="handleCancel()"
        />
      </form-control-container>
      <div class="buttons">
        <pill-button
          isBoxy
          height="24px"
          flavorKey="lightBlueBg"
          label="common.update"
          [disabled]="form.invalid"
          (onClick)="handleSubmit()"
        />
        <pill-button
          isBoxy
          height="24px"
          flavorKey="lightBlueBorderBlackText"
          label="common.cancel"
          (onClick)="handleCancel()"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 320px;
    }

    .label {
      display: block;
      margin-bottom: var(--space-1);
      color: var(--color-dark-grey);
      font-size: 11px;
    }

    .buttons {
      display: flex;
      gap: var(--space-2);
      margin-top: var(--space-2);
    }
  `,
})
export class AbGroupFormComponent extends BaseFormComponent<GroupFormValue> {
  /**
   * Serves twice: the template hands it to the input as a limit, and the validator also covers a
   * name that was put into the control without typing.
   */
  protected readonly MAX_LENGTH = MAX_GROUP_NAME_LENGTH;

  /**
   * Reads `MAX_LENGTH`, a field of this subclass that is set only after the base constructor has
   * finished. The base class therefore must not call this method from its constructor, or the
   * limit would be undefined.
   */
  protected override buildForm(value: Partial<GroupFormValue>): FlatFormGroup<GroupFormValue> {
    // Both rules are needed: `maxLength` lets an empty name pass, and `required` has no upper
    // bound. A name of exactly `MAX_LENGTH` characters is valid, one more makes the form invalid.
    return this.fb.group({
      name: this.field(value.name, Validators.required, Validators.maxLength(this.MAX_LENGTH)),
    });
  }
}
