/*
 * Puts a number field with a unit into a switchable row and ties it to a form control. The class
 * extends the switchable row for its inputs and output, and also renders one in its template,
 * forwarding them. Value and disabled state are read from the control, while changes are only
 * emitted: the parent has to write them to the control. When the limit is off, the number stays
 * visible but read-only.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { followControl } from '@app/ui/forms/base/control-state';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { Countries } from '@app/ui/countries';
import { flag } from '@app/ui/input-transforms';
import { OdometerInputComponent } from '@app/ui/inputs/odometer-input.component';
import type { UiText } from '@app/ui/ui-text';
import { RuleSwitchableRowComponent } from './rule-switchable-row.component';

/** A limit in miles, kilometres or days that can be switched on and off. */
@Component({
  selector: 'rule-mileage-row',
  imports: [FormControlContainerComponent, OdometerInputComponent, RuleSwitchableRowComponent],
  template: `
    <rule-switchable-row
      [label]="label()"
      [description]="description()"
      [isEnabled]="isEnabled()"
      [disabled]="state().isDisabled"
      [stackedRightSide]="stackedRightSide()"
      [boldLabel]="boldLabel()"
      (isEnabledChanged)="isEnabledChanged.emit($event)"
    >
      <ng-container ngProjectAs="[nextToDescriptionContent]"><ng-content /></ng-container>
      <form-control-container
        inputContent
        [control]="control()"
        [touchRequiredToShowErrors]="false"
        [crossFieldErrors]="crossFieldErrors()"
        [crossFieldErrorKeys]="crossFieldErrorKeys()"
      >
        <odometer-input
          placeholder="0"
          [aria-label]="label()"
          [inputStyle]="{ width: 'max(100px, 7.5em)' }"
          [country]="country"
          [unitLabelOverride]="unitLabelOverride() || kilometers"
          [floatingPlaceholder]="floatingPlaceholder()"
          [value]="value()"
          [isReadOnly]="!isEnabled() || state().isDisabled"
          [hasError]="odometerFieldHasError()"
          (onChange)="valueChanged.emit($event)"
        />
      </form-control-container>
    </rule-switchable-row>
  `,
  styles: `
    form-control-container {
      align-items: var(--field-side);
    }

    /* Stays as it is when an error below needs more room. */
    odometer-input {
      width: fit-content;
    }
  `,
})
export class RuleMileageRowComponent extends RuleSwitchableRowComponent {
  /**
   * Its errors show at once, without the field having been touched, since the container is told
   * not to wait for that.
   */
  readonly control = input.required<AbstractControl>();
  /**
   * Wins over the kilometres, so a row that counts days shows its own unit in Canada too.
   */
  readonly unitLabelOverride = input<UiText>(null);
  readonly odometerFieldHasError = input(false, { transform: flag });
  /** Errors that concern other fields as well; the keys say which of them to tell of here. */
  readonly crossFieldErrors = input<ValidationErrors | null>(null);
  /**
   * With the default empty list no key is named, so passing crossFieldErrors alone is not enough.
   */
  readonly crossFieldErrorKeys = input<readonly string[]>([]);

  /**
   * Emits the number only; switching the limit on or off goes through the inherited
   * isEnabledChanged.
   */
  readonly valueChanged = output<number | null>();

  /**
   * Read once at creation, so a later change of the dealer's country doesn't reach an existing
   * row.
   */
  protected readonly country = inject(VexaService).userDealerCountry;
  /** The field names no other unit than miles by itself. */
  protected readonly kilometers = this.country === Countries.Canada ? 'kmAbbr' : null;
  /**
   * Passed as a function because a required input can't be read yet while fields are initialised.
   */
  protected readonly state = followControl(() => this.control());
  /**
   * Control values are untyped here, so they are brought to a number or null for the input.
   */
  protected readonly value = computed(() => toNumberOrNull(this.state().value));
}
