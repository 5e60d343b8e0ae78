import { ApplicationRef, Component, OnInit, inject, input, output } from '@angular/core';
import { MatDialogRef, MatDialogState, MatDialogTitle } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ConfirmCancelButtonsComponent } from '../buttons/confirm-cancel-buttons.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr } from '../input-transforms';
import { StyleRecord, UiText } from '../ui-text';
import { filter, merge } from 'rxjs';
import { LeavingService } from './leaving.service';
import { asksWhileUnsaved } from './unsaved-form';

/** The body of a dialog: title row, content, buttons. The host decides what closes the dialog. */
@Component({
  selector: 'modal-container',
  imports: [
    BrontIconComponent,
    ConfirmCancelButtonsComponent,
    MatDialogTitle,
    TranslationComponent,
  ],
  templateUrl: './modal-container.component.html',
  styleUrl: './modal-container.component.scss',
})
export class ModalContainerComponent implements OnInit {
  readonly titleText = input<UiText>();
  readonly titleFontSize = input<string | null>();
  readonly titleStyle = input<StyleRecord | null>();
  readonly description = input<UiText>();
  readonly hasCloseButton = input(true, { transform: flagOr(true) });
  readonly hasConfirmButton = input(true, { transform: flagOr(true) });
  readonly hasCancelButton = input(false, { transform: flag });
  readonly confirmLabel = input<UiText>();
  readonly cancelLabel = input<UiText>();
  readonly confirmDisabled = input(false, { transform: flag });
  readonly cancelDisabled = input(false, { transform: flag });
  /** What the confirm button began goes on: closing waits for its outcome. */
  readonly isBusy = input(false, { transform: flag });
  readonly buttonWidth = input<string | null>();
  readonly buttonHeight = input<string | null>();
  readonly horizontalButtons = input(false, { transform: flag });
  readonly underlinedTitleRow = input(false, { transform: flag });
  readonly containerStyle = input<StyleRecord | null>();
  readonly footerContentVisible = input(true, { transform: flagOr(true) });
  readonly photoUrl = input<string | null>();
  /** Only the main content scrolls, in a dialog of fixed height. */
  readonly scrollableMainContent = input(false, { transform: flag });
  readonly hasBorder = input(false, { transform: flag });

  /**
   * Whether something was entered that only the confirm button saves. Given in whatever state, Escape
   * and a click outside close by `onClose` too, and all of them ask first.
   */
  readonly isUnsaved = input<boolean | null>(null);

  readonly onConfirm = output();
  readonly onCancel = output();
  readonly onClose = output();

  private readonly dialog = inject(MatDialogRef, { optional: true });
  private readonly leaving = inject(LeavingService);
  private readonly router = inject(Router);
  private readonly app = inject(ApplicationRef);

  private readonly entries = {
    isPending: () => !!this.isUnsaved() && this.isOpen(),
    isSaving: () => this.isBusy(),
    forget: () => this.onClose.emit(),
  };

  constructor() {
    // A page that changes its own address under the dialog doesn't close it.
    const isStaying = () => this.router.currentNavigation()?.trigger === 'imperative';
    asksWhileUnsaved({
      ...this.entries,
      isPending: () => this.entries.isPending() && !isStaying(),
    });
  }

  ngOnInit(): void {
    const { dialog } = this;
    if (!dialog || dialog.disableClose || this.isUnsaved() === null) return;
    dialog.disableClose = true;
    const escapes$ = dialog.keydownEvents().pipe(filter(({ key }) => key === 'Escape'));
    merge(dialog.backdropClick(), escapes$).subscribe(() => void this.close());
  }

  protected async close(): Promise<void> {
    // What was typed right before hasn't reached `isUnsaved` yet.
    this.app.tick();
    const entries = { ...this.entries, forget: () => undefined };
    const mayClose = !entries.isPending() || (await this.leaving.mayLeave(entries));
    // What was saved meanwhile may have closed it.
    if (mayClose && this.isOpen()) this.onClose.emit();
  }

  private isOpen(): boolean {
    return !this.dialog || this.dialog.getState() === MatDialogState.OPEN;
  }
}
