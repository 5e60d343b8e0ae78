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
    super({ messages: [], price: 0, chatVisible: false });
  }

  override setState(partial: Partial<TradeDeskState>): TradeDeskState | undefined {
    const price = partial.messages && addDollars(...partial.messages.map(({ amount }) => amount));
    return super.setState({ ...(price !== undefined && { price }), ...partial });
  }

  resetForVehicleChange(messages: TradeDeskMessage[] | null | undefined): void {
    this.setState({ messages: messages ?? [] });
  }

  addMessage(message: TradeDeskMessage): void {
    const messages = [...this.state.messages, message];
    this.setState({ messages });
    this.appraisalStore.setPartialVehicle({ trade_desk_adjustments: messages });
    this.appraisalStore.saveAppraisalDebounced();
  }

  hasMessageWithId(id: TradeDeskMessage['id']): boolean {
    return this.state.messages.some((message) => sameId(message.id, id));
  }
}
