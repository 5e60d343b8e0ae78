import { Injectable, inject, signal } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { environment } from '@app/core/platform/environment';
import { FirebasePathType, FirebaseService } from '@app/core/platform/firebase.service';
import { pageReturned$ } from '@app/core/platform/page-hidden';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import type { Outcome } from '@app/core/session/http/outcome';
import type { UserNotification } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { sameStill } from '@app/core/utils/still';
import { BehaviorSubject, concatMap, map, merge } from 'rxjs';

/** What the user hasn't read yet. A node of the realtime database says when there is more. */
@Injectable({ providedIn: 'root' })
export class NotificationFeedService extends BaseService {
  readonly unread = new BehaviorSubject<UserNotification[]>([]);
  /** The notifications of the last fetch. */
  readonly onUpdate = new BehaviorSubject<UserNotification[]>([]);

  /** Until the first answer nobody knows whether there is anything. */
  readonly isKnown = signal(false);
  readonly hasFailed = signal(false);

  private readonly changes = inject(ChangeSender);
  private readonly vexaService = inject(VexaService);
  private readonly firebaseService = inject(FirebaseService);
  private lastModified: string | null = null;

  setUp(): void {
    this.isKnown.set(!environment.firebase.enabled);
    if (!environment.firebase.enabled) return;
    this.endSubscriptions();
    const trigger = this.firebaseService.object('notifications/snapshot', FirebasePathType.USER);
    const news$ = trigger.valueChanges().pipe(map(() => false));
    // Nobody reports what was read in another window or on another device.
    const returned$ = pageReturned$.pipe(map(() => true));
    this.takeUntilDestroyed(merge(news$, returned$))
      // One after the other: two at once would both bring the same notifications.
      .pipe(concatMap((areAll) => this.fetchLatest(areAll)))
      .subscribe({
        error: (error: unknown) => {
          logError(error);
          this.hasFailed.set(true);
        },
      });
  }

  tearDown(): void {
    this.endSubscriptions();
    this.lastModified = null;
    this.unread.next([]);
    this.onUpdate.next([]);
    this.isKnown.set(false);
    this.hasFailed.set(false);
  }

  /** Never rejects: the next change asks again from the same time on. */
  async fetchLatest(areAll = false): Promise<void> {
    const isSameList = sameStill(() => this.unread.value);
    const query = this.lastModified && !areAll ? { modified__gt: this.lastModified } : {};
    this.hasFailed.set(false);
    try {
      const fetched = await this.vexaService.getNotifications(query);
      // The reply may be older than what the user has read since.
      if (!isSameList()) return await this.fetchLatest(areAll);
      this.isKnown.set(true);
      if (areAll) this.unread.next(fetched ?? []);
      if (!fetched?.length) return;
      this.lastModified = this.getLastModified(fetched);
      const ids = new Set(fetched.map(({ id }) => id));
      const others = this.unread.value.filter(({ id }) => !ids.has(id));
      this.unread.next([...others, ...fetched]);
      this.onUpdate.next(fetched);
    } catch (error) {
      logError(error);
      this.hasFailed.set(true);
    }
  }

  getLastModified(notifications: readonly UserNotification[]): string | null {
    const [latest] = notifications.toSorted(
      (a, b) => Date.parse(b.modified) - Date.parse(a.modified),
    );
    return latest?.modified ?? null;
  }

  async markAsRead(notifications: UserNotification[]): Promise<Outcome<unknown>> {
    const ids = notifications.map(({ id }) => id);
    const outcome = await this.changes.send<unknown>({
      send: () => this.vexaService.readNotifications(notifications),
      readBack: async () => {
        const unread = await this.vexaService.getNotifications();
        return !unread.some(({ id }) => ids.includes(id)) || null;
      },
    });
    if (outcome.kind === 'taken') {
      this.unread.next(this.unread.value.filter(({ id }) => !ids.includes(id)));
    }
    return outcome;
  }
}
