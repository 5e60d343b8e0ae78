/*
 * Hands its address straight on to outside-frame, and adds only a host that fills the width and
 * height of its parent.
 */
import { Component, input } from '@angular/core';
import { OutsideFrameComponent } from './outside-frame.component';

/** Shows an outside page by its address. */
@Component({
  selector: 'src-iframe',
  imports: [OutsideFrameComponent],
  template: `<outside-frame [src]="src()" />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class SrcIframeComponent {
  readonly src = input<string | null>();
}
