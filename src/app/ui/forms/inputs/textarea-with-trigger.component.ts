/*
 * Shows a button that gives way to a text area, and brings the button back once the area is empty
 * and has lost the focus, unless showTextAreaAlways is set. The typed text is held here as well as
 * sent out, so the area stays open even if the parent never binds it back.
 */
import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { TextAreaComponent } from './text-area.component';

/** A note that takes no room until somebody wants to write one. */
@Component({
  selector: 'textarea-with-trigger',
  imports: [TextAreaComponent, TextButtonComponent],
  template: `
    @if (isOpen()) {
      <text-area
        [aria-label]="triggerLabel()"
        [placeholder]="placeholder()"
        [value]="text()"
        [maxLength]="maxLength()"
        (onFocus)="textAreaFocused.set(true)"
        (onBlur)="textAreaFocused.set(false)"
        (onKeyup)="setText($event)"
      />
    } @else {
      <text-button [label]="triggerLabel()" (onClick)="open()" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class TextareaWithTriggerComponent {
  readonly showTextAreaAlways = input(false, { transform: flag });
  readonly triggerLabel = input<UiText>();
  readonly value = input<string | null>();
  readonly placeholder = input<UiText>();
  readonly maxLength = input(1000, { transform: or(1000) });

  readonly onChange = output<string>();

  private readonly injector = inject(Injector);
  private readonly area = viewChild(TextAreaComponent);

  /**
   * Typing overwrites this until the parent passes a different value, which then wins.
   */
  protected readonly text = linkedSignal(() => this.value() ?? '');
  protected readonly textAreaFocused = signal(false);
  protected readonly isOpen = computed(
    () => !!this.text() || this.textAreaFocused() || this.showTextAreaAlways(),
  );

  protected setText(text: string): void {
    this.text.set(text);
    this.onChange.emit(text);
  }

  protected open(): void {
    // The flag is set before there is any focus, because it is what makes the area render. Only
    // after that render is there an element to focus, and a click handler has no injection
    // context, hence the explicit injector.
    this.textAreaFocused.set(true);
    afterNextRender(() => this.area()?.textAreaElement?.focus(), { injector: this.injector });
  }
}
