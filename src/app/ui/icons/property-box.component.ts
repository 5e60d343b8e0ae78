/*
 * Shows a label with an optional image and reports presses on it. Enter and Space are turned into
 * a click on the box, so pointer and keyboard both end in press. Space also has its default
 * prevented, or the page would scroll. The button role and the place in the tab order depend on
 * isClickable, and a disabled box leaves the tab order.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/**
 * The value goes onto the box unchanged as a CSS class.
 */
export type PropertyBoxColor = 'gray' | 'green' | 'blue' | 'red' | 'yellow';

/** The small coloured label of a list row: its status or its disposition. */
@Component({
  selector: 'property-box',
  imports: [TranslationComponent],
  template: `
    <span
      #box
      [class]="['box', colorClass() ?? '']"
      [class.clickable]="isClickable()"
      [class.disabled]="disabled()"
      [attr.role]="isClickable() ? 'button' : null"
      [attr.tabindex]="isClickable() && !disabled() ? 0 : null"
      [attr.aria-disabled]="isClickable() && disabled() ? true : null"
      (click)="press($event)"
      (keydown.enter)="box.click()"
      (keydown.space)="$event.preventDefault(); box.click()"
    >
      <translation class="label" [t]="label()" />
      @if (icon()) {
        <span class="icon"><img [src]="icon()" alt="" /></span>
      }
    </span>
  `,
  styleUrl: './property-box.component.scss',
})
export class PropertyBoxComponent {
  readonly colorClass = input<PropertyBoxColor | '' | null>();
  readonly icon = input<string | null>();
  readonly label = input<UiText>();
  readonly isClickable = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  readonly onClick = output<Event>();

  /**
   * Looks at disabled alone, so a pointer click is reported even where isClickable is false. While
   * disabled just the output is silent; the native click still bubbles to the elements around the
   * box.
   */
  protected press(event: Event): void {
    if (!this.disabled()) this.onClick.emit(event);
  }
}
