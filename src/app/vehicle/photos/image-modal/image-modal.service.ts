import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** The images that a page's viewer can step through. A page with a viewer provides it. */
@Injectable()
export class ImageModalService {
  readonly images: string[] = [];
  /** -1 while the image shown is none of the list. */
  index = 0;
  readonly imageSource$ = new Subject<string>();

  setImage(address: string): void {
    this.index = this.images.indexOf(address);
    this.imageSource$.next(address);
  }

  addImage(address: string): void {
    this.images.push(address);
  }

  getNextImage(): string | undefined {
    this.index = this.index === this.images.length - 1 ? 0 : this.index + 1;
    return this.images[this.index];
  }

  getPreviousImage(): string | undefined {
    this.index = this.index === 0 ? this.images.length - 1 : this.index - 1;
    return this.images[this.index];
  }

  reset(): void {
    this.images.length = 0;
  }
}
