import {
  Directive,
  Injector,
  TemplateRef,
  ViewContainerRef,
  afterNextRender,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { FRAME } from './next-picture';

/**
 * Draws its element once the page has been painted without it, one time or more: a phone that is busy with
 * all pieces of a page at once answers no press meanwhile.
 */
@Directive({ selector: '[afterPicture]' })
export class AfterPictureDirective {
  /** How many pictures come first. */
  readonly afterPicture = input(1, { transform: (count: number | '') => count || 1 });

  constructor() {
    const place = inject(ViewContainerRef);
    const template = inject<TemplateRef<unknown>>(TemplateRef);
    const injector = inject(Injector);
    const painted = signal(0);
    const count = () => painted.update((former) => former + 1);
    effect(() => {
      if (painted() >= this.afterPicture()) place.createEmbeddedView(template);
      else afterNextRender(() => setTimeout(count, FRAME), { injector });
    });
  }
}
