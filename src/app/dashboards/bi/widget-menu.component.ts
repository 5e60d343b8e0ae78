/*
 * Shows the small bar over a dashboard widget and turns its clicks into requests to the holder or
 * calls to the dialog service. The fullscreen icon emits the opposite of the current state, while
 * the menu opens the edit dialog or starts the removal. The component changes neither the widget
 * nor the fullscreen state itself: the holder passes both in and has to act on the two outputs.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { SisenseModalService } from '../configurator/sisense-modal.service';
import type { WidgetConfig } from './dashboard-records';

/**
 * isFullscreen is the state asked for, not the present one: a tile in its normal size emits true,
 * a fullscreen one false.
 */
export interface FullscreenRequest {
  readonly id: number;
  readonly isFullscreen: boolean;
}

/** The bar over a widget's tile. The holder puts the drag handle into it. */
@Component({
  selector: 'widget-menu',
  imports: [BrontIconComponent, MatMenu, MatMenuItem, MatMenuTrigger, TranslatePipe],
  template: `
    <ng-content />
    <div class="actions">
      <bront-icon
        isClickable
        [name]="fullscreen() ? 'close_fullscreen' : 'open_in_full'"
        [label]="fullscreen() ? 'dashboards.leaveFullscreen' : 'dashboards.fullscreen'"
        [fontSizePx]="18"
        (onClick)="onFullscreen.emit({ id: widgetConfig().id, isFullscreen: !fullscreen() })"
      />
      <button
        type="button"
        [attr.aria-label]="'dashboards.widgetMenu' | translate"
        [matMenuTriggerFor]="menu"
        (menuOpened)="menuOpen.set(true)"
        (menuClosed)="menuOpen.set(false)"
      >
        <bront-icon name="more_horiz" [fontSizePx]="18" />
      </button>
    </div>
    <mat-menu #menu xPosition="before">
      <button mat-menu-item type="button" (click)="dialogs.onShowEditWidget(widgetConfig())">
        {{ 'editWidget' | translate }}
      </button>
      <button mat-menu-item type="button" (click)="remove()">
        {{ 'removeWidget' | translate }}
      </button>
    </mat-menu>
  `,
  styles: `
    :host {
      position: absolute;
      z-index: 1;
      top: var(--space-4);
      right: var(--space-3);
      left: 0;
      display: flex;
      align-items: center;
      justify-content: space-between;
      height: 20px;
      color: var(--color-dark-grey);
      pointer-events: none;
    }

    .actions {
      display: flex;
      gap: var(--space-3);
      margin-left: auto;
      padding-left: var(--space-2);
      background: var(--color-white);
      pointer-events: auto;
    }

    @media (pointer: coarse) {
      .actions {
        gap: 22px;
      }
    }
  `,
  host: { '[class.open]': 'menuOpen()' },
})
export class WidgetMenuComponent {
  readonly widgetConfig = input.required<WidgetConfig>();
  readonly fullscreen = input(false, { transform: flag });

  readonly onFullscreen = output<FullscreenRequest>();
  readonly onDelete = output<boolean>();

  protected readonly dialogs = inject(SisenseModalService);
  /**
   * Follows the opened and closed events of the menu trigger and puts the class open on the host
   * for that time.
   */
  protected readonly menuOpen = signal(false);

  protected async remove(): Promise<void> {
    // The id is read before the wait, because the input may hold another widget by the time the
    // dialog is answered.
    const { id } = this.widgetConfig();
    const isConfirmed = await this.dialogs.onShowDeleteWidget(this.widgetConfig());
    // A confirmed removal first asks to leave fullscreen and then reports the deletion, so the
    // holder hears of both in this order. A refusal skips the first step, but onDelete still
    // emits, with the unconfirmed result.
    if (isConfirmed) this.onFullscreen.emit({ id, isFullscreen: false });
    this.onDelete.emit(isConfirmed);
  }
}
