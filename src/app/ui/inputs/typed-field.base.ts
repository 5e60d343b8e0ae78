import {
  DOCUMENT,
  Directive,
  ElementRef,
  OnDestroy,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { flag } from '../input-transforms';

const HAND_OVER = 'handoverfields';

/** What is being typed counts from here on: for ends that the browser doesn't tell of. */
export const handOverFields = (): boolean => window.dispatchEvent(new Event(HAND_OVER));

/**
 * What all fields for text, numbers and prices have in common. From being entered until it is left a
 * field owns its text: nothing from outside is written into it. Every change is told at once, however
 * it came. The text counts when the field is left, on Enter, and when the page is hidden or closed.
 */
@Directive({
  host: {
    '(focus)': 'enter()',
    '(input)': 'handleInput($event)',
    '(keydown.enter)': 'handleEnter($event)',
    '(blur)': 'handleBlur()',
  },
})
export abstract class TypedFieldBase implements OnDestroy {
  /**
   * For a price that goes out as soon as it counts: a phone call, a closed page or a field that goes
   * away mustn't complete it.
   */
  readonly isPublished = input(false, { transform: flag });

  /** The user has gone on to something else on the page. */
  readonly left = output();

  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly isEntered = signal(false);
  private counted = '';

  constructor() {
    let isBound = false;
    effect(() => {
      const text = this.boundText();
      isBound ||= text !== null;
      if ((this.isEntered() && this.hasFocus()) || !isBound) return;
      this.counted = text ?? '';
      this.show(this.counted);
    });
  }

  /** For the control around the field, such as for its clear icon: the user goes on in the field. */
  replace(text: string): void {
    this.show(text);
    this.field.focus();
  }

  protected show(text: string): void {
    if (this.field.value !== text) this.field.value = text;
  }

  /** What the application knows. A field whose caller has never said anything keeps its text. */
  protected abstract boundText(): string | null;

  protected abstract handleInputEvent(event: Event): void;

  /** `before` is the text that was changed. */
  protected abstract tellSettled(before: string): void;

  ngOnDestroy(): void {
    this.followPage(false);
    if (this.isEntered()) this.handOver();
  }

  protected enter(): void {
    this.isEntered.set(true);
    this.followPage(true);
  }

  protected handleInput(event: Event): void {
    this.handleInputEvent(event);
    // Filled in by the browser: nobody will leave the field.
    if (!this.isEntered()) this.settle();
  }

  protected handleEnter(event: Event): void {
    if (!(event as KeyboardEvent).isComposing && this.field.tagName === 'INPUT') this.settle();
  }

  protected handleBlur(): void {
    // Only the window was left: somebody still types here.
    if (this.hasFocus()) return;
    if (!this.isPublished()) return this.leave();
    // The browser also tells of it while it removes the field.
    queueMicrotask(() => {
      if (this.field.isConnected) this.leave();
    });
  }

  private leave(): void {
    this.settle();
    this.left.emit();
    this.isEntered.set(false);
    this.followPage(false);
  }

  private settle(): void {
    if (this.field.value === this.counted) return;
    const before = this.counted;
    this.counted = this.field.value;
    this.tellSettled(before);
  }

  private hasFocus(): boolean {
    return this.document.activeElement === this.field;
  }

  /**
   * Caught on its way down: savers, which listen on the document, hear of it after the fields, and so
   * does the router, which would put another record behind the field.
   */
  private followPage(isFollowed: boolean): void {
    const { defaultView } = this.document;
    for (const event of ['visibilitychange', 'popstate', HAND_OVER]) {
      if (isFollowed) defaultView?.addEventListener(event, this.handOver, true);
      else defaultView?.removeEventListener(event, this.handOver, true);
    }
  }

  private readonly handOver = (): void => {
    if (!this.isPublished()) this.settle();
  };
}
