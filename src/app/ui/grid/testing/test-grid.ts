/*
 * Gives grid tests a session, a small car grid and a data service that answers on demand.
 * provideTestSession supplies the surroundings, TestGridStore builds a config from defaults and a
 * test's own props, and TestDataService collects each request until the test answers it. The user
 * object is shared by all tests that import it, so provideTestSession has to run before each of
 * them to undo earlier changes.
 */
import { Injectable, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { BaseListDataService } from '../list/base-list-data-service';
import { GridConfig, GridConfigProps } from '../model/config';
import { GenericFilter, SearchControls, SearchResponse } from '../model/search';
import { YmmtGridStore } from '../store/ymmt-grid-store';

export const testUser = { id: 7, profile: { dealer: { id: 101 } } };

/** The services around a list, and nothing kept from the test before. */
export function provideTestSession(): Provider[] {
  localStorage.clear();
  // The ids are reset in place because the session below holds this same object: a test that
  // changes testUser.id changes the session's user too.
  testUser.id = 7;
  testUser.profile.dealer.id = 101;
  const session = {
    user: testUser,
    userDealerCountry: 1,
    isCanadaUser: false,
    odometerUnits: 'mi',
  };
  // No query parameter is ever present, and each navigation succeeds without changing the route.
  const navigation = {
    hasQueryParam: () => false,
    navigateToCurrentRouteWithModifiedQueryParams: () => Promise.resolve(true),
  };
  return [
    provideTranslateService(),
    { provide: VexaService, useValue: session },
    { provide: NavService, useValue: navigation },
  ];
}

export function resizeTo(width: number): void {
  // Setting the width alone raises no resize event, so the window service has to be told to
  // measure again.
  window.innerWidth = width;
  TestBed.inject(WindowService).updateDimensions();
}

const filter = (id: string, type: GenericFilter['type'], values: GenericFilter['values'] = []) =>
  GenericFilter.create({ id, type, values });

@Injectable({ providedIn: 'root' })
export class TestGridStore extends YmmtGridStore {
  override clearControlsCounter = '1';

  /**
   * Top-level props replace the defaults whole: passing columnDefinitions leaves none of the five
   * below. Options are merged one level deeper, so persistState: false under controls keeps
   * hasFilters: true. For this, options has to stand after the spread of props.
   */
  buildGridConfig(props: Partial<GridConfigProps> = {}): GridConfig {
    // Each panel holds a single filter with the panel's own id. Only year, make and price get one;
    // model, kind and isNew have default values but no panel.
    const panel = (id: string, type: GenericFilter['type']) => ({
      id,
      filters: [
        {
          id,
          type,
          componentName: 'None',
          componentProps: {},
          title: null,
          tagDisplay: {
            type: id === 'make' ? 'MultiSelectSplitValueOnly' : 'ValueRange',
            getCustomDisplays: null,
            rangeDefaultValues: null,
            rangeDefaultDisplays: null,
            customProps: null,
          } as const,
        },
      ],
    });
    return GridConfig.create({
      id: 'cars',
      columnDefinitions: [
        { id: 'selection_checkbox', dataType: 'checkbox' },
        { id: 'row', dataType: 'component', componentName: 'Row' },
        { id: 'year', valuePath: 'vehicle.year', isSortable: true },
        { id: 'make', valuePath: 'make', isSortable: true, apiSortKey: 'brand' },
        { id: 'name', valuePath: 'name', mutuallyExclusiveColumns: ['year', 'make'] },
      ],
      defaultColumns: {
        desktop: ['year', 'make'],
        tablet: ['make'],
        mobile: ['selection_checkbox', 'row'],
      },
      filterSections: [
        {
          id: 'all',
          panels: [
            panel('year', 'string[]'),
            panel('make', 'string[]'),
            panel('price', 'number[]'),
          ],
        },
      ],
      defaultSearchControls: {
        filters: {
          year: filter('year', 'string[]', [null, null]),
          make: filter('make', 'string[]'),
          model: filter('model', 'string[]'),
          price: filter('price', 'number[]', [0, null]),
          kind: filter('kind', 'string'),
          isNew: filter('isNew', 'boolean', [false]),
        },
        sorting: [{ property: 'brand', direction: 'asc' }],
      },
      rowActions: [{ id: 'archive', label: 'common.archive' }],
      ...props,
      options: {
        ...props.options,
        controls: { hasFilters: true, persistState: true, ...props.options?.controls },
        table: { swipeLeftEnabled: true, ...props.options?.table },
      },
    });
  }
}

/** Answers when a test says so. */
@Injectable({ providedIn: 'root' })
export class TestDataService extends BaseListDataService {
  /**
   * Requests stand in the order they were made, so a test can answer the second before the first
   * to try out late answers.
   */
  readonly asked: { controls: SearchControls; answer: Subject<SearchResponse> }[] = [];

  protected override fetchRecords(controls: SearchControls): Subject<SearchResponse> {
    // A Subject keeps nothing for later subscribers, so a test must call next on the answer only
    // after the list has subscribed. Calling error instead plays a failed request.
    const answer = new Subject<SearchResponse>();
    this.asked.push({ controls, answer });
    return answer;
  }
}
