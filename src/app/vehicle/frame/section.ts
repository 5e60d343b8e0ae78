import { InjectionToken, type InputSignalWithTransform, type Type } from '@angular/core';
import type { BaseComponent } from '@app/core/base/base-component';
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

type Condition = (page: AppraisalPageState) => boolean;

/** What can be bound to an input; nothing for other members. */
type Bound<Member> =
  Member extends InputSignalWithTransform<infer _Held, infer Given> ? [Given] : never;

/** Each input of a component's own, and how to read it off its source. */
export type InputsOf<Component, Source> = {
  [
    Name in Exclude<keyof Component, keyof BaseComponent> as Bound<Component[Name]> extends never
      ? never
      : Name
  ]: (source: Source) => Bound<Component[Name]>[0];
};

export interface Section {
  place: Place;
  component: Type<unknown>;
  inputs: Record<string, (page: AppraisalPageState) => unknown>;
  isShown: Condition;
}

/** One line of the table. The compiler compares `inputs` with what the component declares. */
export const section = <Component>(
  place: Place,
  component: Type<Component>,
  inputs: InputsOf<Component, AppraisalPageState>,
  isShown: Condition = () => true,
): Section => ({ place, component, inputs, isShown });

/** All sections of the open pages. The routes of the pages provide them. */
export const SECTIONS = new InjectionToken<readonly Section[]>('sections of the pages');
