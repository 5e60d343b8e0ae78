import { Injectable } from '@angular/core';
import { Subject, Subscription } from 'rxjs';

/** Carries clicked items to their group. Each group provides its own. */
@Injectable()
export class EmitterService<Item> {
  private readonly items = new Subject<Item>();

  next(item: Item): void {
    this.items.next(item);
  }

  subscribe(handler: (item: Item) => void): Subscription {
    return this.items.subscribe(handler);
  }
}
