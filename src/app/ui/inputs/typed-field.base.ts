import {
  ComponentRef,
  DOCUMENT,
  Directive,
  ElementRef,
  OnDestroy,
  ViewContainerRef,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { Translatable } from '@app/core/common/translatable';
import { dropPress } from '../hold-press';
import { flag } from '../input-transforms';
import { FieldRefusalComponent } from './field-refusal.component';

const HAND_OVER = 'handoverfields';
/** How long it is said why something wasn't taken. */
const REFUSAL_TIME = 8000;

/** What is being typed counts from here on: for ends that the browser doesn't tell of. */
export const handOverFields = (): boolean => window.dispatchEvent(new Event(HAND_OVER));

/**
 * What all fields for text, numbers, prices and days have in common. From being typed in until it is
 * left a field owns its text: nothing from outside is written into it. Every change is told at once,
 * however it came. The text counts when the field is left, on Enter, and when the page is hidden or
 * closed. What can't count is refused at the field, which then shows again what does.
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
  private readonly container = inject(ViewContainerRef);
  private refusal?: ComponentRef<FieldRefusalComponent>;
  private readonly isEntered = signal(false);
  private counted = '';

  constructor() {
    let isBound = false;
    effect(() => {
      const text = this.boundText();
      isBound ||= text !== null;
      const isOwn = this.isEntered() && this.hasFocus() && this.field.value !== this.counted;
      if (isOwn || !isBound) return;
      this.counted = text ?? '';
      const isSelected = this.hasFocus() && getSelection()?.toString() === this.field.value;
      this.show(this.counted);
      if (isSelected) this.field.select();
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

  /** For a text that can't be what the field is for. */
  protected reasonAgainstText(): Translatable | null {
    return null;
  }

  protected refuse(reason: Translatable): void {
    this.endRefusal();
    const refusal = this.container.createComponent(FieldRefusalComponent);
    refusal.setInput('field', this.field);
    refusal.setInput('text', reason);
    setTimeout(() => refusal.destroy(), REFUSAL_TIME);
    this.refusal = refusal;
  }

  protected endRefusal(): void {
    this.refusal?.destroy();
  }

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
    if ((event as KeyboardEvent).isComposing || this.field.tagName !== 'INPUT') return;
    this.settle();
    const reason = this.reasonAgainstText();
    if (reason) this.refuse(reason);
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
    const reason = this.reasonAgainstText();
    if (reason) {
      this.show(this.counted);
      this.refuse(reason);
      // A press that asks for something with the text that stood there.
      dropPress();
    }
    this.left.emit();
    this.isEntered.set(false);
    this.followPage(false);
  }

  protected settle(): void {
    if (this.field.value === this.counted || this.reasonAgainstText()) return;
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
