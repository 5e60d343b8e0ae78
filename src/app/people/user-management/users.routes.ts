/*
 * Lays out the addresses of user management and decides when leaving them needs a question. Two
 * guards share the work: one for leaving the pages as a whole, one for leaving a user's view while
 * editing. Both read the state of UserManagementService at the moment of leaving.
 */
import { inject } from '@angular/core';
import { CanDeactivateFn, CanMatchFn, Routes } from '@angular/router';
import { UserDetailView } from '@app/people/users/model/codes';
import { UserManagementLeaveGuard } from '@app/shell/guards/user-management-leave.guard';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { UserDetailContainerComponent } from './pages/user-detail-container.component';
import { UserManagementPageComponent } from './pages/user-management-page.component';
import { UserManagementService } from './store/user-management.service';

/**
 * Runs as a factory, where inject is allowed; the functions it returns use the service later and
 * read fresh state at each call.
 */
function unsavedWork(): UnsavedWork {
  const users = inject(UserManagementService);
  return {
    isPending: () => {
      const { isEditingSelectedUser, numCheckedUsers } = users.getState();
      // Checked users count as pending here, since leaving the pages clears them.
      return isEditingSelectedUser || numCheckedUsers > 0;
    },
    isSaving: () => users.getState().isLoading,
    forget: () => users.onNavigateAwayFromUserManagement(),
  };
}

/** While a user is edited the list is covered, but not the browser's way back to another one. */
const asksWhileEditing: CanDeactivateFn<unknown> = () => {
  // Injected at once, as the functions below may run after the injection context has ended.
  // Checked users aren't asked about, because they survive a move between users.
  const users = inject(UserManagementService);
  return inject(LeavingService).mayLeave({
    isPending: () => users.getState().isEditingSelectedUser,
    isSaving: () => users.getState().isLoading,
    forget: () => users.setIsEditing(false),
  });
};

const views: readonly string[] = Object.values(UserDetailView);

/**
 * Compares the first remaining segment with the known views. An unknown one, as in users/12/foo,
 * falls through to the wildcard, which leads to the account details.
 */
const isKnownView: CanMatchFn = (_route, [view]) => views.includes(view?.path ?? '');

/**
 * Order matters: a wildcard matches whatever reaches it, so it has to come last among its
 * siblings.
 */
export const usersRoutes: Routes = [
  {
    path: '',
    providers: [UserManagementLeaveGuard, { provide: UnsavedWork, useFactory: unsavedWork }],
    children: [
      {
        path: 'users',
        component: UserManagementPageComponent,
        // Here and not on the user's route, or each click on a user would end the visit.
        canDeactivate: [UserManagementLeaveGuard],
        children: [
          {
            path: ':userId',
            children: [
              {
                path: ':viewId',
                component: UserDetailContainerComponent,
                canMatch: [isKnownView],
                canDeactivate: [asksWhileEditing],
              },
              { path: '**', redirectTo: UserDetailView.AccountDetails },
            ],
          },
        ],
      },
      { path: '**', redirectTo: 'users' },
    ],
  },
];
