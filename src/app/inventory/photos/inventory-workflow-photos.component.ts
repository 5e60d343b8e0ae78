import { Component, inject } from '@angular/core';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotoGalleryComponent } from './inventory-photo-gallery.component';
import { InventoryPhotosReshootComponent } from './inventory-photos-reshoot.component';

/** The step in which the dealership looks after a vehicle's photos. */
@Component({
  selector: 'inventory-workflow-photos',
  imports: [InventoryPhotoGalleryComponent, InventoryPhotosReshootComponent],
  template: `
    <inventory-photos-reshoot />
    <inventory-photo-gallery [disabled]="isReadOnly()" />
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--space-2) var(--space-6);
    }

    @media (max-width: 767px) {
      :host {
        padding-inline: var(--space-1);
      }
    }
  `,
})
export class InventoryWorkflowPhotosComponent {
  protected readonly isReadOnly = inject(InventoryItemService).isReadOnly;
}
