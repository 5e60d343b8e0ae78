/*
 * Runs requests for the address book, keeps the loading flags in the store and shows the result to
 * the user. `change` takes a promise of an `Outcome` and reports refusals itself, while `run` and
 * `loadList` take Observables and leave messages to the caller's `error`. After a refusal because
 * the record is gone, `gone$` tells subscribers to load their lists again.
 */
import { Injectable, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import { NotificationClassName } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, Subject } from 'rxjs';
import type { AddressBookViewType } from '../model/codes';
import type { AddressBookState } from '../model/state';
import { AddressBookApiService, isGone } from './address-book-api.service';
import { AddressBookStore } from './address-book.store';

type LoadingFlag =
  | 'isLoadingContacts'
  | 'isLoadingContact'
  | 'isLoadingGroups'
  | 'isLoadingGroupMembers'
  | 'isRemovingGroups'
  | 'isLoadingRequests'
  | 'isResendingInvite';

interface Reaction<T> {
  flag: LoadingFlag;
  next: (reply: T) => void;
  error?: (failure: unknown) => void;
}

const toastOptions = { className: NotificationClassName.StandardAlert };

/** Calls the back end for the address book, and tells the user how it went. */
@Injectable({ providedIn: 'root' })
export class AddressBookCalls {
  private readonly store = inject(AddressBookStore);
  private readonly api = inject(AddressBookApiService);
  private readonly notificationService = inject(NotificationService);

  /** The lists are old. */
  readonly gone$ = new Subject<void>();

  /** Answers whether the change is made. `failed` is the text for a refusal without a known reason. */
  async change<T>(
    outcome: Promise<Outcome<T>>,
    { flag, next, failed }: Pick<Reaction<T>, 'flag' | 'next'> & { failed: string },
  ): Promise<boolean> {
    this.setFlag(flag, true);
    const ended = await outcome;
    this.setFlag(flag, false);
    // The flag is already off here, and `next` has run by the time the returned promise resolves,
    // so a caller that awaits it finds the state updated.
    if (ended.kind === 'taken') next(ended.reply);
    else this.notifyError(this.api.textOf(ended, failed));
    // Fires after the message and only for a refusal, so a reload never follows a taken change
    // from here.
    if (isGone(ended)) this.gone$.next();
    return ended.kind === 'taken';
  }

  run<T>(reply$: Observable<T>, { flag, next, error }: Reaction<T>): void {
    this.setFlag(flag, true);
    // The subscription isn't handed out. A caller that wants late replies dropped has to build
    // that into `reply$` beforehand, as with `whileSame`.
    reply$.subscribe({
      next: (reply) => {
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
  loadList<T>(
    view: AddressBookViewType,
    reply$: Observable<T>,
    { error, ...reaction }: Reaction<T>,
  ): void {
    const setFailed = (hasFailed: boolean) => {
      // Read at the time of the call, since another view's mark may have changed while this reply
      // was under way.
      const { failedLists } = this.store.getState();
      this.store.setState({ failedLists: { ...failedLists, [view]: hasFailed } });
    };
    // A new attempt starts without the mark of the last one.
    setFailed(false);
    this.run(reply$, {
      ...reaction,
      error: (failure) => {
        setFailed(true);
        error?.(failure);
      },
    });
  }

  notifySuccess(key: string): void {
    this.notificationService.showSuccess(key, toastOptions);
  }

  notifyError(key: string): void {
    this.notificationService.showError(key, toastOptions);
  }

  private setFlag(flag: LoadingFlag, isOn: boolean): void {
    this.store.setState({ [flag]: isOn } as Partial<AddressBookState>);
  }
}
