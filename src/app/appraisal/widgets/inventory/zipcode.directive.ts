import { Directive } from '@angular/core';

/** Takes only keys that postal codes are made of. */
@Directive({ selector: '[zipcode]', host: { '(beforeinput)': 'check($event)' } })
export class ZipcodeDirective {
  protected check(event: InputEvent): void {
    if (/^[^a-zA-Z0-9- ]$/.test(event.data ?? '')) event.preventDefault();
  }
}
