import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { Observable, distinctUntilChanged, map } from 'rxjs';
import { AuctionVehicle, RawAuctionVehicle } from '../model/auction-vehicle';
import { AppraisalEvents } from './appraisal-events';
import { AppraisalParticipants } from './appraisal-participants';

export interface AuctionAppraisalState {
  /** The appraisal page shows the auction's header and the way to the neighbouring vehicles. */
  displayAuctionNav: boolean;
  record: RawAuctionVehicle | null;
  imageUrls: string[];
  /** The list that the vehicle was opened from. */
  url: string | null;
}

export const AuctionAppraisalState = {
  create(partial?: Partial<AuctionAppraisalState>): AuctionAppraisalState {
    return { displayAuctionNav: false, record: null, imageUrls: [], url: null, ...partial };
  },
};

/**
 * The auction vehicle behind the open appraisal. Header, photo, report and the way to its neighbours
 * all follow this one record, which knows its appraisal.
 */
@Injectable({ providedIn: 'root' })
export class AuctionAppraisalStateService extends BaseStore<AuctionAppraisalState> {
  readonly coverImage$: Observable<string | null> = this.state$.pipe(
    map(({ displayAuctionNav, record }) => {
      const photo = displayAuctionNav ? record?.images?.[0] : null;
      return photo?.smallUrl || photo?.largeUrl || null;
    }),
    distinctUntilChanged(),
  );

  constructor() {
    super(AuctionAppraisalState.create());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    inject(AppraisalParticipants).register('auction', {
      reset: () => this.reset(),
      isSteppingThroughVehicles: () => this.state.displayAuctionNav,
    });
    const { listOpened$, auctionConverted$ } = inject(AppraisalEvents);
    this.takeUntilDestroyed(listOpened$).subscribe(() => this.setDisplay(false));
    this.takeUntilDestroyed(auctionConverted$).subscribe(() => this.showReviewAndSendTab());
  }

  setDisplay(displayAuctionNav: boolean): void {
    this.setState({ displayAuctionNav });
  }

  onRowClick(url: string, record: RawAuctionVehicle): void {
    const imageUrls = AuctionVehicle.photoUrls(record);
    this.setState({ displayAuctionNav: true, url, record, imageUrls });
  }

  setAuctionRecord(record: RawAuctionVehicle | null): void {
    this.setState({ record, imageUrls: AuctionVehicle.photoUrls(record) });
  }

  /** Another appraisal, opened by a link on the page, has nothing to do with the auction. */
  leaveUnlessFor(appraisalId: number): void {
    if (this.state.record?.appraisal?.id !== appraisalId) this.setDisplay(false);
  }

  showReviewAndSendTab(): void {
    this.emitState();
  }

  reset(): void {
    this.setState(AuctionAppraisalState.create());
  }
}
