import { Directive, inject, input } from '@angular/core';
import { ImageModalService } from './image-modal.service';

/** A click opens the full-size image, whose address is the attribute's value. */
@Directive({ selector: '[imageModal]', host: { '(click)': 'open()' } })
export class ImageModalDirective {
  readonly src = input.required<string>({ alias: 'imageModal' });

  private readonly imageModalService = inject(ImageModalService);

  protected open(): void {
    this.imageModalService.setImage(this.src());
  }
}
