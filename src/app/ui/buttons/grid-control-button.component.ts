/*
 * Wraps a clickable icon in a circle whose colours show the state, and passes the icon's click on
 * to the parent. The state lives in the inputs alone: a click emits but toggles nothing, so the
 * parent has to change isActive or isHighlighted itself. When both are set, the highlighted look
 * wins, because its rule comes later in the stylesheet with the same weight. The badge appears for
 * counts above zero.
 */
import { Component, input, output } from '@angular/core';
import { NotificationBadgeComponent } from '../display/notification-badge.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/** A round icon button of a list's control bar, with an optional count. */
@Component({
  selector: 'grid-control-button',
  imports: [BrontIconComponent, NotificationBadgeComponent],
  template: `
    <span
      class="circle"
      [class.no-margin]="noMargin()"
      [class.active]="isActive()"
      [class.highlighted]="isHighlighted()"
      [style.color]="isActive() || isHighlighted() ? null : inactiveColor()"
    >
      <bront-icon
        isClickable
        disabledColor="currentcolor"
        [name]="iconName()"
        [label]="label()"
        [fontSizePx]="fontSize()"
        [disabled]="disabled()"
        [attr.data-qa]="'grid-control-button-' + iconName()"
        (onClick)="onClick.emit()"
      />
      @if ((notificationCount() ?? 0) > 0) {
        <notification-badge
          class="badge"
          [value]="notificationCount()"
          [styleOverrides]="{ 'background-color': 'var(--color-blue)' }"
        />
      }
    </span>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .circle {
      --icon-ring: 8px;

      position: relative;
      display: grid;
      place-content: center;
      width: 36px;
      height: 36px;
      margin: 0 var(--space-1);
      border-radius: 50%;
      color: var(--color-black);

      &:hover {
        background: var(--color-athens-gray);
      }
    }

    @media (pointer: coarse) {
      .circle {
        width: 40px;
        height: 40px;
      }
    }

    .no-margin {
      margin: 0;
    }

    .active {
      color: var(--color-blue);
    }

    .highlighted,
    .highlighted:hover {
      background: var(--color-blue);
      color: var(--color-white);
    }

    .badge {
      position: absolute;
      top: -4px;
      right: -4px;
    }
  `,
})
export class GridControlButtonComponent {
  readonly iconName = input<IconName | '' | null>();
  readonly fontSize = input<number | null>();
  readonly noMargin = input(false, { transform: flag });
  /**
   * Applied as an inline style, which would beat the classes. The template therefore sets it to
   * null while the button is active or highlighted, so that the colour of the class can show.
   */
  readonly inactiveColor = input<string | null>();
  readonly isActive = input(false, { transform: flag });
  readonly isHighlighted = input(false, { transform: flag });
  /**
   * Handed on to the icon. The circle keeps its look, and this class makes no check of its own
   * before it emits.
   */
  readonly disabled = input(false, { transform: flag });
  /**
   * Null, undefined and 0 leave the badge out; 3 shows it with a 3.
   */
  readonly notificationCount = input<number | null>();
  /** What a screen reader says. */
  readonly label = input<UiText>();

  readonly onClick = output();
}
