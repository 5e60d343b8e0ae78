/*
 * Extends the general search input and also renders one inside itself. The inherited inputs are
 * handed to the inner box, and its `termChanged` is emitted again from here, 200 ms after typing
 * pauses.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { SearchInputComponent } from '@app/ui/forms/inputs/search-input.component';
import { or } from '@app/ui/input-transforms';

/** The search box over a list of people: reports the term while it is typed. */
@Component({
  selector: 'contact-browser-search',
  imports: [SearchInputComponent],
  template: `
    <search-input
      [inputElementId]="inputElementId()"
      [placeholder]="placeholder()"
      [searchTerm]="searchTerm()"
      [disabled]="disabled()"
      [hasExecuteButton]="false"
      [termDebounceTimeInMs]="200"
      [inputStyleOverrides]="style"
      (termChanged)="termChanged.emit($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 12px;
      padding: 0 20px;
    }
  `,
})
export class ContactBrowserSearchComponent extends SearchInputComponent {
  /**
   * Replaces the inherited input to give it a default id. Two such boxes on one page need ids of
   * their own.
   */
  override readonly inputElementId = input('contact-browser-search', {
    transform: or('contact-browser-search'),
  });

  /**
   * Passed to the inner box as overrides, since this component's scoped styles don't reach into
   * it.
   */
  protected readonly style = {
    width: '100%',
    height: '34px',
    border: `1px solid ${BrontideColor.GrayChateau}`,
    'border-radius': '4px',
    'padding-left': '9px',
    'padding-right': '9px',
  };
}
