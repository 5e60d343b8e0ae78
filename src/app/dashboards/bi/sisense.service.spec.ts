import { TestBed } from '@angular/core/testing';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { DashboardPageStore } from '../dashboard-page.store';
import { SisenseService } from './sisense.service';

const userOf = (id: number) => ({ profile: { dealer: { id } } });

describe('SisenseService', () => {
  const user$ = new BehaviorSubject(userOf(101));
  let replies: Subject<unknown>[];
  let service: SisenseService;
  let page: DashboardPageStore;

  beforeEach(() => {
    replies = [];
    // The subject outlives the single test, so a user set by one would carry over into the next.
    user$.next(userOf(101));
    const getJson = () => {
      const reply = new Subject<unknown>();
      replies.push(reply);
      return reply;
    };
    const auth = {
      user$,
      // Read at each access, so that `user` and `user$` agree after a test changes the user.
      get user() {
        return user$.value;
      },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthService, useValue: auth },
        { provide: VexaApiService, useValue: { getJson } },
      ],
    });
    service = TestBed.inject(SisenseService);
    page = TestBed.inject(DashboardPageStore);
  });

  it('shows the dealership chosen, or else that of the user', () => {
    page.choose({ dealer: { id: '103', label: 'Trucks' } });
    expect(service.currentDealerId).toBe('103');
    // Without the reset the chosen 103 would still come before the user's own dealership. The
    // user's number 102 is then expected as a string.
    service.reset();
    user$.next(userOf(102));
    expect(service.currentDealerId).toBe('102');
  });

  it('never shows what belongs to a former choice', async () => {
    const answer = async (record: object) => {
      // Takes both replies out, so that those of the next load stand at the front again.
      const [dashboard, configs] = replies.splice(0, 2);
      dashboard?.next(record);
      configs?.next([]);
      [dashboard, configs].forEach((reply) => reply?.complete());
      await Promise.resolve();
    };
    service.selectedDashboardId = 1;
    const first = service.loadSelectedDashboard();
    await answer({ id: 1 });
    await first;
    expect(service.currentDashboardConfig).toEqual({ id: 1, configs: [] });

    // The choice alone empties the screen, before anything new is loaded.
    page.choose({ dealer: { id: '103', label: 'Trucks' } });
    expect(service.currentDashboardConfig).toBeNull();
    const late = service.loadSelectedDashboard();
    // Changes the choice while the load is still waiting. The answer for 1 arrives afterwards and
    // must not be published.
    service.selectedDashboardId = 2;
    await answer({ id: 1 });
    await late;
    expect(service.currentDashboardConfig).toBeNull();
  });

  it('takes widgets that cannot be read for a failure, not for an empty dashboard', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    service.selectedDashboardId = 1;
    const loading = service.loadSelectedDashboard();
    // One answer is good and the other fails: half a dashboard isn't shown, and the failure is
    // recorded in the store without the load itself rejecting.
    replies[0]?.next({ id: 1 });
    replies[1]?.error(new Error('down'));
    await loading;
    expect(page.state).toMatchObject({ dashboard: null, hasFailed: true });
  });
});
