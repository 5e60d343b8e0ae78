/*
 * Carries an account over in two steps: TolvanService checks the credentials, then VexaService
 * registers them. The second step runs only after the first has agreed, and a refusal in either
 * leaves as a thrown array, so that a caller can treat both alike.
 */
import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { firstValueFrom } from 'rxjs';

/** Accounts of the partner edition's former service. */
@Injectable({ providedIn: 'root' })
export class TavrenAccountService {
  private readonly tolvanService = inject(TolvanService);
  private readonly vexaService = inject(VexaService);

  /** Registers such an account here. Throws the reasons of a refusal. */
  async moveOver(userId: string, password: string, account: string) {
    const check = this.tolvanService.validateTavrenAccount(userId, password, account);
    const { valid, message } = await firstValueFrom(check);
    if (!valid) throw [message];

    const reply = await this.vexaService.registerTavrenAccount(userId, password, account);
    // An array holds the reasons of a refusal. A reply that is null or has an empty path is
    // refused as well, with 'Unknown Error' as the reason.
    if (reply && 'path' in reply && reply.path) return reply;
    throw Array.isArray(reply) ? reply : ['Unknown Error'];
  }
}
