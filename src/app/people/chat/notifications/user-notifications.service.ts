/*
 * Ties device push, the notification feed and the notifications menu to the login: setUp starts
 * all three for a user, and the end of the user scope stops them.
 */
import { Injectable, inject } from '@angular/core';
import type { VexaUser } from '@app/core/session/model/user';
import { UserScope } from '@app/core/state/user-scope';
import { LateParts } from '@app/shell/frame/late-parts';
import { DEVICE_PUSH } from './device-push';
import { NotificationFeedService } from './notification-feed.service';
import { NotificationsMenuComponent } from './notifications-menu.component';

/** Starts with each login what tells the user of news, on this device and in the page. */
@Injectable({ providedIn: 'root' })
export class UserNotificationsService {
  private readonly push = inject(DEVICE_PUSH);
  private readonly feed = inject(NotificationFeedService);

  private readonly lateParts = inject(LateParts);

  constructor() {
    // Registered once, in the constructor, because this service lives as long as the app while
    // users come and go. Nothing else calls tearDown.
    inject(UserScope).onEnd(() => this.tearDown());
  }

  setUp(user: VexaUser): void {
    this.push.setUp(user);
    this.feed.setUp();
    this.lateParts.notifications.set(NotificationsMenuComponent);
  }

  private tearDown(): void {
    this.lateParts.notifications.set(null);
    this.push.tearDown();
    this.feed.tearDown();
  }
}
