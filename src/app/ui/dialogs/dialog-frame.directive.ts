import { CdkTrapFocus } from '@angular/cdk/a11y';
import {
  DOCUMENT,
  DestroyRef,
  Directive,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
} from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { flagOr } from '../input-transforms';
import { UiText } from '../ui-text';

/**
 * Makes a part of the page a dialog while it is open, such as a photo in full screen: it has a name,
 * takes the focus, keeps it and gives it back. `closeOnEscape` is the other half.
 *
 *     <div class="viewer" frameName="photo" [dialogFrame]="isFullScreen()">…</div>
 */
@Directive({
  selector: '[dialogFrame]',
  hostDirectives: [CdkTrapFocus],
  host: {
    '[attr.tabindex]': 'isOpen() ? -1 : null',
    '[attr.role]': "isOpen() ? 'dialog' : null",
    '[attr.aria-modal]': 'isOpen() || null',
    '[attr.aria-label]': 'label()',
  },
})
export class DialogFrameDirective {
  readonly isOpen = input(true, { alias: 'dialogFrame', transform: flagOr(true) });
  /** Not needed beside an `aria-labelledby`. */
  readonly frameName = input<UiText>();

  private readonly translation = inject(TranslationService);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly trap = inject(CdkTrapFocus);
  private focusBefore = this.document.activeElement as HTMLElement | null;
  private hasFocus = false;
  private wasClosed = false;

  protected readonly label = computed(() => {
    const name = this.frameName();
    if (!this.isOpen() || name == null) return null;
    return typeof name === 'number' ? String(name) : this.translation.translateInput(name) || null;
  });

  constructor() {
    afterRenderEffect(() => {
      this.trap.enabled = this.isOpen();
      if (this.isOpen()) this.takeFocus();
      else this.returnFocus();
    });
    // Hosts often remove all of it at once.
    inject(DestroyRef).onDestroy(() => this.returnFocus());
  }

  private takeFocus(): void {
    const { activeElement } = this.document;
    const isInside = this.host.contains(activeElement);
    // In a dialog that is new, a field may have taken it already.
    if (this.wasClosed || !isInside) this.focusBefore = activeElement as HTMLElement | null;
    if (!isInside) this.host.focus({ preventScroll: true });
    this.hasFocus = true;
  }

  private returnFocus(): void {
    if (this.hasFocus) this.focusBefore?.focus({ preventScroll: true });
    this.hasFocus = false;
    this.wasClosed = true;
  }
}
