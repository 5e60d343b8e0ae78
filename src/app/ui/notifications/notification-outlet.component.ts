import { Component, ViewEncapsulation } from '@angular/core';

/** The place of a page where toasts appear. */
@Component({
  selector: 'notification-outlet',
  template: '',
  styleUrl: './notification-outlet.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { 'aria-live': 'polite' },
})
export class NotificationOutletComponent {}
