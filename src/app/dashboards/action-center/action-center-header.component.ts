/*
 * Draws a title bar with a menu icon, the page title and the dealership filter, and keeps no state
 * of its own. A press on the icon slides the sidebar in through its service, while a chosen
 * dealership goes up to the parent, which has to do any loading for it. From 1024 pixels of width
 * the styles hide the icon.
 */
import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { GroupDealershipFiltersComponent } from '../dealers/group-dealership-filters.component';

@Component({
  selector: 'action-center-header',
  imports: [BrontIconComponent, GroupDealershipFiltersComponent, TranslatePipe],
  template: `
    <bront-icon
      class="menu"
      name="menu"
      label="sidebar.open"
      isClickable
      [fontSizePx]="24"
      (onClick)="showSidebar()"
    />
    <h1>{{ 'actionCenter.title' | translate }}</h1>
    <group-dealership-filters
      unchosen="allDealershipsSelectOption"
      (onDealerSelected)="handleChangeDealer($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
    }

    h1 {
      flex: 1;
      font: 22px / 28px var(--font-medium);
      white-space: nowrap;
    }

    @media (min-width: 1024px) {
      .menu {
        display: none;
      }
    }
  `,
})
export class ActionCenterHeaderComponent {
  /**
   * Repeats what the filter reports, null included, without checking whether it differs from the
   * choice before.
   */
  readonly onDealerChange = output<string | null>();

  private readonly sidebar = inject(SidebarService);

  protected showSidebar(): void {
    this.sidebar.slideIn();
  }

  protected handleChangeDealer(dealerId: string | null): void {
    this.onDealerChange.emit(dealerId);
  }
}
