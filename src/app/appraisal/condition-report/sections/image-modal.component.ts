/*
 * Shows one photo at a time in a modal that opens when the image service emits an address. The
 * service knows which photo comes before and after; this component keeps just the address on
 * display. Chevrons and arrow keys ask the service for the neighbour, and closing clears the
 * address.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ImageModalService } from '@app/vehicle/photos/image-modal/image-modal.service';

/** Shows the report's photos at full size, one after the other. */
@Component({
  selector: 'image-modal',
  imports: [BrontIconComponent, ModalComponent, TranslatePipe],
  template: `
    <modal
      #imageModal
      class="image-modal"
      hideTitle
      title="ui.photo"
      (keydown.arrowleft)="previous()"
      (keydown.arrowright)="next()"
      (onClose)="close()"
    >
      <div class="content">
        <bront-icon
          name="chevron_left"
          label="cr.previousPhoto"
          isClickable
          [fontSizePx]="36"
          (onClick)="previous()"
        />
        @if (src(); as address) {
          <img [src]="address" [alt]="'cr.photo' | translate" />
        }
        <bront-icon
          name="chevron_right"
          label="cr.nextPhoto"
          isClickable
          [fontSizePx]="36"
          (onClick)="next()"
        />
      </div>
    </modal>
  `,
  styles: `
    :host {
      --modal-width: 96vw;
      --modal-height: 94vh;
      --modal-max-height: 94vh;
    }

    .content {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 92vw;
      max-width: 100%;
      height: 90vh;
      margin: auto;
    }

    bront-icon {
      flex: none;
      cursor: pointer;
      user-select: none;
    }

    img {
      min-width: 0;
      max-width: 90%;
      max-height: 90%;
      margin: auto;
      object-fit: contain;
    }

    @media print {
      :host {
        display: none;
      }
    }
  `,
})
export class ImageModalComponent extends BaseComponent {
  private readonly images = inject(ImageModalService);
  /**
   * A required query throws when it is read before the view exists, so open() must not run during
   * construction.
   */
  private readonly modal = viewChild.required<ModalComponent>('imageModal');

  protected readonly src = signal<string | undefined>(undefined);

  constructor() {
    super();
    // For the same reason the source must not emit while it is being subscribed to here. The
    // subscription ends with the component.
    this.takeUntilDestroyed(this.images.imageSource$).subscribe((address) => {
      // Set before opening, so that the modal comes up with its photo.
      this.src.set(address);
      this.open();
    });
  }

  open(): void {
    this.modal().open();
  }

  close(): void {
    this.src.set(undefined);
  }

  /**
   * No index is kept here: the service is asked without arguments and its answer is shown as it
   * is.
   */
  next(): void {
    this.src.set(this.images.getNextImage());
  }

  previous(): void {
    this.src.set(this.images.getPreviousImage());
  }
}
