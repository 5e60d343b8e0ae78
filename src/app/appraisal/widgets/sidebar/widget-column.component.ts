import { Component, computed, debounced, inject } from '@angular/core';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { WidgetAreaComponent } from './widget-area.component';

/** Fetches the widgets once the page itself is there. */
@Component({
  selector: 'widget-column',
  imports: [WidgetAreaComponent],
  template: `
    @if (isDealers() || isDrawn.value()) {
      @defer {
        <widget-area />
      }
    }
  `,
  styles: `
    :host(:not([hidden])) {
      display: contents;
    }
  `,
  host: { '[hidden]': '!isDealers()' },
})
export class WidgetColumnComponent {
  private readonly page = inject(AppraisalPageState);
  protected readonly isDealers = computed(() => !!this.page.mode().isDealerMode);
  /** Taking them down keeps a phone busy: the customer sees the whole page first. */
  protected readonly isDrawn = debounced(this.isDealers, 300);
}
