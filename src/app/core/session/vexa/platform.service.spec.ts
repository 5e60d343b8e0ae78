/*
 * Checks that PlatformService picks the website anew when a login is announced, with a plain
 * object in place of VexaService.
 */
import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/platform/environment';
import { Subject } from 'rxjs';
import { PlatformService } from './platform.service';
import { VexaService } from './vexa.service';

it('moves to the Canadian website when a Canadian user logs in', () => {
  const onLogin$ = new Subject<void>();
  const vexaService = { onLogin$, isCanadaUser: false, isAuthenticated: () => true };
  TestBed.configureTestingModule({
    providers: [{ provide: VexaService, useValue: vexaService }],
  });
  const platform = TestBed.inject(PlatformService);
  const { us, ca } = environment.website;

  // Holds only while the address of the test page itself is neither Canadian nor a tavren one.
  expect([platform.websiteUrl, platform.allowSignup, platform.fromWebsite]).toEqual([
    us,
    true,
    false,
  ]);
  // The flag has to change before the login is announced, because the service reads it at that
  // moment.
  vexaService.isCanadaUser = true;
  onLogin$.next();
  expect([platform.websiteUrl, platform.getTermsUrl()]).toEqual([ca, `${ca}terms-of-use/`]);
});
