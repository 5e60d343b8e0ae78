/*
 * Builds the account panel from two signals, the current user and the consumer address of the
 * user's dealership, so its entries follow both without being refreshed by hand. A stream of
 * dealership ids drives the address: a new id clears it and starts a request, whose answer counts
 * while that dealership is still the current one. Clicks on entries go through one handler, which
 * announces the click and slides the sidebar out before it does the work of the chosen entry. The
 * select for several dealerships is imported at run time and appears once the account store
 * reports a choice.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  Injector,
  Type,
  computed,
  inject,
  output,
  signal,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { openUrl } from '@app/core/platform/open';
import { SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { SidebarService } from './sidebar.service';
import { USER_ACCOUNT_MENU, UserAccountMenuItem, isVisible } from './user-account-menu-items';

/** The panel behind the user's thumbnail: who is signed in, and the entries of the account. */
@Component({
  selector: 'user-account-menu',
  imports: [AvatarComponent, BrontIconComponent, NgComponentOutlet, RouterLink, TranslatePipe],
  templateUrl: './user-account-menu.component.html',
  styleUrl: './user-account-menu.component.scss',
})
export class UserAccountMenuComponent extends BaseComponent {
  readonly itemClick = output<void>();

  private readonly sidebarService = inject(SidebarService);
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly injector = inject(Injector);

  /**
   * Null stands for no known address: before the first answer, while a new dealership's answer is
   * awaited, and after a failed request.
   */
  private readonly dealerConsumerUrl = signal<string | null>(null);

  protected readonly user = this.vexaService.currentUser;
  /** The next user of the same dealership is another salesperson. */
  private readonly quillonConsumerUrl = computed(() => {
    const url = this.dealerConsumerUrl();
    // The salesperson is appended with an ampersand, so the address has to bring a query of its
    // own: 'page?d=1' becomes 'page?d=1&salesperson=' and the uuid. A null address passes through
    // `&&` unchanged, which the menu takes as no address.
    return url && `${url}&salesperson=${this.user()?.profile.uuid}`;
  });
  /** For users of several dealerships. */
  protected readonly dealerSelect = signal<Type<unknown> | null>(null);
  protected readonly name = computed(() => {
    const user = this.user();
    // The trim removes the blank that is left when one of the names is empty: '' and 'Lee' give
    // 'Lee'.
    return user ? `${user.first_name} ${user.last_name}`.trim() : '';
  });
  protected readonly menuItems = computed(() => {
    const [user, hasConsumerUrl] = [this.user(), this.quillonConsumerUrl() !== null];
    return USER_ACCOUNT_MENU.filter((item) => isVisible(item, user, hasConsumerUrl));
  });

  constructor() {
    super();
    // The element is looked up once, but its `hidden` is read inside the function below, so the
    // answer reflects the panel's state at the time of the call.
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    swallowOutsideClicks(
      () => !nativeElement.hidden,
      () => '.user-menu',
    );
    // Users without a dealership are passed over, and a repeated id is dropped, so other changes
    // to the user fetch nothing: the ids 7, 7, 9 lead to two requests.
    this.takeUntilDestroyed(this.vexaService.user$)
      .pipe(
        filter((user) => user !== null),
        map((user) => user.profile.dealer?.id),
        filter((dealerId) => dealerId !== undefined),
        distinctUntilChanged(),
      )
      .subscribe((dealerId) => this.handleDealerIdChange(dealerId));
    void this.followDealerChoices();
  }

  protected handleMenuItemClick(id: UserAccountMenuItem, event: Event): void {
    this.itemClick.emit();
    this.sidebarService.slideOut();
    if (id === UserAccountMenuItem.LaunchCustomerExperience) {
      this.launchCustomerExperience(event);
    } else if (id === UserAccountMenuItem.Logout) {
      this.logout();
    }
  }

  private async followDealerChoices(): Promise<void> {
    // Importing here instead of at the top keeps these two out of the code that the sidebar needs
    // to start.
    const { MyAccountStore, MyProfileDealerSelectComponent } = await import('@app/signed-in');
    // After the await above `inject` would throw, because the injection context has ended; the
    // injector kept in a field still works. A missing list counts as empty, so it takes two
    // dealerships for a choice.
    const hasChoice$ = this.injector
      .get(MyAccountStore)
      .selectBoolean$(({ dealerChoices }) => (dealerChoices?.length ?? 0) > 1);
    this.takeUntilDestroyed(hasChoice$).subscribe((hasChoice) =>
      this.dealerSelect.set(hasChoice ? MyProfileDealerSelectComponent : null),
    );
  }

  private launchCustomerExperience(event: Event): void {
    event.stopPropagation();
    // Nothing waits for this request: the address opens whether or not the event gets logged.
    this.appraisalApi.logEvent('showroomvisit').subscribe();
    this.itemClick.emit();
    openUrl(this.quillonConsumerUrl());
  }

  private logout(): void {
    this.appraisalStore.setAppraisal();
    this.authService.logout(SessionExpiredReason.USER_TRIGGERED);
  }

  private async handleDealerIdChange(dealerId: number): Promise<void> {
    // Compares with the user at the time of the call, not at the start. If the dealership changes
    // from 7 to 9 while the request for 7 is running, the late answer for 7 is dropped and can't
    // replace the address for 9.
    const isSameDealer = () => this.vexaService.user?.profile.dealer?.id === dealerId;
    // Cleared before the request, or the entry would lead to the former dealership until the
    // answer arrives.
    this.dealerConsumerUrl.set(null);
    try {
      const { data } = await this.appraisalApi.getQuillonConsumerUrl();
      if (isSameDealer()) this.dealerConsumerUrl.set(data?.quillonUrl ?? null);
    } catch {
      // Without an address there is no entry.
    }
  }
}
