import { Directive } from '@angular/core';

/** Lets only what postal codes are made of into a text field. */
@Directive({ selector: '[zipcode]', host: { '(beforeinput)': 'check($event)' } })
export class ZipcodeDirective {
  protected check(event: InputEvent): void {
    if (event.data && !/^[a-zA-Z0-9- ]*$/.test(event.data)) event.preventDefault();
  }
}
