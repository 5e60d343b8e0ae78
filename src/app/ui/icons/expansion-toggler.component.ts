import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { flag, or } from '../input-transforms';
import { BrontIconComponent } from './bront-icon.component';

/**
 * The arrow of a part that opens and closes; the placing view keeps the flag. The title beside it does
 * the same, and is the one that the keyboard reaches.
 */
@Component({
  selector: 'expansion-toggler',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      class="arrow"
      [name]="isExpanded() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
      [fontSizePx]="fontSizePx()"
      [color]="color()"
      (click)="toggle()"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
    }

    .arrow {
      position: relative;
      cursor: pointer;

      &::before {
        position: absolute;
        inset: min(0px, 50% - 20px);
        content: '';
      }
    }
  `,
})
export class ExpansionTogglerComponent {
  readonly isExpanded = input(false, { transform: flag });
  readonly color = input(BrontideColor.Black, { transform: or<string>(BrontideColor.Black) });
  readonly disabled = input(false, { transform: flag });
  readonly fontSizePx = input(18, { transform: or(18) });

  readonly onToggle = output();

  protected toggle(): void {
    if (!this.disabled()) this.onToggle.emit();
  }
}
