import {
  Component,
  DOCUMENT,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  inject,
} from '@angular/core';

/** The place of a page where toasts appear. */
@Component({
  selector: 'notification-outlet',
  template: '',
  styleUrl: './notification-outlet.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { 'aria-live': 'polite' },
})
export class NotificationOutletComponent {
  constructor() {
    const document = inject(DOCUMENT);
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    // A page waits for its saves before it is left: that one failed is read on the next page. A notice
    // in the page is about that page.
    inject(DestroyRef).onDestroy(() => {
      const failures = nativeElement.querySelectorAll('.toast:has(.standard-alert .error)');
      const outlet = document.querySelector<HTMLElement>('notification-outlet');
      if (failures.length === 0 || !outlet || nativeElement.closest('modal')) return;
      outlet.append(...failures);
      if (outlet.popover) raise(outlet);
    });
  }
}

/** Dialogs open in the browser's top layer, where only what was shown last lies on top. */
export function raise(outlet: HTMLElement): void {
  outlet.hidePopover();
  outlet.showPopover();
}
