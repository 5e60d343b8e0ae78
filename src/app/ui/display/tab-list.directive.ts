import { Directive, ElementRef, inject } from '@angular/core';

const STEPS: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
};

/** A row of elements with the role "tab": the arrow keys move the focus along it. */
@Directive({ selector: '[tabList]', host: { role: 'tablist', '(keydown)': 'move($event)' } })
export class TabListDirective {
  private readonly row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected move(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const tabs = [...this.row.querySelectorAll<HTMLElement>('[role=tab]')];
    const index = tabs.indexOf(event.target as HTMLElement) + step;
    tabs.at(index % tabs.length)?.focus();
  }
}
