/*
 * Tests the grid service of the appraisal lists against a real store in Angular's TestBed, with a
 * changed user profile, URL or row as the input. Most cases open a list through a shared helper,
 * act on the grid and read its state back; some look only at the built configuration. Since
 * filters outlive the opening of a list, the order of the open() calls within a case is part of
 * what is tested.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ReportsService } from '@app/appraisal/reports/reports.service';
import { UserRoles } from '@app/core/common/roles';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { of } from 'rxjs';
import { AppraisalListGridService } from './appraisal-list-grid.service';

@Component({ template: '' })
class PageComponent {}

describe('AppraisalListGridService', () => {
  let grid: AppraisalListGridService;

  // Clearing localStorage comes first, so that nothing stored by one case is there when the next
  // one creates the service. The catch-all route lets a case navigate to any URL without the
  // application's own pages.
  beforeEach(() => {
    localStorage.clear();
    setUpAppraisal();
    TestBed.inject(Router).resetConfig([{ path: '**', component: PageComponent }]);
    grid = TestBed.inject(AppraisalListGridService);
  });

  // Merges into a copy of the shared user, so fields that aren't passed keep their usual values
  // and the next case starts from the same user.
  const setProfile = (profile: Partial<VexaUser['profile']>) =>
    TestBed.inject(VexaService).setUser({ ...user, profile: { ...user.profile, ...profile } });
  // Does what opening a list does: the configuration is built first, while the state still holds
  // the filters of the list before, and is then initialized.
  const open = (listType: string) => {
    grid.initialize(grid.buildGridConfig({ listType, parentTagName: 'body' }));
    return grid.getState();
  };
  const valuesOf = (id: string) => grid.getState().controls.filters[id]?.values;

  it('offers for each selected appraisal what can be done with it', () => {
    open('all');
    // The third record has no archived field and counts as not archived, which is why it is
    // expected under ARCHIVE.
    const records = [{ id: 1, archived: 0 }, { id: 2, archived: 1 }, { id: 3 }];
    grid.receiveSearchResponse({ records });
    // The selection would otherwise add up from one call to the next.
    const actionsFor = (...ids: number[]) => {
      grid.clearSelectedRecords();
      for (const id of ids) grid.onRowChecked({ id, isSelected: true });
      return grid.getState().availableRowActions.map(({ id }) => id);
    };
    expect(actionsFor(1)).toEqual(['ARCHIVE']);
    expect(actionsFor(2)).toEqual(['UNARCHIVE']);
    expect(actionsFor(1, 2, 3)).toEqual(['ARCHIVE', 'UNARCHIVE']);

    // PATCH isn't an action that the user can take on a row, so no selected id qualifies for it.
    const idsFor = (action: string) =>
      grid.getSelectedRecordIdsForAction('', action, grid.getState());
    expect([idsFor('ARCHIVE'), idsFor('UNARCHIVE'), idsFor('PATCH')]).toEqual([
      ['1', '3'],
      ['2'],
      [],
    ]);
  });

  it('offers a basic user nothing for the appraisals of colleagues', () => {
    const dealership = { name: user.profile.dealer.name };
    const ofOthers = { dealership, salesPerson: { name: 'Luis', contactEmail: 'luis@a.test' } };
    const isOffered = (row: object) => {
      const { isActionFor } = grid.buildGridConfig({ listType: 'active', parentTagName: 'body' });
      return isActionFor(row, 'ARCHIVE');
    };
    // The same row is offered to the usual user first, so the refusal below can only come from the
    // changed role. A row whose salesperson has no name stays open to a basic user.
    expect(isOffered(ofOthers)).toBe(true);
    setProfile({ user_role: UserRoles.BASIC_USER });
    expect(isOffered(ofOthers)).toBe(false);
    expect(isOffered({ dealership, salesPerson: { name: user.profile.contact_name } })).toBe(true);
    expect(isOffered({ dealership, salesPerson: {} })).toBe(true);
  });

  it('says by whom the list is narrowed, also where a link has chosen', () => {
    const people = [{ id: 12, name: 'Luis Ortega' }];
    // The spy answers synchronously, so the name is there by the time the tags are read. The
    // filter itself carries only the id 12.
    vi.spyOn(TestBed.inject(ReportsService), 'getSalesPeople').mockReturnValue(of(people));
    open('active');
    grid.handleGenericFilterChange([{ id: 'salesAssociate', values: [12] }]);
    expect(grid.getState().activeFilterTags.map(({ label }) => label)).toContain('Luis Ortega');
  });

  it('keeps the filters of one list, and the browser tool’s switch and the dealership for all', () => {
    open('active');
    grid.handleGenericFilterChange([
      { id: 'make', values: ['Ford'] },
      { id: 'lumbra', values: [true] },
      { id: 'dealership', values: [103] },
    ]);
    // Opening the same list again keeps the make, while going to another list drops it. Coming
    // back to the first list doesn't bring it back: only the switch and the dealership are carried
    // over.
    open('active');
    expect(valuesOf('make')).toEqual(['Ford']);
    open('prospects');
    expect([valuesOf('make'), valuesOf('lumbra'), valuesOf('dealership')]).toEqual([
      [],
      [true],
      [103],
    ]);
    open('active');
    expect(valuesOf('make')).toEqual([]);
  });

  it('takes filters from a link once', async () => {
    // The make is set on the very list that the link leads to, which shows that the link's filters
    // replace earlier ones even without a change of list.
    open('prospects');
    grid.handleGenericFilterChange([{ id: 'make', values: ['Ford'] }]);
    const router = TestBed.inject(Router);
    await router.navigateByUrl(
      '/report/prospects?exactListFilters=true&disposition=prospect,0&salesAssociate=12',
    );
    open('prospects');
    // Dispositions stay strings, so the 0 is expected as '0', while the salesperson's id becomes a
    // number.
    expect([valuesOf('make'), valuesOf('disposition'), valuesOf('salesAssociate')]).toEqual([
      [],
      ['prospect', '0'],
      [12],
    ]);
    // The parameters leave the URL by a navigation of its own, which ends later, hence the wait.
    await vi.waitFor(() => expect(router.url).toBe('/report/prospects'));
  });

  it.each([
    ['a basic user', { user_role: UserRoles.BASIC_USER, allow_group_appraisals: true }, []],
    ['a manager without the group', { allow_group_appraisals: false }, []],
    ['a manager of a group', { allow_group_appraisals: true }, ['dealership']],
    ['an admin', { user_role: UserRoles.BASIC_ADMIN }, ['dealershipGroup', 'dealership']],
  ])('lets %s look for dealerships %j', (_who, profile, expected) => {
    // Each case gets a dealer that belongs to a group, so the differences come from the role and
    // the permission alone. The first case has the permission and still gets nothing because of
    // its role.
    const dealer = { ...user.profile.dealer, group: { id: 1, name: 'Harbor' } };
    setProfile({ ...profile, dealer } as Partial<VexaUser['profile']>);
    const { quickAccessFilters } = grid.buildGridConfig({
      listType: 'active',
      parentTagName: 'body',
    });
    expect(quickAccessFilters.filtersInDesktopHeader.map(({ id }) => id)).toEqual(expected);
  });

  it('shows and hides the export with the user’s right to it', () => {
    setProfile({ allow_appraisal_import_export: 1 } as Partial<VexaUser['profile']>);
    open('active');
    const isShown = () => grid.getState().elements.buttons.export;
    expect(isShown()).toBe(true);
    // The list isn't opened again here: the button has to follow the user while the configuration
    // is in use.
    setProfile({ allow_appraisal_import_export: 0 } as Partial<VexaUser['profile']>);
    expect(isShown()).toBe(false);
  });

  it('changes the row of an appraisal that was changed elsewhere', () => {
    const config = grid.buildGridConfig({ listType: 'active', parentTagName: 'body' });
    const row = { id: 1, image: 'old.jpg', pushedToCrm: 0 };
    const reduce = (actionId: string, data: unknown) =>
      config.eventReducer(row, { gridId: config.id, actionId, recordIds: ['1'], data });
    expect(reduce('SET_COVER_PHOTO', 'new.jpg')['image']).toMatch(/^new\.jpg\?/);
    expect(reduce('CLEAR_COVER_PHOTO', null)['image']).toBeNull();
    expect(reduce('PATCH', { pushedToCrm: 1 })).toEqual({ ...row, pushedToCrm: 1 });
    // An action that the reducer doesn't handle returns the very same object, not a copy, hence
    // toBe.
    expect(reduce('ARCHIVE', null)).toBe(row);
  });
});
