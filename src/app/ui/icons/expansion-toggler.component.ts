import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { flag, or } from '../input-transforms';
import { BrontIconComponent } from './bront-icon.component';

/** The arrow of a part that opens and closes; the placing view keeps the flag. */
@Component({
  selector: 'expansion-toggler',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      isClickable
      [label]="isExpanded() ? 'ui.collapse' : 'ui.expand'"
      [name]="isExpanded() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
      [fontSizePx]="fontSizePx()"
      [color]="color()"
      (onClick)="toggle()"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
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
