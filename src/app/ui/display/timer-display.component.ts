/*
 * Shows a ready-made text with an icon and an optional label above it. Nothing is counted here:
 * the holder passes a new mainText when the time changes, and picks the classes that go with it.
 */
import { Component, computed, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';
import { TimerSize } from './timer-size';

/**
 * Icon sizes in pixels.
 */
const ICON_SIZE: Record<TimerSize, number> = { small: 14, medium: 18, large: 24 };

/** A clock beside the time that is left. Its classes tell how urgent it is. */
@Component({
  selector: 'timer-display',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <div [class]="'timer ' + size() + ' ' + classes()">
      <div class="icon"><bront-icon [name]="iconName()" [fontSizePx]="iconSize()" /></div>
      <div class="text">
        @if (label()) {
          <div class="label"><translation [t]="label()" /></div>
        }
        <translation [t]="mainText()" />
      </div>
    </div>
  `,
  styleUrl: './timer-display.component.scss',
})
export class TimerDisplayComponent {
  readonly mainText = input<UiText>();
  readonly label = input<UiText>();
  /**
   * Serves twice, as a class name and as the key into ICON_SIZE: "large" gives the classes "timer
   * large" and an icon of 24 pixels.
   */
  readonly size = input('medium', { transform: or<TimerSize>('medium') });
  /** Class names, separated by blanks. */
  readonly classes = input('', { transform: or('') });
  readonly iconName = input('schedule', { transform: or<IconName>('schedule') });

  /**
   * Follows the size only; no input sets the icon's size on its own.
   */
  protected readonly iconSize = computed(() => ICON_SIZE[this.size()]);
}
