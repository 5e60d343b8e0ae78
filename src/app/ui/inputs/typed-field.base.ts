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
  untracked,
} from '@angular/core';
import { HAND_OVER } from '@app/core/state/user-scope';
import { Translatable } from '@app/core/common/translatable';
import { lostEntries, refusedFields } from '../hold-press';
import { flag } from '../input-transforms';
import { FieldRefusalComponent } from './field-refusal.component';

/**
 * What all fields for text, numbers, prices and days have in common. From being typed in until it is
 * left a field owns its text: nothing from outside is written into it. Every change is told at once,
 * however it came. The text counts when the field is left, on Enter, and when the page is hidden or
 * closed. It isn't left by who is interrupted: by another window, or by the notice of a lost connection.
 *
 * A text that can't count stays in its field, with the reason, until it is mended, emptied, or given up
 * by Escape or "Cancel". Until then its form holds what counted before, and `holdPress` lets no button
 * save or send it.
 */
@Directive({
  host: {
    '[attr.aria-invalid]': 'hasError() || !!refusal() || null',
    '(focus)': 'handleFocus()',
    '(beforeinput)': 'takeWhole($event)',
    '(input)': 'handleInput($event)',
    '(keydown.enter)': 'handleEnter($event)',
    '(keyup.enter)': 'refusal() && $event.stopImmediatePropagation()',
    '(keydown.escape)': 'handleEscape($event)',
    '(blur)': 'handleBlur($event)',
  },
})
export abstract class TypedFieldBase implements OnDestroy {
  private static latest: TypedFieldBase | null = null;

  /**
   * For a price that goes out as soon as it counts: a phone call, a closed page or a field that goes
   * away mustn't complete it.
   */
  readonly isPublished = input(false, { transform: flag });
  /** What the field's form finds wrong with it. */
  readonly hasError = input(false, { alias: 'aria-invalid', transform: flag });

  /** The user has gone on to something else on the page. */
  readonly left = output();

  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly container = inject(ViewContainerRef);
  protected readonly isEntered = signal(false);
  protected counted = '';
  /** What counted until another field was changed, such as the country of a postal code. */
  protected outdated: string | null = null;
  /** Why the text that stands here can't count. */
  protected readonly refusal = signal<Translatable | null>(null);
  private reason?: ComponentRef<FieldRefusalComponent>;

  constructor() {
    let isBound = false;
    effect(() => {
      const bound = this.boundText();
      isBound ||= bound !== null;
      const text = bound ?? '';
      // What was refused and left gives way to another value, and to another record.
      const isHeld = this.refusal() && text === this.counted;
      if (this.isTyped() || isHeld || !isBound) return;
      this.refuse(null);
      const isSelected = this.hasFocus() && getSelection()?.toString() === this.field.value;
      this.show(text);
      if (isSelected) this.field.select();
    });
    // Another field, such as the country, may have made the text a right one.
    effect(() => {
      if (this.refusal() && !this.reasonAgainstText()) untracked(() => this.handleInput());
    });
  }

  /** Whether somebody is typing something that doesn't count yet. */
  static isTyping(): boolean {
    return !!this.latest?.isTyped();
  }

  /** The one in which somebody types what is published when he leaves it. */
  static get unpublished(): HTMLElement | null {
    const { latest } = this;
    return latest?.isPublished() && latest.isTyped() ? latest.field : null;
  }

  /** For the control around the field, such as for its clear icon: the user goes on in the field. */
  replace(text: string): void {
    this.field.focus();
    this.field.value = text;
    this.handleInput();
  }

  /** The control around the field has taken the text, but for what it couldn't read. */
  clear(rest = ''): void {
    if (!rest) this.refuse(null);
    this.show('');
    this.field.value = rest;
  }

  protected show(text: string): void {
    this.counted = text;
    if (this.field.value !== text) this.field.value = text;
  }

  /** What the application knows. A field whose caller has never said anything keeps its text. */
  protected abstract boundText(): string | null;

  protected tellTyped(): void {}

  /** `before` is the text that was changed. */
  protected abstract tellSettled(before: string): void;

  /** For a text that can't be what the field is for. */
  protected reasonAgainstText(): Translatable | null {
    return this.reasonAgainstLength();
  }

  /** One that is too long already may be shortened bit by bit. */
  private reasonAgainstLength(): Translatable | null {
    const { maxLength, value } = this.field;
    const isTooLong = value.trim().length > Math.max(maxLength, this.counted.length);
    return maxLength >= 0 && isTooLong
      ? new Translatable('formErrorMaxLength', { maxLength })
      : null;
  }

