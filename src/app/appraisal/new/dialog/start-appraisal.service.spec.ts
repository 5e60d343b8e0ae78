/*
 * Checks that the end of a user's scope lowers the start guard while a start is still under way.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { StartAppraisalService } from './start-appraisal.service';

describe('StartAppraisalService', () => {
  it('leaves the way free for the next user when a login cut off the last start', () => {
    setUpAppraisal();
    const service = TestBed.inject(StartAppraisalService);
    // Not awaited: the guard goes up before the first await inside the service, so the next line
    // can see it already.
    void service.fromCatalogue({ gid: 1 } as VehicleTrim, []);
    expect(service.isStarting()).toBe(true);
    TestBed.inject(UserScope).end();
    expect(service.isStarting()).toBe(false);
  });
});
