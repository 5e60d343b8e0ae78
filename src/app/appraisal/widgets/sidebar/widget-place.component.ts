/*
 * Holds a widget back until its place comes near the view, then creates it through
 * NgComponentOutlet.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import type { WidgetDefinition } from './widget-catalogue';

/** Half of what the page of a vehicle holds stands here, on most screens far below its first view. */
@Component({
  selector: 'widget-place',
  imports: [NgComponentOutlet],
  template: `
    @if (isNear()) {
      <ng-container *ngComponentOutlet="widget().component; inputs: widget().inputs" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    // About as high as most widgets.
    :host(.far) {
      min-height: 400px;
    }
  `,
  host: { '[class.far]': '!isNear()' },
})
export class WidgetPlaceComponent {
  readonly widget = input.required<WidgetDefinition>();

  /**
   * Goes from false to true once and never back, so a widget that is scrolled away stays alive.
   */
  protected readonly isNear = signal(false);

  constructor() {
    // Grows the observed area by its own size on each side: in a view 800px high, a widget starts
    // 800px early.
    const ahead = { rootMargin: '100%', scrollMargin: '100%' };
    const watch = new IntersectionObserver((entries) => {
      if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
      this.isNear.set(true);
      watch.disconnect();
    }, ahead);
    watch.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    // Covers a place that is destroyed before it came near.
    inject(DestroyRef).onDestroy(() => watch.disconnect());
  }
}
