/*
 * Opens the dialogs and confirmations of the address book and hands their results back as
 * observables. The dialogs for records go through `open`, which loads their components on demand;
 * the confirmations go through `confirm`, which passes on a yes and drops the rest. Callers of the
 * first kind have to expect an empty result, while callers of the second can act on whatever
 * arrives. The interfaces describe what goes into a dialog and, for group members, what comes out.
 */
import { Injectable, Signal, Type, inject } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import type { Choice } from '@app/core/common/choices';
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import { Translatable } from '@app/core/common/translatable';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { Observable, filter, from, map } from 'rxjs';
import { contactsDisplay, type AddressBookContact } from '../model/contact';
import type { AddressBookGroup } from '../model/group';

/**
 * Used as a type only: `typeof import(...)` is erased when compiled, so this line doesn't load the
 * dialogs. A normal import of the kit would undo the loading on demand in `open`.
 */
type DialogKit = typeof import('./dialog-kit');
/** They may come after the dialog. */
export type GroupChoices = Signal<readonly Choice<string, string>[]>;

export interface GroupMembersModalData {
  currentGroupMembersDict: Readonly<Record<string, boolean>>;
  allContacts: readonly AddressBookContact[];
  groupId: number;
}

export interface GroupMembersModalResult {
  /**
   * Typed as the literal `true`, so an object of this type can't report that nothing changed.
   */
  didChange: true;
  membersThatChanged: AddressBookContact[];
}

export interface AddContactsToGroupModalData {
  checkedContacts: readonly AddressBookContact[];
  groupChoices: GroupChoices;
}

/** Opens the dialogs of the address book. A dialog that is closed without a result answers nothing. */
@Injectable({ providedIn: 'root' })
export class AddressBookModalService {
  private readonly dialogs = inject(DialogService);
  private readonly confirmService = inject(ConfirmService);

  createContactViaModal(
    groupChoices: GroupChoices,
  ): Observable<AddressBookContact | null | undefined> {
    // Material's `disableClose` keeps a click on the backdrop or Escape from closing the dialog,
    // so a stray click doesn't throw away a half-filled contact.
    const options = { data: { groupChoices }, disableClose: true };
    return this.open((kit) => kit.CreateContactModalComponent, options);
  }

  createGroupViaModal(): Observable<AddressBookGroup | null | undefined> {
    return this.open((kit) => kit.CreateGroupModalComponent);
  }

  editGroupMembersViaModal(
    data: GroupMembersModalData,
  ): Observable<GroupMembersModalResult | null | undefined> {
    return this.open((kit) => kit.AbGroupMembersModalComponent, { data });
  }

  addContactsToGruopsViaModal(
    data: AddContactsToGroupModalData,
  ): Observable<AddressBookContact[] | null | undefined> {
    return this.open((kit) => kit.AddContactsToGroupModalComponent, { data });
  }

  // Each of these emits only when the user confirms.

  confirmDeleteContacts(count: number): Observable<true> {
    return this.confirmDelete({
      title: 'addressBook.modals.deleteContact.title',
      description: new Translatable('addressBook.modals.deleteContact.description', {
        count,
        itemsDisplay: contactsDisplay(count),
      }),
    });
  }

  confirmDeleteGroup(): Observable<true> {
    return this.confirmDelete({
      title: 'addressBook.modals.deleteGroup.title',
      description: 'addressBook.modals.deleteGroup.description',
    });
  }

  confirmDeleteGroups(): Observable<true> {
    return this.confirmDelete({
      title: 'common.areYouSure?',
      description: 'addressBook.modals.deleteGroups.description',
    });
  }

  confirmNavigateToPendingRequests(count: number): Observable<true> {
    // Prefix of all six keys below: `${texts}.cancel` becomes
    // 'addressBook.modals.viewPendingRequests.cancel'.
    const texts = 'addressBook.modals.viewPendingRequests';
    return this.confirm({
      title: countSensitiveTranslatable(`${texts}.title.singular`, `${texts}.title.plural`, count),
      description: countSensitiveTranslatable(
        `${texts}.description.singular`,
        `${texts}.description.plural`,
        count,
      ),
      cancelLabel: `${texts}.cancel`,
      confirmLabel: `${texts}.confirm`,
    });
  }

  private confirmDelete(data: ConfirmCancelModalConfig): Observable<true> {
    // `data` is spread last, so a label or width given by the caller wins over these defaults.
    return this.confirm({
      cancelLabel: 'common.cancel',
      confirmLabel: 'common.continue',
      buttonMinWidth: '50%',
      ...data,
    });
  }

  /**
   * `filter(Boolean)` drops false, null and undefined, and `map` narrows what is left to the
   * literal `true`. Subscribers need no check of their own, but work that must also happen after a
   * refusal can't be placed in their `next` handler.
   */
  private confirm(data: ConfirmCancelModalConfig): Observable<true> {
    return this.confirmService
      .confirmViaModal({
        data: { hasCancelButton: true, hasConfirmButton: true, ...data },
      })
      .pipe(
        filter(Boolean),
        map(() => true as const),
      );
  }

  /**
   * `Result` is not checked against the chosen component, as `choose` gives a `Type<unknown>`; it
   * is inferred from the return type of the calling method. That type therefore has to be kept in
   * step by hand with what the dialog passes to `close`.
   */
  private open<Result>(
    choose: (kit: DialogKit) => Type<unknown>,
    options: MatDialogConfig = {},
  ): Observable<Result | undefined> {
    // The import sits inside the function, so the kit is requested when `load` is called, not when
    // this service is created. Later calls get the module that is already loaded.
    const load = async () => choose(await import('./dialog-kit'));
    // `dialogs.open` is called as soon as this method runs, not on subscription; `from` only wraps
    // what it returns. Subscribing twice to the result thus doesn't call it twice.
    return from(this.dialogs.open<Result>(load, options));
  }
}
