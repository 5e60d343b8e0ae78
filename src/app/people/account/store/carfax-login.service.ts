import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { AddOnsAuthService } from '@app/people/credentials/add-ons-auth.service';
import { EMPTY, Observable, filter, map, tap } from 'rxjs';
import { MyAccountStore } from './my-account.store';

/** Connects the logged-in user to Carfax from where a report is missing. */
@Injectable({ providedIn: 'root' })
export class CarfaxLoginService {
  private readonly account = inject(MyAccountStore);
  private readonly addOns = inject(AddOnsAuthService);
  private readonly tolvan = inject(TolvanService);

  /** Emits once the vehicle's report can be asked for anew. */
  logIn(vin: string | null | undefined): Observable<void> {
    const { user } = this.account.getState();
    if (!user) return EMPTY;
    return this.addOns.loginToCarfaxViaModal(user).pipe(
      filter((changed) => changed !== user),
      tap((changed) => {
        this.tolvan.forget(`carfax/${vin}`);
        this.account.setUser(changed);
      }),
      map(() => undefined),
    );
  }
}
