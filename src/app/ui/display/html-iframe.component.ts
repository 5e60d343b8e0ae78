import { Component, input } from '@angular/core';
import { OutsideFrameComponent } from './outside-frame.component';

/** Shows a complete document that comes as text, such as a vehicle-history report. */
@Component({
  selector: 'html-iframe',
  imports: [OutsideFrameComponent],
  template: `<outside-frame [html]="html()" />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class HtmlIframeComponent {
  readonly html = input<string | null>();
}
