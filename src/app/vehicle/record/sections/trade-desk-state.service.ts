/*
 * Keeps the trade desk's messages and the sum of their amounts, both worked out from the vehicle
 * record; a new message is written to that record and not to the state here.
 */
import { Injectable } from '@angular/core';
import { sameId } from '../model/loose';
import type { TradeDeskMessage } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { SectionStore } from './section-store';

export interface TradeDeskState {
  messages: TradeDeskMessage[];
  price: number;
  chatVisible: boolean;
}

@Injectable({ providedIn: 'root' })
export class TradeDeskStateService extends SectionStore<TradeDeskState> {
  constructor() {
    super(
      { messages: [], price: 0, chatVisible: false },
      (_appraisal, { trade_desk_adjustments }) => {
        const messages = trade_desk_adjustments ?? [];
        // Amounts of 500 and -200 come to a price of 300.
        const price = addDollars(...messages.map(({ amount }) => amount));
        return { messages, price, chatVisible: false };
      },
    );
  }

  addMessage(message: TradeDeskMessage): void {
    // A new list, since the record's changes are noticed by object identity. `setPartialVehicle`
    // drops it while there is no vehicle.
    const trade_desk_adjustments = [...this.state.messages, message];
    this.appraisalStore.setPartialVehicle({ trade_desk_adjustments });
    // The next visit asks for the tables anew.
    this.appraisalStore.api.invalidateVehicle(this.appraisalStore.getAppraisal().gid);
    this.appraisalStore.saveAppraisalDebounced();
  }

  hasMessageWithId(id: TradeDeskMessage['id']): boolean {
    return this.state.messages.some((message) => sameId(message.id, id));
  }
}
