/*
 * Checks where openNewDealership leads when the address bar is ahead of the router, with
 * navigation and notifications replaced by stubs.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import type { VexaUser } from '@app/core/session/model/user';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { openNewDealership } from './dealer-switch';

it('leads a tab whose vehicle is still opening to the list of the new dealership', () => {
  const goToDealerProfileSwitch = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: { goToDealerProfileSwitch, url: '/' } },
      { provide: NotificationService, useValue: { showSuccess: vi.fn() } },
    ],
  });
  // The router's stub still says "/", so only code that reads location can turn this record into
  // "/report/active".
  history.replaceState(null, '', '/appraisal/5004');
  const user = { profile: { dealer: { name: 'Lakeshore' } } } as VexaUser;
  openNewDealership(TestBed.inject(Injector), user);
  // The address outlives the test, so it is put back for those that follow.
  history.replaceState(null, '', '/');
  expect(goToDealerProfileSwitch).toHaveBeenCalledWith('/report/active');
});
