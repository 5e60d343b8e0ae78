import { InjectionToken, type Type } from '@angular/core';
import type { AppraisalPageState } from './page-state';

/** The places of an appraisal's pages that any area may fill. */
export type Place =
  /** Right end of the navigation bar. */
  | 'tools'
  /** Under the vehicle's name. */
  | 'actionsBar'
  /** Right of the vehicle's name, for buyers in place of the cover photo. */
  | 'listing'
  /** The line between header and panels. */
  | 'status'
  /** The panels: two columns, one below the other on narrow screens, and the full width below. */
  | 'left'
  | 'right'
  | 'below'
  /** Beside the page. */
  | 'widgets';

export interface Section {
  place: Place;
  /** Gets those of `appraisal`, `vehicle` and `readOnly` that it declares as inputs. */
  component: Type<unknown>;
  isShown?: (page: AppraisalPageState) => boolean;
}

/** All sections of the open pages. The routes of the pages provide them. */
export const SECTIONS = new InjectionToken<readonly Section[]>('sections of the pages');
