import { Component } from '@angular/core';
import { WidgetAreaComponent } from './widget-area.component';

/** Fetches the widgets once the page itself is there. */
@Component({
  selector: 'widget-column',
  imports: [WidgetAreaComponent],
  template: `
    @defer {
      <widget-area />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class WidgetColumnComponent {}
