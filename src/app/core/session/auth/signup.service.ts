import { Injectable } from '@angular/core';

/** Carries the referral code of a visit from the page it arrived on to the registration. */
@Injectable({ providedIn: 'root' })
export class SignupService {
  referral: string | null = null;
}
