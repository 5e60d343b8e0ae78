/*
 * Shows one section of a scan's findings, either as a menu entry that folds out its codes or as
 * part of a summary that is open from the start. The showViewLink input decides between the two,
 * and the mode in the disclosures store further limits links and amounts. Opening the table
 * scrolls the surrounding menu, and following the link closes the menu before the condition panel
 * is brought into view.
 */
import {
  Component,
  DOCUMENT,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import {
  type DisclosuresState,
  DisclosuresStore,
} from '@app/vehicle/record/condition/disclosures.store';
import { ObdStateService } from '../obd-state.service';
import type { MappedObdEntry, MappedObdItem, ObdCodeRow } from '../types';

/** What a scan found for one section of the condition, with its trouble codes. */
@Component({
  selector: 'obd-menu-item',
  imports: [BrontIconComponent, FormattedPriceComponent, TranslatePipe],
  templateUrl: './obd-menu-item.component.html',
  styleUrl: './obd-menu-item.component.scss',
  host: { '[class.summary]': '!showViewLink()' },
})
export class ObdMenuItemComponent extends BaseComponent {
  readonly item = input.required<MappedObdItem>();
  /** False in summaries: everything is shown at once, and leads nowhere. */
  readonly showViewLink = input(true, { transform: flagOr(true) });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly obdState = inject(ObdStateService);
  private readonly mode = this.disclosuresStore.selectSignal(({ mode }) => mode);

  /**
   * Starts open in summaries and closed in menus. The user's toggling holds until showViewLink
   * changes, which sets it back to that starting value.
   */
  protected readonly showErrorsTable = linkedSignal(() => !this.showViewLink());
  /**
   * An estimate offers no link, even inside the menu.
   */
  protected readonly showViewLinkInternal = computed(
    () => this.showViewLink() && !this.mode().isEstimate,
  );
  /** Summaries list the amounts of the price, and an estimate has none of these. */
  protected readonly showsAmounts = computed(() => this.showViewLink() || !this.mode().isEstimate);
  /**
   * A part cost of 0 counts as none; a single entry with a cost switches the whole item to the
   * other row layout.
   */
  protected readonly hasPartCost = computed(() =>
    this.item().value.some(({ partCost }) => !!partCost),
  );

  /** With part costs, every entry is a code of its own. */
  protected rowsOf(entry: MappedObdEntry): readonly ObdCodeRow[] {
    // The rows come from the whole item here, whichever entry was passed: an item with three
    // entries gives three rows for each call.
    if (this.hasPartCost()) return this.item().value.map(asRow);
    // An entry without a list of codes is shown as a single row made from itself; an empty list
    // stays empty.
    return entry.value ?? [asRow(entry)];
  }

  /** The opened item moves to the top of the menu. */
  protected toggleTable(event: Event): void {
    event.stopPropagation();
    this.showErrorsTable.update((isShown) => !isShown);
    // The scroll waits for the next render, because the table that was just shown or hidden
    // changes the heights. The injector is passed along since an event handler runs outside an
    // injection context.
    afterNextRender(
      () => {
        const menu = this.element.closest('.menu-inner-container');
        if (menu) menu.scrollTop = this.element.offsetTop;
      },
      { injector: this.injector },
    );
  }

  /**
   * The menu closes even if the panel isn't on the page; in that case the selected panel stays as
   * it was.
   */
  protected goToPanel(section: string): void {
    this.obdState.closeMenu();
    const panel = this.document.querySelector('condition-disclosures-panel');
    if (!panel) return;
    panel.scrollIntoView({ block: 'start' });
    this.disclosuresStore.setSelectedPanel(section as DisclosuresState['selectedPanel']);
  }
}

/**
 * The trouble code is preferred as the row's key, and the entry's own key steps in when dtc is
 * null or undefined.
 */
const asRow = ({ key, dtc, level, description, partCost }: MappedObdEntry): ObdCodeRow => ({
  key: dtc ?? key,
  level,
  description,
  partCost,
});
