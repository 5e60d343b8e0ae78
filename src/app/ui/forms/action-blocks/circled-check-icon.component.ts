/*
 * Draws a check in a circle, green when valid and grey otherwise; whoever holds it decides what
 * valid means.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** Turns green once a section is complete. */
@Component({
  selector: 'circled-check-icon',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      name="check_circle"
      [fontSizePx]="24"
      [color]="isValid() ? BrontideColor.Green : BrontideColor.GrayChateau"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class CircledCheckIconComponent {
  readonly isValid = input(false, { transform: flag });

  /**
   * A template sees only the members of its class, so the imported colours need this field to be
   * used there.
   */
  protected readonly BrontideColor = BrontideColor;
}
