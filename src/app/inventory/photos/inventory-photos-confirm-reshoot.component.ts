/*
 * Shows a small inline form with a note, a confirm button and a cancel icon. It saves nothing
 * itself: confirming emits the note and cancelling emits an empty event, and what happens next is
 * up to the parent. Both inputs lock the whole form in the same way.
 */
import {
  Component,
  ElementRef,
  afterNextRender,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** Asks for a note to whoever takes the photos again. */
@Component({
  selector: 'inventory-photos-confirm-reshoot',
  imports: [BrontIconComponent, PillButtonComponent, TextInputComponent, TranslatePipe],
  template: `
    <bront-icon name="photo_camera" color="var(--color-red)" [fontSizePx]="20" />
    <span>{{ 'inventoryPhotos.confirmReshoot.label' | translate }}</span>
    <text-input
      placeholder="inventoryPhotos.confirmReshoot.placeholder"
      [inputStyle]="{ height: '26px' }"
      [value]="note()"
      [disabled]="isLocked"
      (onChange)="note.set($event)"
    />
    <pill-button
      label="common.confirm"
      isBoxy
      minWidth="71px"
      height="26px"
      data-qa="confirm-reshoot-confirm-button"
      [disabled]="isLocked"
      (onClick)="onConfirm.emit(note())"
    />
    <bront-icon
      name="close"
      label="common.cancel"
      isClickable
      [fontSizePx]="20"
      [disabled]="isLocked"
      (onClick)="onCancel.emit()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
    }

    text-input {
      flex: 1 1 180px;
    }
  `,
})
export class InventoryPhotosConfirmReshootComponent {
  readonly isLoading = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  /**
   * Carries null if nothing was ever typed, because the note starts as null and is passed on
   * unchanged.
   */
  readonly onConfirm = output<string | null>();
  readonly onCancel = output();

  protected readonly note = signal<string | null>(null);

  constructor() {
    // Hands over the signal itself, not its present value, so later typing is covered too. The
    // reshoot component asks for an unsent form under this component's selector name when deciding
    // whether to begin with the form open.
    outlastsSession({ note: this.note });
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The native input belongs to the child text input and exists only after rendering, so it
    // cannot be focused straight from the constructor.
    afterNextRender(() => element.querySelector('input')?.focus());
  }

  /**
   * A plain getter, yet the template still updates, since the signals are read while it renders.
   * Cancelling is locked along with confirming.
   */
  protected get isLocked(): boolean {
    return this.isLoading() || this.disabled();
  }
}
