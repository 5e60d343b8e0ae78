/*
 * Maps the addresses of the address book onto one page component. An empty path redirects to the
 * contacts view, and one or two segments are read as a view and an optional record. isKnownView
 * redirects unknown view names to the contacts, AddressBookGuard is asked both on entering and on
 * leaving, and UnsavedWork is answered from the store.
 */
import { inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  RedirectCommand,
  Router,
  Routes,
  UrlMatchResult,
  UrlSegment,
} from '@angular/router';
import { AddressBookGuard } from '@app/shell/guards/address-book.guard';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { AddressBookRouteParam, AddressBookViewType } from './model/codes';
import { AddressBookPageComponent } from './pages/address-book-page.component';
import { AddressBookService } from './store/address-book.service';
import { AddressBookStore } from './store/address-book.store';

function isKnownView({ params }: ActivatedRouteSnapshot): boolean | RedirectCommand {
  const views: string[] = Object.values(AddressBookViewType);
  const isKnown = views.includes(params[AddressBookRouteParam.viewType]);
  return isKnown || new RedirectCommand(inject(Router).parseUrl('/address-book/contacts'));
}

/**
 * Runs as a provider factory, where inject is allowed. The callbacks run later, outside it, so
 * both services are fetched up front.
 */
function unsavedWork(): UnsavedWork {
  const store = inject(AddressBookStore);
  const addressBook = inject(AddressBookService);
  return {
    isPending: () => store.hasPendingWork(),
    isSaving: () => {
      // Read at call time, so work on groups or a contact begun since then counts.
      const { isLoadingContact, isLoadingGroups } = store.getState();
      return isLoadingContact || isLoadingGroups;
    },
    forget: () => addressBook.onNavigateAwayFromAddressBook(),
  };
}

/** One route for both forms of the address: the page stays when a record is added to it. */
function matchViewAndRecord(segments: UrlSegment[]): UrlMatchResult | null {
  // For example, contacts/12 gives viewType contacts and recordId 12, while contacts alone gives
  // no recordId key. No segments, or three, return null and the route doesn't match.
  const [viewType, recordId] = segments;
  if (!viewType || segments.length > 2) return null;
  return { consumed: segments, posParams: { viewType, ...(recordId && { recordId }) } };
}

export const addressBookRoutes: Routes = [
  {
    path: '',
    providers: [AddressBookGuard, { provide: UnsavedWork, useFactory: unsavedWork }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: AddressBookViewType.Contacts },
      {
        matcher: matchViewAndRecord,
        component: AddressBookPageComponent,
        canActivate: [isKnownView, AddressBookGuard],
        canDeactivate: [AddressBookGuard],
      },
    ],
  },
];
