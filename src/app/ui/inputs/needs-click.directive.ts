import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** The parts of the kit's controls that must get the browser's own click. */
const INNER_PARTS: Record<string, string[]> = {
  'mat-checkbox': ['.mdc-checkbox', 'label'],
};

/** Marks the inner parts of a checkbox for whoever handles taps ahead of the browser. */
@Directive({ selector: '[needsClick]' })
export class NeedsClickDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      for (const part of INNER_PARTS[host.tagName.toLowerCase()] ?? []) {
        host.querySelector(part)?.classList.add('needsclick');
      }
    });
  }
}
