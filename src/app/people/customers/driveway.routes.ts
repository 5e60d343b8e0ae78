import { Routes } from '@angular/router';
import { DrivewayInvitationPageComponent } from './invitations/pages/driveway-invitation-page.component';
import { DrivewayInvitationsListPageComponent } from './invitations/pages/driveway-invitations-list-page.component';

export const drivewayRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'invites' },
  { path: 'invites', component: DrivewayInvitationsListPageComponent },
  { path: 'invite/:inviteId', component: DrivewayInvitationPageComponent },
];
