import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { BehaviorSubject } from 'rxjs';
import { SisenseService } from './sisense.service';

it('shows the dealership that the user has switched to', () => {
  const userOf = (id: number) => ({ profile: { dealer: { id } } });
  const user$ = new BehaviorSubject(userOf(101));
  const auth = {
    user$,
    get user() {
      return user$.value;
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: auth },
      { provide: VexaApiService, useValue: {} },
    ],
  });
  const service = TestBed.inject(SisenseService);
  // Leaving the page resets it, still as the former dealership.
  service.reset();
  user$.next(userOf(102));
  expect(service.currentDealerId).toBe('102');
});
