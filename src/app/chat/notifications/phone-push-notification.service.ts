/*
 * Registers a phone for push notifications once a user is set up, provided that Firebase is
 * enabled and the plugin is there.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/session/http/errors';
import type { VexaUser } from '@app/session/model/user';
import { environment } from '@app/shell/platform/environment';
import { sameStill } from '@app/shell/utils/still';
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
    // Must follow `super.setUp`, because `isRegistered` compares the registered profile with the
    // current user.
    if (!this.isRegistered) this.registerDevice().catch(logError);
  }

  private async registerDevice(): Promise<void> {
    const isSameUser = sameStill(() => this.user);
    const token = this.token ?? (await this.plugin.getToken());
    // The user can change while the plugin fetches the token, and `register` would then file it
    // under the wrong profile.
    if (isSameUser()) await this.register(token);
  }
}
