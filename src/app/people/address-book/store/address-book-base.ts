/*
 * Gives the address book's store a common way to load data, show messages and keep the selection
 * and the page's address in step. `run` wraps a reply in a loading flag, and `loadList` adds a
 * failure mark for the view concerned. When a list arrives, a subclass first asks
 * `findNamedByRoute` for the record in the address and, after selecting, calls `bringRouteInLine`.
 * Both share `followedRoute`, which keeps an address that was already followed from overriding a
 * later click.
 */
import { inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { whileSame } from '@app/core/utils/still';
import { NotificationClassName } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable } from 'rxjs';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import { AddressBookRouteParam, AddressBookViewType } from '../model/codes';
import type { AddressBookState } from '../model/state';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookStore, findRecord } from './address-book.store';

type LoadingFlag =
  | 'isLoadingContacts'
  | 'isLoadingContact'
  | 'isLoadingGroups'
  | 'isLoadingGroupMembers'
  | 'isLoadingRequests'
  | 'isResendingInvite';

interface Reaction<T> {
  flag: LoadingFlag;
  next: (reply: T) => void;
  error?: (failure: unknown) => void;
}

const toastOptions = { className: NotificationClassName.StandardAlert };

/** How the address book calls the back end, tells the user and keeps to the page's address. */
export abstract class AddressBookBase extends AddressBookStore {
  protected readonly api = inject(AddressBookApiService);
  protected readonly modals = inject(AddressBookModalService);
  protected readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);

  /** The record that the address named last. A click on another one holds until the address changes. */
  protected followedRoute: string | null = null;

  /** Something that leaving the page would lose. */
  hasPendingWork(): boolean {
    // Checks count only in the view now shown; those in another view don't make the work pending.
    const { checkedCounts, selectedBrowseView } = this.state;
    return this.isEditing() || checkedCounts[selectedBrowseView] > 0;
  }

  isEditing(): boolean {
    return this.state.isEditingSelectedContact || this.state.isEditingSelectedGroup;
  }

  /** A reply that comes after the user has changed is dropped. */
  protected run<T>(reply$: Observable<T>, { flag, next, error }: Reaction<T>): void {
    this.setFlag(flag, true);
    reply$.pipe(whileSame(() => this.userScope.current)).subscribe({
      next: (reply) => {
        // The flag goes off before the reply is handed over, so `next` already sees a state that
        // isn't loading.
        this.setFlag(flag, false);
        next(reply);
      },
      error: (failure: unknown) => {
        this.setFlag(flag, false);
        error?.(failure);
      },
    });
  }

  /** A failure is told in the list's place. */
  protected loadList<T>(
    view: AddressBookViewType,
    reply$: Observable<T>,
    { error, ...reaction }: Reaction<T>,
  ): void {
    // Reads `failedLists` at each call, not once, so a mark set for another view in the meantime
    // survives.
    const setFailed = (hasFailed: boolean) =>
      this.setState({ failedLists: { ...this.state.failedLists, [view]: hasFailed } });
    setFailed(false);
    this.run(reply$, {
      ...reaction,
      error: (failure) => {
        setFailed(true);
        error?.(failure);
      },
    });
  }

  private setFlag(flag: LoadingFlag, isOn: boolean): void {
    // The cast is needed because TypeScript widens a computed key of a union type to a plain
    // string key.
    this.setState({ [flag]: isOn } as Partial<AddressBookState>);
  }

  protected notifySuccess(key: string): void {
    this.notificationService.showSuccess(key, toastOptions);
  }

  protected notifyError(key: string): void {
    this.notificationService.showError(key, toastOptions);
  }

  protected routeViewType(): string | undefined {
    return this.navService.routeParams[AddressBookRouteParam.viewType];
  }

  protected findNamedByRoute<T extends { id: number }>(
    view: AddressBookViewType,
    list: readonly T[],
  ): T | undefined {
    const id = Number(this.navService.routeParams[AddressBookRouteParam.recordId]);
    const route = `${view}/${id}`;
    // Without the second check, each reload of the list would jump back to the record in the
    // address and undo the user's click.
    if (this.routeViewType() !== view || route === this.followedRoute) return undefined;
    const record = findRecord(list, id);
    // Remembered only when found, so a record that this list lacks can still be picked from a
    // later one.
    if (record) this.followedRoute = route;
    return record;
  }

  protected bringRouteInLine(view: AddressBookViewType, selected: { id: number } | null): void {
    const isShown =
      this.navService.componentName() === ComponentName.AddressBookPageComponent &&
      this.routeViewType() === view;
    const routeId = this.navService.routeParams[AddressBookRouteParam.recordId] ?? '';
    // Both sides are text, with an empty one for none: id 7 equals "7", and no selection equals an
    // address without a record. Pending work holds the address still.
    if (!isShown || routeId === String(selected?.id ?? '') || this.hasPendingWork()) return;
    // Set before navigating, so that the new address already counts as followed when the next list
    // comes.
    this.followedRoute = `${view}/${selected?.id}`;
    void this.navService.goToAddressBookContact(selected?.id);
  }
}
