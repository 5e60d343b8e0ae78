/*
 * Tests UserManagementApiService against a faked back end, with the real sender of changes and
 * serializer in between. Each test sets up its own fakes, calls the service, and checks the answer
 * or the requests that went out.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { of, throwError } from 'rxjs';
import { UserManagementApiService } from './user-management-api.service';

/**
 * Reads answer with the given users whatever the endpoint, and writes with an empty object, unless
 * a test replaces the reply.
 */
function setUp(users: object[] = []) {
  const vexaApi = {
    getJson: vi.fn((_request: { endpoint: string; queryParams: { query: string } }) => of(users)),
    postJson: vi.fn((_request: { endpoint: string; body?: object }) => of({})),
    patchJson: vi.fn((_request: { endpoint: string; body?: object }) => of({})),
  };
  // Record 5 and managed account 5001 differ so that a mix-up of the two shows. The capitals in
  // the address test that the own one is found in any letter case.
  const user = { id: 5, email: 'Dana@Cars.test', profile: { active_managed_account_id: 5001 } };
  TestBed.configureTestingModule({
    providers: [
      { provide: VexaApiService, useValue: vexaApi },
      { provide: VexaService, useValue: { user } },
    ],
  });
  return { api: TestBed.inject(UserManagementApiService), vexaApi };
}

/**
 * The last name is a blank, so an empty first name leaves no name at all and the e-mail has to
 * stand in.
 */
const listed = (
  first_name: string,
  verified: boolean | null,
  email = `${first_name}@cars.test`,
) => ({
  id: 1,
  account: { id: 2, verified, user: { first_name, last_name: ' ', email } },
  profile: {},
});

describe('UserManagementApiService', () => {
  // An open invitation (false) ranks before an accepted one (true), and null comes last. Hence bob
  // and Zed lead although amy would be first by name, and bob precedes Zed because case is
  // ignored.
  it('lists open invitations first, then names whatever their letter case', async () => {
    const { api, vexaApi } = setUp([
      listed('Zed', false),
      listed('amy', true),
      listed('', null, 'dana@cars.test'),
      listed('bob', false),
    ]);
    const users = await api.fetchUsers(false, 'ann lee');
    expect(users.map(({ _ext }) => _ext.fullNameOrEmail)).toEqual([
      'bob',
      'Zed',
      'amy',
      'dana@cars.test',
    ]);
    expect(users.map(({ _ext }) => _ext.isVexaUser)).toEqual([false, false, false, true]);

    const request = vexaApi.getJson.mock.calls[0]?.[0];
    const { defaultAggregator, filters } = JSON.parse(request?.queryParams.query ?? '');
    expect([request?.endpoint, defaultAggregator]).toEqual([
      '/api/user-management/unarchived/',
      'or',
    ]);
    // Two words over three searched fields make six filters, grouped by word.
    expect(filters.map(({ value }: { value: string }) => value)).toEqual([
      ...Array(3).fill('ann'),
      ...Array(3).fill('lee'),
    ]);
  });

  it('archives everybody but the one who asks', async () => {
    const { api, vexaApi } = setUp();
    await expect(api.archiveUser(5001)).rejects.toThrow('Not permitted to archive self.');
    expect(vexaApi.postJson).not.toHaveBeenCalled();
    // The number of the user's own record belongs to somebody else's account here.
    await api.archiveUser(5);
    // Exactly one post: the refused attempt on 5001 sent nothing, while 5 went through.
    expect(vexaApi.postJson).toHaveBeenCalledOnce();
  });

  // An empty first value lets the back end hold Ann, the name that was sent, so the save counts as
  // taken. With Dan it holds something else, and the outcome stays unknown.
  it.each([
    ['', 'taken'],
    ['Dan', 'unknown'],
  ])('reads what became of a save without an answer: %j instead of Ann', async (held, kind) => {
    const { api, vexaApi } = setUp();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Status 0 stands for a request that got no response, so just reading the record can tell what
    // happened.
    vexaApi.patchJson.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    const user = { first_name: held || 'Ann', last_name: 'Lee', email: 'ann@cars.test' };
    // The record has no account member and holds 1 where true was sent. Neither may keep the first
    // case from being taken.
    vexaApi.getJson.mockReturnValue(
      of({ id: 7, user, profile: { show_scorecard: 1 } } as unknown as object[]),
    );
    // The change from A to Ann yields the name in two places, of which this record shows just the
    // one under user.
    const opened = { firstName: 'A', lastName: 'Lee' };
    const changes = api.changesOf(opened, { ...opened, firstName: 'Ann' });
    const outcome = await api.saveUser({ id: 7, ...changes, profile: { show_scorecard: true } });
    expect(outcome.kind).toBe(kind);
  });

  it('sends one field at its place, and invitations without what was not chosen', async () => {
    const { api, vexaApi } = setUp();
    // The dotted path has to arrive as nested objects beside the id.
    await api.setFieldAndSave(5, 'user.language', 1);
    await api.inviteGroup(['a@b.test'], null, null, 6);
    expect(vexaApi.patchJson).toHaveBeenCalledWith({
      endpoint: '/api/user-management/5/',
      body: { id: 5, user: { language: 1 } },
    });
    // Dealers and regions were null and must be absent from the body, not sent as null.
    expect(vexaApi.postJson.mock.calls[0]?.[0].body).toEqual({ emails: ['a@b.test'], role: 6 });
  });
});
