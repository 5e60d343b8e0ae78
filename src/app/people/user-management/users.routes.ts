import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { UserDetailView } from '@app/people/users/model/codes';
import { UserManagementLeaveGuard } from '@app/shell/guards/user-management-leave.guard';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { UserDetailContainerComponent } from './pages/user-detail-container.component';
import { UserManagementPageComponent } from './pages/user-management-page.component';
import { UserManagementService } from './store/user-management.service';

function unsavedWork(): UnsavedWork {
  const users = inject(UserManagementService);
  return {
    isPending: () => {
      const { isEditingSelectedUser, numCheckedUsers } = users.getState();
      return isEditingSelectedUser || numCheckedUsers > 0;
    },
    forget: () => users.onNavigateAwayFromUserManagement(),
  };
}

export const usersRoutes: Routes = [
  {
    path: '',
    providers: [UserManagementLeaveGuard, { provide: UnsavedWork, useFactory: unsavedWork }],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'users' },
      {
        path: 'users',
        component: UserManagementPageComponent,
        // Here and not on the user's route, or each click on a user would end the visit.
        canDeactivate: [UserManagementLeaveGuard],
        children: [
          {
            path: ':userId',
            pathMatch: 'full',
            redirectTo: `:userId/${UserDetailView.AccountDetails}`,
          },
          { path: ':userId/:viewId', component: UserDetailContainerComponent },
        ],
      },
    ],
  },
];
