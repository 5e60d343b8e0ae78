import { Directive, ElementRef, inject } from '@angular/core';

/** Marks an item that `intersection-frame` watches. */
@Directive({ selector: '[intersectionItem]' })
export class IntersectionItemDirective {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
