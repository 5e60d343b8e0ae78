/*
 * Listens to the router from the moment the injector first builds the service, and copies a
 * referral code out of a finished navigation's address into SignupService. Resolving a route only
 * answers true and holds nothing up.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Resolve, Router } from '@angular/router';
import { SignupService } from '@app/core/session/auth/signup.service';
import { filter } from 'rxjs';

const REFERRAL = 'referral=';

/** From its first use on, keeps the referral code of any address for the sign-up. */
@Injectable({ providedIn: 'root' })
export class SignupResolver implements Resolve<boolean> {
  private readonly signupService = inject(SignupService);

  constructor() {
    inject(Router)
      .events.pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(({ url }) => this.keepReferral(url));
  }

  resolve(): boolean {
    return true;
  }

  private keepReferral(url: string): void {
    // '/signup?a=1&referral=X7' gives the parts 'a=1' and 'referral=X7', and 'X7' is kept; an
    // address without the parameter leaves an earlier code in place.
    const query = url.split('?').at(-1) ?? '';
    const referral = query.split('&').find((part) => part.includes(REFERRAL));
    if (referral) {
      this.signupService.referral = referral.split('=').at(-1) ?? null;
    }
  }
}
