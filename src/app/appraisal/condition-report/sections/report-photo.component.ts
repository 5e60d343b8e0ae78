import { Component, computed, inject, input } from '@angular/core';
import { cssUrl } from '@app/core/platform/image-url';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { ImageModalService } from '@app/vehicle/photos/image-modal/image-modal.service';
import type { Photo } from '@app/vehicle/record/model/photo';

/** A photo that opens in the viewer; as a link it also works from a printed document. */
@Component({
  selector: 'report-photo',
  imports: [LabelPipe],
  template: `
    <a
      target="_blank"
      rel="noopener"
      [href]="photo().org_img"
      [attr.aria-label]="photo().caption || ('cr.openPhoto' | label: subject())"
      [style.background-image]="thumbnail()"
      (click)="open($event)"
    ></a>
  `,
  styles: `
    a {
      display: block;
      height: 120px;
      border-radius: 4px;
      background: var(--color-aquahaze) center / cover no-repeat;
    }

    :host {
      break-inside: avoid;
    }
  `,
})
export class ReportPhotoComponent {
  readonly photo = input.required<Photo>();
  /** Heard of a photo without a caption. */
  readonly subject = input.required<string>();

  private readonly images = inject(ImageModalService);

  protected readonly thumbnail = computed(() => {
    const { thum_img, org_img } = this.photo();
    return cssUrl(thum_img || org_img);
  });

  /** With a key held down the browser opens a window, as for other links. */
  protected open(event: MouseEvent): void {
    const { org_img } = this.photo();
    if (event.ctrlKey || event.metaKey || event.shiftKey || !org_img) return;
    event.preventDefault();
    this.images.setImage(org_img);
  }
}
