/*
 * Shows one listing of the grid as a tile and follows the time it has left. On init the tile asks
 * the status service for a countdown made from its own record and writes each state into a signal,
 * from which the host's CSS classes are computed. This countdown is separate from the one that the
 * time display reads by default.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TimerSize } from '@app/ui/display/timer-size';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { GridTilePhotoComponent } from '@app/ui/grid/view/tiles/grid-tile-photo.component';
import { GridTileYmmtComponent } from '@app/ui/grid/view/tiles/grid-tile-ymmt.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { MarketplaceSoldTimeDisplayComponent } from '../../display/marketplace-sold-time-display.component';
import { MarketplaceTimeRemainingDisplayComponent } from '../../display/marketplace-time-remaining-display.component';
import type { ExpirationState } from '../../model/countdown';
import type { MarketplaceListRecord } from '../../model/marketplace-list-record';
import { ListingStatusService } from '../../store/listing-status.service';

/** A listing as a tile, with the time that it has left. */
@Component({
  selector: 'marketplace-grid-tile',
  imports: [
    BrontIconComponent,
    GridTilePhotoComponent,
    GridTileYmmtComponent,
    MarketplaceSoldTimeDisplayComponent,
    MarketplaceTimeRemainingDisplayComponent,
    TranslationComponent,
    UserThumbnailComponent,
  ],
  templateUrl: './marketplace-grid-tile.component.html',
  styleUrl: './marketplace-grid-tile.component.scss',
  host: { '[class]': 'statusClasses()' },
})
export class MarketplaceGridTileComponent
  extends BaseGridCellComponent<MarketplaceListRecord>
  implements OnInit
{
  private readonly statusService = inject(ListingStatusService);

  protected readonly PLACEHOLDER = 'assets/images/car-placeholder2.svg';
  protected readonly size = TimerSize.MEDIUM;
  /**
   * Null until the first state arrives, and for good if the record has no vehicle.
   */
  protected readonly countdown = signal<ExpirationState | null>(null);
  /**
   * Both classes can apply at once; an empty string adds none.
   */
  protected readonly statusClasses = computed(() => [
    this.record()?.ext.isInactive ? 'inactive' : '',
    this.countdown()?.statusClass ?? '',
  ]);

  /**
   * The record is read once, outside any computed or effect, so the countdown belongs to the
   * record of that moment.
   */
  ngOnInit(): void {
    const record = this.record();
    if (!record?.vehicle) return;
    // The wrapper is there to end the subscription along with the tile; a countdown left running
    // would go on setting the signal of a tile that is gone.
    this.takeUntilDestroyed(
      this.statusService.createCountdownObservableFromListRecord(record),
    ).subscribe((state) => this.countdown.set(state));
  }
}
