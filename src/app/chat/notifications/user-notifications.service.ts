/*
 * Picks one push service for the device and runs it side by side with the notification feed. Both
 * start in `setUp` with the user and stop together when the user scope ends, so callers need no
 * tear-down of their own.
 */
import { Injectable, inject } from '@angular/core';
import type { VexaUser } from '@app/session/model/user';
import { isNativeApp } from '@app/shell/platform/device-tests';
import { UserScope } from '@app/shell/state/user-scope';
import { NotificationFeedService } from './notification-feed.service';
import { PhonePushNotificationService } from './phone-push-notification.service';
import type { PushNotificationService } from './push-notification.service';
import { WebPushNotificationService } from './web-push-notification.service';

/** Starts with each login what tells the user of news, on this device and in the page. */
@Injectable({ providedIn: 'root' })
export class UserNotificationsService {
  /**
   * Only the chosen branch is injected, so the other service is not created from here.
   */
  readonly push: PushNotificationService = isNativeApp()
    ? inject(PhonePushNotificationService)
    : inject(WebPushNotificationService);
  readonly feed = inject(NotificationFeedService);

  constructor() {
    inject(UserScope).onEnd(() => this.tearDown());
  }

  setUp(user: VexaUser): void {
    this.push.setUp(user);
    this.feed.setUp();
  }

  private tearDown(): void {
    this.push.tearDown();
    this.feed.tearDown();
  }
}
