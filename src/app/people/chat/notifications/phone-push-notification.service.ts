/*
 * Registers a phone for the user who logs in, with the token that the shell's plugin supplies. The
 * token outlives a logout, so a later login asks the plugin only if none is held yet.
 */
import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { logError } from '@app/core/session/http/errors';
import type { VexaUser } from '@app/core/session/model/user';
import { sameStill } from '@app/core/utils/still';
import { PushNotificationService } from './push-notification.service';
import { PushPluginService } from './push-plugin.service';

@Injectable({ providedIn: 'root' })
export class PhonePushNotificationService extends PushNotificationService {
  protected readonly service = 'firebase-push';
  private readonly plugin = inject(PushPluginService);

  get isAvailable(): boolean {
    return environment.firebase.enabled && this.plugin.isAvailable;
  }

  override setUp(user: VexaUser): void {
    if (!this.isAvailable) return;
    super.setUp(user);
    if (!this.isRegistered) this.registerDevice().catch(logError);
  }

  private async registerDevice(): Promise<void> {
    // Getting the token can take as long as the permission prompt stays open. If the user has
    // changed by then, the token must not be registered under the wrong profile.
    const isSameUser = sameStill(() => this.user);
    const token = this.token ?? (await this.plugin.getToken());
    if (isSameUser()) await this.register(token);
  }
}
