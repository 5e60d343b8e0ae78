/*
 * Shows the store's scanners as rows under a fixed head. A click on a row hands its scanner to the
 * store as the one to edit, and the table itself keeps no selection and sends no request. The
 * names and labels come ready-made with each device, and an archived owner gets a mark.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { KestrinStore } from './kestrin.store';

/**
 * Head and rows share one grid, so their columns line up, and the head leaves the narrow last
 * column for the arrow empty. Only the rows scroll, beyond 300px. The focus outline is drawn
 * inwards because the scrolling box would cut it off at the edges.
 */
@Component({
  selector: 'kestrin-device-table',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <div class="row head">
      <span>{{ 'kestrin.columns.deviceId' | translate }}</span>
      <span>{{ 'kestrin.columns.attribution' | translate }}</span>
      <span>{{ 'kestrin.columns.owner' | translate }}</span>
    </div>
    <div class="rows">
      @for (device of devices(); track device.id) {
        <button
          type="button"
          class="row"
          data-qa="kestrin-device-row"
          (click)="store.setSelectedDeviceToEdit(device)"
        >
          <span>{{ device.module_id }}</span>
          <span>{{ device._ext.attributionLabel | translate }}</span>
          <span>
            {{ device._ext.userFirstLastName }}
            @if (device.account?.is_archived) {
              {{ 'kestrin.deviceList.archivedUserLabel' | translate }}
            }
          </span>
          <bront-icon name="keyboard_arrow_right" [fontSizePx]="20" />
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-normal);
      line-height: 16px;
    }

    .row {
      display: grid;
      grid-template-columns: 1fr 1fr 1.5fr 20px;
      align-items: center;
      gap: var(--space-2);
      width: 100%;
      min-height: 44px;
      padding: var(--space-1) var(--space-2);
      border-bottom: 1px solid var(--color-athens-gray);
      overflow-wrap: anywhere;
    }

    .head {
      min-height: 32px;
      color: var(--color-gray);
    }

    .rows {
      max-height: 300px;
      overflow-y: auto;
    }

    button {
      cursor: pointer;

      &:hover {
        background: var(--color-lily-white);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }
  `,
})
export class KestrinDeviceTableComponent {
  protected readonly store = inject(KestrinStore);
  /**
   * Rows are tracked by id, so ids must be unique. After a reload Angular keeps the elements of
   * scanners that are still listed.
   */
  protected readonly devices = this.store.selectSignal((state) => state.devices);
}
