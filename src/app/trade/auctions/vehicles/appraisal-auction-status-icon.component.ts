/*
 * Turns the appraisal of an auction vehicle into a corner icon for its row. markOf decides on the
 * mark by building on auctionMark, the computed signal keeps it current, and without a mark
 * neither icon nor data-qa attribute appears.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import type { IconName } from '@app/ui/icons/icon-names';
import { MobileListRowCornerIconComponent } from '@app/ui/icons/mobile-list-row-corner-icon.component';
import type { AuctionRecordAppraisal } from '@app/vehicle/record/model/auction-vehicle';
import { APPRAISAL_STATUSES, Auction_Status } from '@app/vehicle/record/model/codes';
import { isPurchased } from '@app/vehicle/record/model/rules/kind';

/**
 * The picture comes from iconName or from imgSrc, and qa ends up in the host's data-qa attribute.
 */
interface Mark {
  color: string;
  iconName?: IconName;
  imgSrc?: string;
  qa: string;
}

function markOf(appraisal?: AuctionRecordAppraisal | null): Mark | null {
  if (!appraisal || appraisal.archived) return null;
  const mark = auctionMark(appraisal);
  // A missing status counts as 0. From GROUNDED on, the green check replaces colour and icon name,
  // and it appears even where auctionMark gave null, since spreading null adds nothing.
  if ((appraisal.status ?? 0) < APPRAISAL_STATUSES.GROUNDED) return mark;
  return { ...mark, color: BrontideColor.Green, iconName: 'check', qa: 'dealer-review' };
}

function auctionMark(appraisal: AuctionRecordAppraisal): Mark | null {
  const { auction_status } = appraisal;
  if (auction_status === Auction_Status.AUCTION) {
    return { color: BrontideColor.Glacier, iconName: 'visibility', qa: 'has-been-viewed' };
  }
  if (auction_status !== Auction_Status.APPRAISAL) return null;
  // Being purchased matters only in the APPRAISAL status; a vehicle in the AUCTION status has
  // returned above.
  return isPurchased(appraisal)
    ? {
        color: BrontideColor.Green,
        imgSrc: 'assets/images/dollar-check.svg',
        qa: 'acquired-appraisal',
      }
    : { color: BrontideColor.Astronaut, iconName: 'assignment', qa: 'non-acquired-appraisal' };
}

/** How far the dealership has come with an auction vehicle. */
@Component({
  selector: 'appraisal-auction-status-icon',
  imports: [MobileListRowCornerIconComponent],
  template: `
    @if (mark(); as mark) {
      <mobile-list-row-corner-icon
        [color]="mark.color"
        [iconName]="mark.iconName"
        [imgSrc]="mark.imgSrc"
      />
    }
  `,
  host: { '[attr.data-qa]': 'mark()?.qa' },
})
export class AppraisalAuctionStatusIconComponent {
  readonly auctionRecordAppraisal = input<AuctionRecordAppraisal | null>();

  protected readonly mark = computed(() => markOf(this.auctionRecordAppraisal()));
}
