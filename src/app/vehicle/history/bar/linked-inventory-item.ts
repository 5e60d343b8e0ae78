import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** The inventory item that the open appraisal belongs to, as far as the inventory's pages are open. */
@Injectable({ providedIn: 'root' })
export class LinkedInventoryItem {
  /** The appraisal has new facts that lists of inventory show: the inventory area saves its item. */
  readonly outdated$ = new Subject<void>();
}
