/*
 * Drives a dropdown that shows its choices page by page. Subclasses supply the choices, the chosen
 * one and how to report a new one; this class cuts the pages, builds the trigger's text and
 * handles a selection. It works both on a sale's list and over an open appraisal, where a
 * selection must first be allowed to leave the vehicle and then leads back to a list.
 */
import { Directive, OnInit, Signal, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { chunk } from '@app/core/utils/lists';
import { joinNonEmpty } from '@app/core/utils/texts';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import type { DropdownConfigReducer } from '@app/ui/dialogs/dropdown-config';
import { PagedDropdownBase } from '@app/ui/dialogs/paged-dropdown.base';
import { flag } from '@app/ui/input-transforms';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** What choosing a lane and choosing its runs have in common. */
@Directive()
export abstract class BasePagedSelectDirective<T> extends PagedDropdownBase implements OnInit {
  readonly disabled = input(false, { transform: flag });

  protected abstract readonly allLabel: string;
  protected abstract readonly dropdownId: string;
  protected abstract readonly pageSize: number;
  protected abstract readonly all: Signal<readonly T[]>;
  protected abstract readonly selected: Signal<T | null>;

  protected readonly BrontideColor = BrontideColor;
  protected readonly pages = computed(() => chunk(this.all(), this.pageSize));
  /**
   * The page index can outlast a list that has shrunk: index 4 with 3 pages left shows page 2, the
   * last. With no pages the index becomes -1, and the fallback gives an empty page.
   */
  protected readonly currentPage = computed(
    () => this.pages()[Math.min(this.currentPageIndex(), this.pages().length - 1)] ?? [],
  );
  /**
   * A computed runs only when read, so it may use fields that are set up further down. With
   * neither prefix nor selection, nothing is left to join.
   */
  protected readonly display = computed(() => {
    if (this.isSearching()) return this.translation.translate(this.allLabel);
    const selected = this.selected();
    const prefix = this.showValuePrefix() ? this.valuePrefix() : null;
    return joinNonEmpty([prefix, selected === null ? null : this.labelOf(selected)], ' ');
  });

  private readonly translation = inject(TranslationService);
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  private readonly saleVehiclesGrid = inject(AuctionSaleVehiclesGridStore);
  /** A search finds vehicles of all lanes and runs: none of them is the chosen one. */
  protected readonly isSearching = this.saleVehiclesGrid.selectSignal(
    ({ controls }) => !!controls.searchTerm,
  );
  private readonly searchService = inject(AuctionsSearchService);
  private readonly navService = inject(NavService);
  private readonly unsentEntries = inject(UnsentEntriesService);

  override dropdownConfigReducer: DropdownConfigReducer = ({ isMobileLandscapeDown }) =>
    isMobileLandscapeDown ? this.phonePosition() : {};

  protected abstract labelOf(choice: T): string;
  protected abstract isSelected(choice: T): boolean;
  protected abstract report(choice: T): void;
  /** Keeps the box inside the window, under its trigger. */
  protected abstract phonePosition(): { positionFromLeft?: string; positionFromRight?: string };

  ngOnInit(): void {
    this.setDropdownConfig(this.dropdownId);
  }

  protected override pageCount(): number {
    return this.pages().length;
  }

  /**
   * The box closes before anything is awaited. Choosing the selected entry again does nothing,
   * except during a search, when no entry counts as chosen and the choice must still take effect.
   */
  async handleSelection(choice: T): Promise<void> {
    if (this.disabled()) return;
    if (this.closeOnSelection()) this.setIsOpen(false);
    if (this.isSelected(choice) && !this.isSearching()) return;
    // Read before returnToList ends the display of the appraisal, so the address to go back to is
    // already in hand.
    const { displayAuctionNav: isOverAppraisal, url } = this.appraisalState.getState();
    // A refusal ends the selection here, before filters or grid have changed.
    if (isOverAppraisal && !(await this.unsentEntries.mayLeaveVehicle())) return;
    // Old filters go before the new choice is reported; the other way round, clearing could wipe
    // out the choice itself.
    if (isOverAppraisal) this.saleVehiclesGrid.clearFiltersAndSearch();
    this.report(choice);
    if (isOverAppraisal) this.returnToList(url);
  }

  /** Only the sale's own list shows what was chosen. */
  private returnToList(url: string | null): void {
    this.appraisalState.setDisplay(false);
    // An address such as '/auctions/sale/12/vehicles' is returned to as it stands. From elsewhere
    // the way leads to the list of the selected sale, and without one there is no navigation.
    if (url?.startsWith('/auctions/sale/')) {
      void this.navService.navigateByUrl(url);
      return;
    }
    const { id, sale_date } = this.searchService.getState().selectedSale ?? {};
    if (id) void this.searchService.navigateToSaleVehiclesList(id, sale_date);
  }
}
