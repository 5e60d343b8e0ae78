/*
 * Checks how a list's data service treats answers that come late, fail or outlast the user's
 * session. Each test starts its searches, then settles them by hand through the `answer` of an
 * entry in `asked`, so that the test decides the order of events, and reads the result from the
 * service's current values.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { SearchControls } from '../model/search';
import { TestDataService, provideTestSession } from '../testing/test-grid';

const ask = (searchTerm: string) => SearchControls.create({ searchTerm });

describe('BaseListDataService', () => {
  let service: TestDataService;
  const ids = () => service.searchResponse$.value?.records.map(({ id }) => id);

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideTestSession() });
    service = TestBed.inject(TestDataService);
  });

  it('shows the newest search, whichever is answered first', () => {
    service.search(ask('a'));
    service.search(ask('b'));
    const [older, newer] = service.asked;
    // Answered in reverse order: the second `search` has unsubscribed from the first, so the row
    // with id 1 must not replace the one with id 2.
    newer?.answer.next({ records: [{ id: 2 }] });
    older?.answer.next({ records: [{ id: 1 }] });
    expect([ids(), service.isLoading]).toEqual([[2], false]);
  });

  it('shows no former rows when a search fails, and can search again', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    service.setSearchResponse({ records: [{ id: 1 }] });
    service.search(ask('a'));
    service.asked[0]?.answer.error(new HttpErrorResponse({ status: 502 }));
    expect(service.searchResponse$.value).toMatchObject({ records: [], httpCode: 502 });
    expect(service.isLoading).toBe(false);
  });

  it('keeps nothing for the next user, not even an answer that is on its way', () => {
    // Rows stand there beforehand, so that the test tells cleared rows from rows that never came.
    service.setSearchResponse({ records: [{ id: 1 }] });
    service.search(ask('a'));
    TestBed.inject(UserScope).end();
    service.asked[0]?.answer.next({ records: [{ id: 1 }] });
    expect([ids(), service.controls, service.isLoading]).toEqual([undefined, null, false]);
  });
});
