/*
 * Lists the unread notifications, newest first, and lets the user open one or mark them all as
 * read. The feed service owns the list: this component derives count, badge and rows from it and
 * never removes an entry itself. A successful marking changes the feed, and the signals here
 * follow. The device's push service decides whether the menu offers to allow notices.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/navigation/nav.service';
import { textOfFailure } from '@app/core/session/http/outcome';
import type { UserNotification } from '@app/core/session/vexa/vexa-records';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { chunk } from '@app/core/utils/lists';
import { toStringOrNull } from '@app/core/utils/texts';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { isPutAway } from '../put-away';
import { DEVICE_PUSH } from './device-push';
import { NotificationFeedService } from './notification-feed.service';

const MOST_COUNTED = 99;
/**
 * With 120 rows the parts hold 50, 50 and 20.
 */
const ROWS_AT_ONCE = 50;

/** The sidebar's bell, with what the user hasn't read yet. */
@Component({
  selector: 'notifications-menu',
  imports: [
    BrontIconComponent,
    ClickOutsideDirective,
    ListStateComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './notifications-menu.component.html',
  styleUrl: './notifications-menu.component.scss',
})
export class NotificationsMenuComponent {
  protected readonly feed = inject(NotificationFeedService);
  private readonly push = inject(DEVICE_PUSH);
  private readonly navService = inject(NavService);
  private readonly sidebarService = inject(SidebarService);
  private readonly notificationService = inject(NotificationService);

  private readonly unread = toSignal(this.feed.unread, { initialValue: [] });
  protected readonly isPutAway = isPutAway();
  protected readonly isOpen = signal(false);
  protected readonly canAskForNotices = signal(false);
  protected readonly count = computed(() => this.unread().length);
  /**
   * 99 is shown as it is, 100 becomes '99+'.
   */
  protected readonly badge = computed(() =>
    this.count() > MOST_COUNTED ? `${MOST_COUNTED}+` : String(this.count()),
  );
  /**
   * toSorted makes a copy, so the array that the feed shares stays in its own order. The record
   * travels along because opening and marking need it whole.
   */
  private readonly rows = computed(() =>
    this.unread()
      .toSorted((a, b) => Date.parse(b.modified) - Date.parse(a.modified))
      .map((record) => ({
        record,
        title: toStringOrNull(record['title']),
        message: toStringOrNull(record['message']),
        time: dateTimeDisplay(record.modified),
      })),
  );
  /** Each is drawn when it comes into view. */
  protected readonly parts = computed(() => chunk(this.rows(), ROWS_AT_ONCE));

  constructor() {
    // Out of a sidebar that is slid in it lies over the page, too.
    const coversPage = () => this.isOpen() && !this.sidebarService.getState().collapsedMobile;
    // Escape closes the menu by way of the same signal that the toggle uses.
    closeOnEscape(() => this.isOpen.set(false), this.isOpen, coversPage);
    swallowOutsideClicks(this.isOpen);
  }

  /**
   * Asks the push service anew at each toggle, as its readiness may have changed since the last
   * one.
   */
  protected toggle(): void {
    this.isOpen.update((isOpen) => !isOpen);
    this.canAskForNotices.set(this.push.isAvailable && !this.push.ready);
  }

  /**
   * The offer disappears whatever the user answers. It can return at the next toggle if push still
   * isn't ready.
   */
  protected async allowNotices(): Promise<void> {
    await this.push.requestPermission();
    this.canAskForNotices.set(false);
  }

  /**
   * Closes the menu and the sidebar first, then navigates, and marks as read only at the end. A
   * notification without a link, or with one to the current page, is marked without navigation. If
   * the navigation doesn't succeed, it stays unread.
   */
  protected async open(notification: UserNotification): Promise<void> {
    this.isOpen.set(false);
    this.sidebarService.slideOut();
    const link = notification['link'];
    // Only a page of the application: the router takes nothing else.
    const leadsOn = typeof link === 'string' && !!link && link !== this.navService.url;
    // Whoever stays where he was, with what he is editing, comes back to the news later.
    if (leadsOn && !(await this.navService.navigateByUrl(link))) return;
    // Not awaited, and its outcome isn't shown: if the marking fails, the entry simply remains in
    // the list.
    void this.feed.markAsRead([notification]);
  }

  /**
   * Sends the list as it stands at the click. What arrives while the request runs isn't among its
   * ids and stays unread. On any outcome but 'taken' the feed keeps the entries, and the user sees
   * an error.
   */
  protected async markAllAsRead(): Promise<void> {
    const outcome = await this.feed.markAsRead(this.unread());
    if (outcome.kind === 'taken') return;
    this.notificationService.showError(textOfFailure(outcome, 'notifications.notMarked'));
  }
}
