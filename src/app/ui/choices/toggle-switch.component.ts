/*
 * Shows a switch whose position is kept locally and starts from the caller's value. A click flips
 * that position and then reports it, so the switch need not wait for the caller to answer.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** An on/off switch. It moves at once; the caller stores the new position. */
@Component({
  selector: 'toggle-switch',
  imports: [TranslatePipe],
  template: `
    <div class="toggle-switch">
      <button
        type="button"
        role="switch"
        class="bar"
        [class.warning-active]="warningActive()"
        [class.checked]="isOn()"
        [class.disabled]="disabled()"
        [attr.aria-checked]="isOn()"
        [attr.aria-disabled]="disabled() || null"
        [attr.aria-label]="(ariaLabel() | translate) || null"
        (click)="move()"
      >
        <span class="thumb"></span>
      </button>
    </div>
  `,
  styleUrl: './toggle-switch.component.scss',
  host: { '[attr.aria-label]': 'null' },
})
export class ToggleSwitchComponent {
  readonly value = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly warningActive = input(false, { transform: flag });
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<boolean>();

  /**
   * Follows value only when that changes. After a click from false to true, passing false once
   * more does not move the switch back, because the input has been false all along.
   */
  protected readonly isOn = linkedSignal(() => this.value());

  protected move(): void {
    // The button is marked only by aria-disabled and still fires clicks, so they are stopped here.
    if (this.disabled()) return;
    this.isOn.update((isOn) => !isOn);
    this.onChange.emit(this.isOn());
  }
}
