import { Component, computed, input, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr, lengthOr } from '../input-transforms';
import { UiText } from '../ui-text';
import { DialogFrameDirective } from './dialog-frame.directive';
import { closeOnEscape, isPhone } from './escape';

/**
 * A dialog that lives in the page: its content exists from the start, and the host shows it with
 * `open` and hides it with `close`. A click outside closes nothing.
 *
 * The panel takes `--modal-width`, `--modal-height`, `--modal-max-height` and `--modal-layer` from
 * any ancestor.
 */
@Component({
  selector: 'modal',
  imports: [BrontIconComponent, DialogFrameDirective, TranslatePipe],
  templateUrl: './modal.component.html',
  styleUrl: './modal.component.scss',
  host: { '[class.open]': 'isOpen()', '[attr.title]': 'null' },
})
export class ModalComponent {
  readonly padding = input('10px', { transform: lengthOr('10px') });
  readonly isOpen = model(false);
  readonly hideTitle = input(false, { transform: flag });
  readonly title = input<UiText>(null);
  readonly showCloseButton = input(true, { transform: flagOr(true) });
  /** By the Escape key: where there is a close button, unless told otherwise. */
  readonly closesByKey = input<boolean | null>(null);
  readonly closeButtonTopPosition = input<string | null>();
  readonly closeButtonRightPosition = input<string | null>();
  readonly scrollable = input(false, { transform: flag });

  readonly onClose = output();

  /** A padding such as "10px 30px" has no place in a calculation. */
  private readonly firstPadding = computed(() => this.padding().trim().split(/\s+/)[0]);
  protected readonly closeTop = computed(
    () => this.closeButtonTopPosition() || `calc(${this.firstPadding()} - 5px)`,
  );
  protected readonly closeRight = computed(
    () => this.closeButtonRightPosition() || this.firstPadding(),
  );

  constructor() {
    // One that stays keeps the key from what lies under it.
    const mayClose = () => this.closesByKey() ?? this.showCloseButton();
    closeOnEscape(
      () => mayClose() && this.close(),
      this.isOpen,
      () => isPhone() && mayClose(),
    );
  }

  open(): void {
    this.isOpen.set(true);
  }

  close(): void {
    this.isOpen.set(false);
    this.onClose.emit();
  }
}
