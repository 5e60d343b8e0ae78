import { Directive, TemplateRef, ViewContainerRef, effect, inject } from '@angular/core';
import { isPainted } from './is-painted';

/** Draws its element once the page has been painted without it. */
@Directive({ selector: '[afterPicture]' })
export class AfterPictureDirective {
  constructor() {
    const place = inject(ViewContainerRef);
    const template = inject<TemplateRef<unknown>>(TemplateRef);
    const mayDraw = isPainted();
    effect(() => mayDraw() && place.createEmbeddedView(template));
  }
}
