/*
 * Draws the tabs with their counts against a faked back end and compares them as text. A shared
 * setup signs a user in, switches on the prospects and hands out helpers; each test then answers
 * requests, changes the user or the filters, or sends an event, and reads the tabs again. An
 * unknown number shows as nothing after the colon, which sets it apart from a counted 0.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SidebarState } from '@app/shell/sidebar/sidebar-state';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { draw } from '@app/ui/testing/draw';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { AppraisalListSearchParams } from '../model/search-params';
import { AppraisalListDataService } from '../store/appraisal-list-data.service';
import { AppraisalCategoryStatsComponent } from './appraisal-category-stats.component';

/**
 * A bare store with the initial state takes the place of the sidebar service, so that a test can
 * set the elements directly.
 */
class TestSidebar extends BaseStore<SidebarState> {
  constructor() {
    super(SidebarState.create());
  }
}

describe('appraisal-category-stats', () => {
  const setUp = async () => {
    // The component is drawn without an outlet that would supply a route, so the router's root
    // stands in for it.
    const setup = setUpAppraisal([
      provideTranslateService(),
      { provide: ActivatedRoute, useFactory: () => inject(Router).routerState.root },
      { provide: SidebarService, useClass: TestSidebar },
    ]);
    const elements = { ...SidebarState.create().elements, prospects: true };
    TestBed.inject(SidebarService).setState({ elements });
    // Set before drawing, because the component asks for the dashboard only when
    // hasUsernameAndPassword holds.
    const profile = { ...user.profile, tolvan_key: 'key' };
    const withKey = { ...user, username: 'dana', profile } as VexaUser;
    TestBed.inject(VexaService).setUser(withKey);
    const { element, fixture } = await draw(AppraisalCategoryStatsComponent, {
      listType: 'active',
    });
    // Waits until the fixture is stable, since the numbers reach the template through signals
    // after a reply or an event.
    const blocks = async () => {
      await fixture.whenStable();
      const textOf = (tab: Element, part: string) => tab.querySelector(part)?.textContent?.trim();
      return [...element.querySelectorAll('a')].map(
        (tab) => `${textOf(tab, '.title')}: ${textOf(tab, '.body')}`,
      );
    };
    return { ...setup, withKey, element, blocks };
  };

  it('counts the lists that the user may open, once for each dealership', async () => {
    const { take, pending, withKey, element, blocks } = await setUp();
    // The reply has a number for offers, for which no tab is drawn, and none for archived, whose
    // tab stays without one.
    take('GET', 'dashboard').flush({ prospects: 3, active: 1194, offers: 7 });
    expect(await blocks()).toEqual(['prospects: 3', 'appraisals: 1,194', 'archived: ']);
    expect(element.querySelector('[aria-selected=true]')?.getAttribute('href')).toBe(
      '/report/active',
    );
    // A new user object with the same dealership must not cause a fetch; only the change of the
    // dealer's id to 102 does.
    TestBed.inject(VexaService).setUser({ ...withKey });
    expect(pending('GET', 'dashboard')).toHaveLength(0);
    const dealer = { ...withKey.profile.dealer, id: 102 };
    const profile = { ...withKey.profile, dealer } as VexaUser['profile'];
    TestBed.inject(VexaService).setUser({ ...withKey, profile });
    expect(pending('GET', 'dashboard')).toHaveLength(1);
  });

  it('counts the lists of the chosen dealership', async () => {
    const { take, pending, blocks } = await setUp();
    take('GET', 'dashboard').flush({ prospects: 3, active: 9 });
    // A chosen dealership moves the source of the numbers from the dashboard to one count request
    // for each tab.
    const filters = AppraisalListSearchParams.create({ dealer_id: 102 });
    TestBed.inject(AppraisalListDataService).filters$.next(filters);
    await blocks();
    const counts: Record<string, number> = { prospects: 1, active: 2, archived: 0 };
    for (const count of pending('GET', 'count/appraisals')) {
      const { searchParams } = new URL(count.request.url);
      expect(searchParams.get('dealer_id')).toBe('102');
      count.flush({ recordsFiltered: counts[searchParams.get('listType') ?? ''] });
    }
    expect(await blocks()).toEqual(['prospects: 1', 'appraisals: 2', 'archived: 0']);
  });

  it('moves a prospect that was started, as far as the numbers are known', async () => {
    const { take, blocks } = await setUp();
    // Sent before the dashboard has answered: there is no number to change yet, and the reply of 3
    // and 9 is later taken as it is.
    TestBed.inject(AppraisalEvents).prospectStarted$.next();
    expect(await blocks()).toEqual(['prospects: ', 'appraisals: ', 'archived: ']);
    take('GET', 'dashboard').flush({ prospects: 3, active: 9 });
    // Now both numbers are known, so 3 and 9 become 2 and 10.
    TestBed.inject(AppraisalEvents).prospectStarted$.next();
    expect(await blocks()).toEqual(['prospects: 2', 'appraisals: 10', 'archived: ']);
  });
});
