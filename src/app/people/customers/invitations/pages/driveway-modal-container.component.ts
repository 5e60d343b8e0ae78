/*
 * Frames the projected page content with a title bar and tabs by filling the named slots of the
 * lookalike container. The marked tab is read from DrivewayStore, while choosing a tab only
 * navigates, so the mark follows the store and not the click. Closing and a double click on the
 * title go to the store as well.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { mediaSignal } from '@app/ui/media';
import { DrivewayTabId } from '../driveway-codes';
import { DrivewayStore } from '../driveway.store';
import { ModalLookalikeContainerComponent } from './modal-lookalike-container.component';

/** The frame of the invitation pages, with a tab for each. */
@Component({
  selector: 'driveway-modal-container',
  imports: [BrontIconComponent, ModalLookalikeContainerComponent, SimpleHorizontalTabsComponent],
  template: `
    <modal-lookalike-container
      title="driveway.modalTitle"
      (closeClicked)="store.closeModal()"
      (titleDoubleClicked)="store.logState()"
    >
      @if (isNarrow()) {
        <bront-icon
          headerFlexContent
          name="chevron_left"
          label="ui.back"
          isClickable
          [fontSizePx]="28"
          (onClick)="navService.navigateByUrl('/report/active')"
        />
      }
      <bront-icon
        headerTitleContent
        class="tile"
        svgIcon="driveway_appraisal"
        color="#ffffff"
        [fontSizePx]="isNarrow() ? 18 : 28"
      />
      <div bodyContent>
        @if (!state().sentSuccessVisible) {
          <simple-horizontal-tabs
            [tabs]="tabs"
            [selectedTab]="state().selectedTabId"
            (tabSelected)="openTab($event)"
          />
        }
        <ng-content />
      </div>
    </modal-lookalike-container>
  `,
  styles: `
    .tile {
      display: flex;
      padding: 4px;
      border-radius: 4px;
      background: var(--color-black);
    }

    simple-horizontal-tabs {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class DrivewayModalContainerComponent {
  protected readonly store = inject(DrivewayStore);
  protected readonly navService = inject(NavService);
  /**
   * One pixel below the 768px at which the container turns into a centred panel, so the back arrow
   * and the small icon go with the full-width layout. Change both widths together.
   */
  protected readonly isNarrow = mediaSignal('(max-width: 767px)');
  /**
   * The tabs are left out while the success panel shows, which has buttons to the same two places.
   */
  protected readonly state = this.store.selectSignal(({ selectedTabId, sentSuccessVisible }) => ({
    selectedTabId,
    sentSuccessVisible,
  }));
  /**
   * The ids have to be the values that selectedTabId takes, or no tab would be marked.
   */
  protected readonly tabs = [
    { id: DrivewayTabId.INVITE_EDIT, label: 'driveway.navTabs.sendNew' },
    { id: DrivewayTabId.INVITE_LIST, label: 'driveway.navTabs.inviteList' },
  ];

  /**
   * Whatever is not the edit tab leads to the list, so a third tab would need a branch of its own
   * here.
   */
  protected openTab(id: unknown): void {
    if (id === DrivewayTabId.INVITE_EDIT) void this.navService.goToNewDrivewayInvite();
    else void this.navService.goToDrivewayInvitesList();
  }
}
