/*
 * Shows one overlay for reading, with buttons to edit it and to archive or unarchive it. The
 * record comes in from the parent, while the buttons send their action straight to the shared
 * store, so no output is needed.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { GridActionId } from '@app/ui/forms/base/actions';
import { OverlayManagerStore } from './overlay-manager.store';
import type { PhotoOverlay } from './photo-overlay';

/**
 * The cancel button serves as the archive switch. With `archived` null it reads 'common.archive'
 * and sends Archive; with a value it sends Unarchive, and the edit button disappears. Label,
 * action and edit button all test the same field and have to change together.
 */
@Component({
  selector: 'photo-overlay-detail-view',
  imports: [ConfirmCancelButtonsComponent, TranslatePipe],
  template: `
    <confirm-cancel-buttons
      isHorizontal
      isBoxy
      justifyLeft
      hasCancelButton
      buttonWidth="auto"
      buttonMinWidth="68px"
      buttonHeight="26px"
      confirmFlavorKey="cancel"
      cancelFlavorKey="cancel"
      confirmLabel="common.edit"
      [hasConfirmButton]="!record().archived"
      [cancelLabel]="record().archived ? 'common.unarchive' : 'common.archive'"
      (onConfirm)="store.handleAction(actions.Edit)"
      (onCancel)="store.handleAction(record().archived ? actions.Unarchive : actions.Archive)"
    />
    @if (record().image; as image) {
      <img alt="" [src]="image.org_img" />
    }
    <h2>{{ 'common.title' | translate }}</h2>
    <p>{{ record().title }}</p>
    <h2>{{ 'overlayManager.detailView.notes' | translate }}</h2>
    <p>{{ record().notes }}</p>
  `,
  styleUrl: '../../../ui/records/record-detail.scss',
  styles: `
    :host {
      display: block;
    }

    img {
      display: block;
      width: 100%;
      max-width: 500px;
      aspect-ratio: auto 4 / 3;
      margin: var(--space-4) 0;
      background: var(--color-athens-gray);
    }
  `,
})
export class PhotoOverlayDetailViewComponent {
  readonly record = input.required<PhotoOverlay>();

  protected readonly store = inject(OverlayManagerStore);
  /**
   * Templates see only members of their class, so the enum needs this field.
   */
  protected readonly actions = GridActionId;
}
