/*
 * Hands the appraisal's two transport links to their section, with null for one that is absent. It
 * has no setter of its own, since the links come with the record.
 */
import { Injectable } from '@angular/core';
import { SectionStore } from './section-store';

/** The links of the appraisal's transport order. */
export interface LogisticsState {
  logistics_order_url: string | null;
  logistics_widget_url: string | null;
}

@Injectable({ providedIn: 'root' })
export class LogisticsStateService extends SectionStore<LogisticsState> {
  constructor() {
    super(
      { logistics_order_url: null, logistics_widget_url: null },
      ({ logistics_order_url = null, logistics_widget_url = null }) => ({
        logistics_order_url,
        logistics_widget_url,
      }),
    );
  }
}
