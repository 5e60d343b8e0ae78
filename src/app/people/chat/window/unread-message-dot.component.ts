/*
 * Draws an 8px blue dot by styles alone; whoever places it decides when it shows.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'unread-message-dot',
  template: '',
  styles: `
    :host {
      display: block;
      place-self: center;
      width: 8px;
      height: 8px;
      border-radius: 50%;
      background: var(--color-blue);
    }
  `,
})
export class UnreadMessageDotComponent {}
