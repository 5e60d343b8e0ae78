/*
 * Binds the lane and run filters to the grid of a sale's vehicles. Unlike the other auction
 * filters they take no mode, since their grid is always the same one. They also share the flags
 * that tell the chat whether their choices are open.
 */
import { DestroyRef, Directive, inject, input } from '@angular/core';
import { ChatVisibilityService } from '@app/people/chat/store/chat-visibility.service';
import { DropdownPlacement } from '@app/ui/dialogs/dropdown-config';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { or } from '@app/ui/input-transforms';
import { AuctionSaleVehiclesGridStore } from '../grids/auction-sale-vehicles-grid.store';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** Lanes and runs belong to a sale, wherever their filters stand. */
@Directive()
export abstract class BaseLaneRunFilterDirective extends BaseGridFilterDirective {
  readonly dropdownPlacement = input(DropdownPlacement.BELOW, {
    transform: or<DropdownPlacement>(DropdownPlacement.BELOW),
  });
  readonly showValuePrefix = input<boolean | null>();

  protected readonly searchService = inject(AuctionsSearchService);
  protected readonly chatVisibility = inject(ChatVisibilityService);
  private readonly saleVehiclesGrid = inject(AuctionSaleVehiclesGridStore);

  /**
   * The cleanup is registered here because inject() needs an injection context, which a
   * constructor has. It resets both flags, whichever of the two filters is destroyed.
   */
  constructor() {
    super();
    // A page that is left with open choices no longer covers the chat icon.
    inject(DestroyRef).onDestroy(() =>
      this.chatVisibility.setCustomProps({
        auctionsLaneFilterOpen: false,
        auctionsRunFilterOpen: false,
      }),
    );
  }

  /**
   * The base class reads its grid through this getter, which narrows the type to the store of sale
   * vehicles.
   */
  override get grid(): AuctionSaleVehiclesGridStore {
    return this.saleVehiclesGrid;
  }
}
