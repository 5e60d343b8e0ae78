import { DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { listensAhead } from '../listens-ahead';

/** Reports clicks beside the element, also those that the clicked control keeps to itself. */
@Directive({ selector: '[clickOutside]' })
export class ClickOutsideDirective {
  /** Selectors, separated by commas, of elements whose clicks don't count. */
  readonly clickOutsideExclude = input<string | null>();

  readonly clickOutside = output<Event>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    listensAhead()('click', (event) => this.handleClick(event));
  }

  private handleClick(event: Event): void {
    if (isClickWithin(event, this.element, this.clickOutsideExclude())) return;
    // After the clicked control's own action: a button that closes the element has the first say.
    setTimeout(() => {
      if (!this.destroyRef.destroyed) this.clickOutside.emit(event);
    });
  }
}

/** Judges by the path of the event: what was clicked may be gone from the page by now. */
export function isClickWithin(event: Event, element: Element, selectors?: string | null): boolean {
  return event
    .composedPath()
    .some(
      (target) =>
        target === element ||
        (!!selectors && target instanceof Element && target.matches(selectors)),
    );
}
