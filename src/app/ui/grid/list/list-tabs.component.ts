/*
 * Draws a row of tabs, each a router link around a stat block, and tells the parent which one was
 * chosen. The parent hands in the tabs and, apart from them, records of figures by tab id, in
 * which the template looks up each tab's total, change and unread count. Choosing a tab updates
 * the two-way `selectedId` and then emits `onSelect`, while navigation is left to the link.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { WindowService } from '@app/core/state/window.service';
import { TabListDirective } from '@app/ui/display/tab-list.directive';
import { or } from '@app/ui/input-transforms';
import type { ListTab } from './list-tab';
import { StatBlockComponent } from './stat-block.component';

type TabId = ListTab['id'];
type Figures = Readonly<Record<string, number | null | undefined>>;

/** Tabs that each show a figure of the list they lead to. */
@Component({
  selector: 'list-tabs',
  imports: [RouterLink, StatBlockComponent, TabListDirective],
  template: `
    <div class="tabs" tabList>
      @for (tab of tabs(); track tab.id) {
        <a
          role="tab"
          [attr.tabindex]="tab.disabled ? null : 0"
          [attr.aria-selected]="isActive(tab)"
          [attr.aria-disabled]="tab.disabled || null"
          [attr.data-qa]="tab.label"
          [class.disabled]="tab.disabled"
          [style.width]="widthPercentage()"
          [routerLink]="tab.disabled ? null : tab.navLink"
          (click)="handleSelect(tab)"
          (keydown.enter)="handleSelect(tab)"
        >
          <stat-block
            [label]="(isMobile() && tab.mobileLabel) || tab.label"
            [icon]="tab.icon"
            [iconColor]="tab.iconColor"
            [total]="figure(totals(), tab)"
            [found]="isActive(tab) ? found() : null"
            [diff]="figure(diffs(), tab)"
            [diffLabel]="diffLabel()"
            [unreadCount]="figure(unreadCounts(), tab)"
            [isActive]="isActive(tab)"
          />
        </a>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .tabs {
      display: flex;
      background: var(--color-white);
    }

    a {
      min-width: 0;
      color: inherit;
      text-decoration: none;
      cursor: pointer;
    }

    .disabled {
      opacity: 0.5;
      cursor: not-allowed;
    }

    /* The first figure stands above the search field's edge. */
    @media (max-width: 599px) {
      .tabs {
        padding: 0 var(--space-2);
      }
    }

    /* Name and figure stand in one line, which takes the room that it needs. */
    @media (max-height: 479px) {
      .tabs {
        padding-left: var(--space-2);
      }

      a {
        flex: 1 1 max-content;
      }
    }
  `,
})
export class ListTabsComponent {
  readonly tabs = input.required<readonly ListTab[]>();
  /**
   * Written by the parent and by `handleSelect`. While it is undefined, a tab whose id is null
   * isn't active either, as the comparison is strict.
   */
  readonly selectedId = model<TabId>();
  /**
   * `figure` indexes these records without a null check, so it relies on the default and the
   * transform to give it an object.
   */
  readonly totals = input({}, { transform: or<Figures>({}) });
  /** How many records the selected list shows, where filters leave some out. */
  readonly found = input<number | null>();
  readonly unreadCounts = input({}, { transform: or<Figures>({}) });
  readonly diffs = input({}, { transform: or<Figures>({}) });
  readonly diffLabel = input('fromLastMonth', { transform: or('fromLastMonth') });

  readonly onSelect = output<TabId>();

  protected readonly isMobile = inject(WindowService).selectSignal(({ isMobile }) => !!isMobile);
  /**
   * Three tabs get 33.333% each, four get 25.000%. On screens up to 479px high the flex basis in
   * the styles takes the place of this width.
   */
  protected readonly widthPercentage = computed(() => `${(100 / this.tabs().length).toFixed(3)}%`);

  protected isActive({ id }: ListTab): boolean {
    // Nothing is converted here: a tab with id 5 isn't active while `selectedId` is '5', though
    // `figure` finds the same entry for both.
    return id === this.selectedId();
  }

  protected figure(figures: Figures, { id }: ListTab): number | null | undefined {
    // Ids become text keys: 5 reads the entry '5', and a null id reads the entry 'null'.
    return figures[String(id)];
  }

  protected handleSelect({ id, disabled }: ListTab): void {
    // A disabled tab has no link target, but its click handler still runs, so the selection has to
    // be stopped here.
    if (disabled) return;
    // Set first, so that the tab is already selected when listeners of `onSelect` run. Choosing
    // the active tab again leaves the model as it is but still emits.
    this.selectedId.set(id);
    this.onSelect.emit(id);
  }
}
