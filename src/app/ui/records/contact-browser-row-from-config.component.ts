/*
 * Unpacks one configuration object into the separate inputs of `contact-browser-row` and passes
 * the row's events on unchanged. Content marked `rightContent` is projected through to the inner
 * row.
 */
import { Component, input, output } from '@angular/core';
import type { ContactBrowserRowConfig } from './contact-browser-row-config';
import { ContactBrowserRowComponent } from './contact-browser-row.component';

@Component({
  selector: 'contact-browser-row-from-config',
  imports: [ContactBrowserRowComponent],
  template: `
    @if (config(); as row) {
      <contact-browser-row
        [avatarName]="row.firstLastNameOrEmail"
        [avatarColorSeed]="row.email"
        [avatarImageUrl]="row.photoUrl"
        [lineOneText]="row.lineOneText"
        [lineTwoText]="row.lineTwoText"
        [showInvited]="row.showInvited"
        [isSelected]="row.isSelected"
        [isChecked]="row.isChecked"
        [showCheckbox]="row.showCheckbox"
        [showIndicators]="row.showIndicators"
        [showRemoveButton]="row.showRemoveButton"
        [hideBorder]="row.hideBorder"
        (onRowClick)="onRowClick.emit()"
        (isCheckedChanged)="isCheckedChanged.emit($event)"
        (removeButtonClicked)="removeButtonClicked.emit()"
      >
        <ng-content ngProjectAs="[rightContent]" />
      </contact-browser-row>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ContactBrowserRowFromConfigComponent {
  /**
   * Null or undefined renders no row at all. The object's flags replace the row's own defaults:
   * `showCheckbox` and `showIndicators` are true in a bare row but false in a fresh configuration.
   */
  readonly config = input<ContactBrowserRowConfig | null>();

  readonly onRowClick = output();
  /**
   * Carries the row's boolean on; `config` isn't changed, so the page has to supply a new one.
   */
  readonly isCheckedChanged = output<boolean>();
  readonly removeButtonClicked = output();
}
