/*
 * Gives access to the `glass` category; damages passed to `setData` are ignored, and the record is
 * read again instead.
 */
import { Injectable } from '@angular/core';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';

@Injectable({ providedIn: 'root' })
export class GlassDisclosuresStateService extends DisclosureCategoryServiceBase<'glass'> {
  constructor() {
    super('glass');
  }

  setData(..._damages: unknown[]): void {
    this.disclosuresStore.follow();
  }
}