  ngOnDestroy(): void {
    if (this.isEntered()) {
      this.followPage(false);
      this.handOver();
    }
    // Its tab was closed, or its page left.
    const { value } = this.field;
    if (this.refusal() && value !== this.counted) lostEntries.next(value.trim());
    this.refuse(null);
  }

  protected handleFocus(): void {
    TypedFieldBase.latest = this;
    // Who was interrupted goes on where he was.
    if (!this.isEntered()) this.enter();
    this.reason?.instance.show();
  }

  protected enter(): void {
    this.isEntered.set(true);
    this.followPage(true);
  }

  /** Beyond the field's length the browser takes no key. It would also cut a pasted text, without a word. */
  protected takeWhole({ data }: InputEvent): void {
    const { maxLength } = this.field;
    if (maxLength < 0 || !data || data.length === 1) return;
    this.field.removeAttribute('maxlength');
    const restore = () => (this.field.maxLength = maxLength);
    this.field.addEventListener('input', restore, { once: true, capture: true });
  }

  protected handleInput(_event?: Event): void {
    // Nothing that is typed on can mend its length.
    if (this.refusal() || this.reasonAgainstLength()) this.refuse(this.reasonAgainstEntry());
    this.tellTyped();
    // Filled in by the browser: nobody will leave the field.
    if (!this.isEntered()) this.judge();
  }

  protected handleEnter(event: Event): void {
    if ((event as KeyboardEvent).isComposing || this.field.tagName !== 'INPUT') return;
    this.judge();
  }

  protected handleEscape(event: Event): void {
    if (!this.refusal() || this.field.value === this.counted) return;
    // It would close the dialog.
    event.stopImmediatePropagation();
    this.giveUp();
    this.refuse(this.reasonAgainstEntry());
  }

  protected handleBlur({ relatedTarget }: FocusEvent): void {
    if (this.hasFocus() || isNotice(relatedTarget)) return;
    if (!this.isPublished()) return this.leave();
    // The browser also tells of it while it removes the field, or because the field is locked.
    queueMicrotask(() => {
      if (!this.field.isConnected) return;
      if (this.field.disabled) this.show(this.counted);
      this.leave();
    });
  }

  private leave(): void {
    this.judge();
    this.left.emit();
    this.isEntered.set(false);
    this.followPage(false);
  }

  protected judge(): void {
    this.settle();
    this.refuse(this.reasonAgainstEntry());
  }

  /** What was found wrong may stay. */
  private reasonAgainstEntry(): Translatable | null {
    const { value } = this.field;
    const isFound = value === this.counted && value !== this.outdated;
    return isFound ? null : this.reasonAgainstText();
  }

  protected refuse(reason: Translatable | null): void {
    if (!reason && !this.refusal()) return;
    this.refusal.set(reason);
    refusedFields.update((others) => {
      const fields = new Map(others);
      if (reason) fields.set(this.field, () => this.giveUp());
      else fields.delete(this.field);
      return fields;
    });
    if (reason) {
      this.reason ??= this.container.createComponent(FieldRefusalComponent);
      this.reason.setInput('field', this.field);
      this.reason.setInput('text', reason);
    } else {
      this.reason?.destroy();
      this.reason = undefined;
    }
  }

  private giveUp(): void {
    this.refuse(null);
    this.show(this.counted);
    this.tellTyped();
  }

  protected settle(): void {
    if (this.field.value === this.counted || this.reasonAgainstText()) return;
    const before = this.counted;
    this.counted = this.field.value;
    this.tellSettled(before);
  }

  private isTyped(): boolean {
    const isHere = this.hasFocus() || isNotice(this.document.activeElement);
    return this.isEntered() && isHere && this.field.value !== this.counted;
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
    const change = isFollowed ? 'addEventListener' : 'removeEventListener';
    for (const event of ['visibilitychange', 'popstate', HAND_OVER]) {
      defaultView?.[change](event, this.handOver, true);
    }
  }

  private readonly handOver = (event?: Event): void => {
    // The notice holds the way back.
    const isHeld = event?.type === 'popstate' && isNotice(this.document.activeElement);
    if (!this.isPublished() && !isHeld) this.settle();
  };
}

/** Of a lost connection: no other dialog is the browser's own. */
const isNotice = (control: EventTarget | null) => control instanceof HTMLDialogElement;
