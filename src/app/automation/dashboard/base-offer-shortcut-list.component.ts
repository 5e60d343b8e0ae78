/*
 * Adds the five-row limit and its toggle to the generic short list, for lists of offers. Rows
 * arrive through the inherited `load`, which fills `list`; the computed `rows` then cuts that down
 * or passes it whole, depending on `isExpanded`. Subclasses supply the title and columns and start
 * the load from their own constructors.
 */
import { Directive, computed, signal } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { ShortcutOffer } from '@app/trade/automated-offers/api/replies';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BaseShortcutListComponent } from './base-shortcut-list.component';
import { ExpirationValueComponent } from './expiration-value.component';
import { MarketplaceAutomationDashboardListHeaderComponent } from './marketplace-automation-dashboard-list-header.component';
import type { ShortcutListColumn, ShortcutListRow } from './shortcut-list-row';

/**
 * A list of exactly five rows is shown whole and offers no more; with six, five are shown and
 * `hasMoreRows` becomes true.
 */
const BASE_ROW_LIMIT = 5;

/** What the lists' common template is made of. */
export const offerShortcutListParts = [
  RowKeysDirective,
  BrontIconComponent,
  ExpirationValueComponent,
  LabelPipe,
  ListStateComponent,
  LoaderComponent,
  MarketplaceAutomationDashboardListHeaderComponent,
  TextButtonComponent,
  TranslatePipe,
];

/** Base of the four short lists of offers: five rows, and the others on demand. */
@Directive({ host: { '[class.has-deadline]': 'hasDeadline' } })
export abstract class BaseOfferShortcutListComponent extends BaseShortcutListComponent<
  ShortcutOffer,
  ShortcutListRow
> {
  protected abstract readonly title: string;
  protected abstract readonly columns: ShortcutListColumn[];
  /**
   * The explicit `boolean` matters: without it the type would be the literal `false`, and a
   * subclass could not override it with `true`. The host class follows this value.
   */
  protected readonly hasDeadline: boolean = false;

  protected readonly viewMoreLabel = 'marketplaceAutomation.dashboard.shortcutList.viewMore';
  protected readonly viewLessLabel = 'marketplaceAutomation.dashboard.shortcutList.viewLess';

  protected readonly isExpanded = signal(false);
  /**
   * With eight offers this gives five rows, then all eight once expanded. A shorter list is
   * unaffected by the slice.
   */
  protected readonly rows = computed(() =>
    this.isExpanded() ? this.list() : this.list().slice(0, BASE_ROW_LIMIT),
  );
  /**
   * Compares the full list, not the visible rows, so it stays true after expanding and the way
   * back remains available.
   */
  protected readonly hasMoreRows = computed(() => this.list().length > BASE_ROW_LIMIT);

  protected toggleRowsShown(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
