/*
 * Saves the session user's own profile, dealership and password through ChangeSender. A save hands
 * over two functions: send, which makes the request, and readBack, which finds out whether the
 * change is in place. For profile fields readBack goes through readIf, which authenticates again
 * and compares the user it gets with the changes; for a password it tries the new one.
 */
import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import type { VexaDealer, VexaUser } from '@app/core/session/model/user';
import { type UserChanges, isProfileError } from '@app/core/session/vexa/profile-changes';
import type { PasswordChange } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { hasTaken } from '@app/core/utils/changes-since';

/** Saves fields of the logged-in user and of his dealership, as the session holds them. */
@Injectable({ providedIn: 'root' })
export class OwnRecordService {
  private readonly changes = inject(ChangeSender);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  saveUser(changes: UserChanges): Promise<Outcome<VexaUser>> {
    return this.changes.send({
      send: async () => {
        const result = await this.vexaService.updateProfile(changes);
        // updateProfile can resolve to nothing or to an error object. Throwing turns both into a
        // failed send, so an error is never handed on as if it were the user.
        if (!result || isProfileError(result)) throw result?.error;
        return result;
      },
      readBack: () => this.readIf((user) => hasTaken(user, changes)),
    });
  }

  saveDealer(changes: Partial<VexaDealer>): Promise<Outcome<unknown>> {
    return this.changes.send<unknown>({
      send: () => this.vexaService.updateDealerProfile(changes),
      // The dealership sits inside the user's profile, so the same fresh user answers for it.
      readBack: () => this.readIf(({ profile }) => hasTaken(profile.dealer, changes)),
    });
  }

  /** Whoever can log in with the new one has it. */
  changePassword(record: PasswordChange): Promise<Outcome<unknown>> {
    // Taken before the request, so the check uses the address held when the change began.
    const email = this.vexaService.user?.email ?? '';
    return this.changes.send<unknown>({
      send: () => this.vexaService.updatePassword(record),
      readBack: () => this.authService.knows(email, record.password),
    });
  }

  /** The whole application follows what is read. */
  private async readIf(isSaved: (user: VexaUser) => boolean): Promise<VexaUser | null> {
    const user = await this.authService.reauthenticate();
    // Null covers two cases: no user came back, or one came back without the changes.
    return user && isSaved(user) ? user : null;
  }
}
