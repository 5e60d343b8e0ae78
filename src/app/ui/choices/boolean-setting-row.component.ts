/*
 * Fills the shared settings row with an on/off switch on the right and, where asked for, a text
 * button on the left. Inputs flow down to the row, the switch and the button; their events go
 * straight back up through the two outputs. The component stores no value, so the parent has to
 * feed a reported change back through value.
 */
import { Component, computed, input, output } from '@angular/core';
import { TextButtonComponent } from '../buttons/text-button.component';
import { flag, flagOr } from '../input-transforms';
import type { UiText } from '../ui-text';
import { AdminSettingRowContainerComponent } from './admin-setting-row-container.component';
import { ToggleSwitchComponent } from './toggle-switch.component';

/** What a settings page allows for one of its controls. */
export interface ControlState {
  /**
   * For the text button a missing value counts as hidden, because the template asks for a truthy
   * one.
   */
  visible?: boolean;
  disabled?: boolean;
}

/** A settings row with an on/off switch. */
@Component({
  selector: 'boolean-setting-row',
  imports: [AdminSettingRowContainerComponent, TextButtonComponent, ToggleSwitchComponent],
  template: `
    <admin-setting-row-container
      [controlId]="controlId()"
      [label]="label()"
      [description]="description()"
      [isAccented]="isAccented()"
      [isRed]="isRed()"
    >
      <ng-content besideTitleContent select="[besideTitleContent]" />
      @if (buttonText() && buttonState()?.visible) {
        <text-button
          leftContent
          data-qa="boolean-setting-row-text-button"
          height="unset"
          [label]="buttonText()"
          [disabled]="isButtonDisabled()"
          (onClick)="textButtonClicked.emit()"
        />
      }
      @if (controlVisible()) {
        <toggle-switch
          rightContent
          data-qa="boolean-setting-row-toggle-switch"
          [aria-label]="label()"
          [value]="value()"
          [disabled]="disabled()"
          (onChange)="onChange.emit($event)"
        />
      }
    </admin-setting-row-container>
  `,
  styles: ':host { display: block; }',
})
export class BooleanSettingRowComponent {
  readonly controlId = input<string | number | null>();
  readonly label = input<UiText>();
  readonly description = input<UiText>();
  readonly isAccented = input(false, { transform: flag });
  readonly isRed = input(false, { transform: flag });
  readonly value = input(false, { transform: flag });
  /**
   * Blocks the switch only. The text button goes by isButtonDisabled.
   */
  readonly disabled = input(false, { transform: flag });
  readonly controlVisible = input(true, { transform: flagOr(true) });
  readonly buttonText = input<UiText>(null);
  readonly buttonState = input<ControlState | null>();
  readonly controlState = input<ControlState | null>();

  readonly onChange = output<boolean>();
  readonly textButtonClicked = output();

  /**
   * Either state is enough to block the button: a controlState of { disabled: true } with a
   * buttonState of { visible: true } shows a disabled button. Missing states count as enabled.
   */
  protected readonly isButtonDisabled = computed(
    () => !!this.controlState()?.disabled || !!this.buttonState()?.disabled,
  );
}
