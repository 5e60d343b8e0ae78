/*
 * Lists the invitations held by DrivewayStore and lets one be opened for editing. Creating the
 * page tells the store that the list was reached; records, loading, failure and busy ids then come
 * back as signals, so the page holds no copy to keep in step.
 */
import { Component, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { isManagerRole } from '@app/core/common/roles';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { chunk } from '@app/core/utils/lists';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import type { DrivewayInviteRecord } from '../driveway-invite';
import { DrivewayLinkStatusTextComponent } from '../driveway-link-status-text.component';
import { DrivewayStore } from '../driveway.store';
import { DrivewayModalContainerComponent } from './driveway-modal-container.component';

/**
 * Size of one part of the list: 120 records would make three parts, the last with 20.
 */
const ROWS_AT_ONCE = 50;

/** The invitations that were sent, and how far their customers have got. */
@Component({
  selector: 'driveway-invitations-list-page',
  imports: [
    DrivewayLinkStatusTextComponent,
    DrivewayModalContainerComponent,
    ListStateComponent,
    TextButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './driveway-invitations-list-page.component.html',
  styleUrl: './driveway-invitations-list-page.component.scss',
})
export class DrivewayInvitationsListPageComponent extends BasePageComponent {
  protected readonly store = inject(DrivewayStore);
  private readonly user = inject(VexaService).currentUser;

  private readonly records = this.store.selectSignal((state) => state.records);
  /** Each is drawn when it comes into view. */
  protected readonly parts = computed(() => chunk(this.records(), ROWS_AT_ONCE));
  protected readonly isLoading = this.store.selectSignal((state) => state.isLoadingRecords);
  protected readonly hasFailed = this.store.selectSignal((state) => state.didLoadingFail);
  private readonly busyInvites = this.store.selectSignal((state) => state.busyInvites);
  /**
   * Follows the current user as a signal; while there is none, the role passed on is undefined.
   */
  protected readonly isManager = computed(() => isManagerRole(this.user()?.profile.user_role));

  constructor() {
    super(ComponentName.DrivewayInvitationsListPageComponent);
    this.store.onListLanding();
  }

  /**
   * The store keeps busy ids as text, so the numeric id has to be converted: 50 would not be found
   * in a list holding '50'.
   */
  protected isBusy({ id }: DrivewayInviteRecord): boolean {
    return this.busyInvites().includes(String(id));
  }

  /**
   * Selects the record before navigating, so the store already knows it when the edit page lands.
   */
  protected edit(record: DrivewayInviteRecord): void {
    this.store.selectRecord(record);
    void this.navService.goToDrivewayInvite(record.id);
  }
}
