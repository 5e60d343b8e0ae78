/*
 * Draws the button that starts a new rule in one of two shapes: a bare icon when the parent allows
 * it and the window counts as mobile, otherwise a full pill button. Both shapes share the label,
 * the disabled state and the inherited click handler, so a parent listens to one onClick whichever
 * is drawn. The width, the left icon and the loading state reach only the pill.
 */
import { Component, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

const LABEL = 'rulesList.buttons.addRule';

@Component({
  selector: 'create-rule-button',
  imports: [BrontIconComponent, PillButtonComponent],
  template: `
    @if (showAsIconOnMobile() && isMobile()) {
      <bront-icon
        name="add"
        isClickable
        [label]="label()"
        [disabled]="disabled()"
        [fontSizePx]="24"
        [color]="BrontideColor.Black"
        (onClick)="handleClick()"
      />
    } @else {
      <pill-button
        isBoxy
        flavorKey="lightBlueBg"
        [label]="label()"
        [iconLeftName]="iconLeftName()"
        [iconFontSizePx]="20"
        [iconColor]="BrontideColor.White"
        [width]="width() ?? '123px'"
        [disabled]="disabled()"
        [isLoading]="isLoading()"
        (onClick)="handleClick()"
      />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class CreateRuleButtonComponent extends PillButtonComponent {
  /**
   * The rules page sets this as a bare attribute, which arrives as text; the transform makes a
   * boolean of it.
   */
  readonly showAsIconOnMobile = input(false, { transform: flag });
  /**
   * The label is given twice because Angular doesn't run a transform on an input's initial value,
   * only on what a parent binds.
   */
  override readonly label = input(LABEL, { transform: or<UiText>(LABEL) });
  override readonly iconLeftName = input<IconName | '' | null | undefined>('add');

  /**
   * A template sees only members of its class, so the imported constant is repeated as one.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly isMobile = inject(WindowService).isMobile;
}
