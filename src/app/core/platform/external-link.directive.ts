import { Directive, ElementRef, computed, inject, input } from '@angular/core';
import { isNativeApp } from './device-tests';
import { openInNewTab, openUrl } from './open';
import { safeUrl } from './safe-url';

/** Links of templates that import it never leave the application's own window. */
@Directive({
  selector: '[href]',
  host: { '[attr.href]': 'address()', '(click)': 'open($event)' },
})
export class ExternalLinkDirective {
  readonly href = input<string | null>();
  protected readonly address = computed(() => safeUrl(this.href()));

  private readonly target =
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.getAttribute('target');

  protected open(event: Event): void {
    event.preventDefault();
    if (this.target === '_blank' && isNativeApp()) openUrl(this.address());
    else openInNewTab(this.address());
  }
}
