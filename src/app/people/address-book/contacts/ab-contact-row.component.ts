/*
 * Fits a contact into the shared browser row. The class extends that row's component to inherit
 * its inputs and outputs, and its own template passes them to an inner row and emits that row's
 * events again.
 */
import { Component, input } from '@angular/core';
import { ContactBrowserRowComponent } from '@app/ui/records/contact-browser-row.component';
import type { AddressBookContact, AddressBookSimpleContact } from '../model/contact';

/** A contact as a row: in the lists, in a group and in the dialogs. */
@Component({
  selector: 'ab-contact-row',
  imports: [ContactBrowserRowComponent],
  template: `
    @if (contact(); as person) {
      <contact-browser-row
        [avatarName]="person._ext.fullName || person.email"
        [avatarImageUrl]="photoOf(person)"
        [avatarColorSeed]="person.email"
        [lineOneText]="person._ext.fullNameOrEmailDisplay"
        [lineTwoText]="person._ext.jobTitleAndDealership"
        [showInvited]="person._ext.showInvited"
        [isSelected]="isSelected()"
        [isChecked]="isChecked()"
        [checkboxDisabled]="checkboxDisabled()"
        [showCheckbox]="showCheckbox()"
        [showIndicators]="showIndicators()"
        [showRemoveButton]="showRemoveButton()"
        [hideBorder]="hideBorder()"
        (onRowClick)="onRowClick.emit()"
        (isCheckedChanged)="isCheckedChanged.emit($event)"
        (removeButtonClicked)="removeButtonClicked.emit()"
      >
        <ng-content select="[rightContent]" ngProjectAs="[rightContent]" />
      </contact-browser-row>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AbContactRowComponent extends ContactBrowserRowComponent {
  /**
   * Unset or null draws no row. An input added to the base class also has to be bound in this
   * template, or setting it here has no effect.
   */
  readonly contact = input<AddressBookContact | AddressBookSimpleContact | null>();

  protected photoOf(person: AddressBookContact | AddressBookSimpleContact): string | null {
    // Only one of the two contact types declares an account, hence the check with in. The
    // account's photo comes before the contact's own, an empty one counts as missing, and null is
    // the last resort.
    return ('account' in person && person.account?.photo) || person.photo || null;
  }
}
