import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/platform/environment';
import { BrontideService } from '../brontide/brontide.service';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { TolvanService } from './tolvan.service';

const USER = { username: 'jo+x@dealer.test', profile: { tolvan_key: 'k#1' } };
const YEARS = { min: 2018, max: 2020 };

describe('TolvanService', () => {
  const writeToCommonLog = vi.fn();
  let vexa: { user: typeof USER | null; isAuthenticated: () => boolean };
  let tolvan: TolvanService;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    writeToCommonLog.mockClear();
    vexa = { user: USER, isAuthenticated: () => !!vexa.user };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: VexaService, useValue: vexa },
        { provide: BrontideService, useValue: { writeToCommonLog } },
        { provide: PlatformService, useValue: { client: 'web' } },
      ],
    });
    tolvan = TestBed.inject(TolvanService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  afterEach(() => backEnd.verify());

  const expectRequest = (path: string): { sent: TestRequest; query: Record<string, string> } => {
    const sent = backEnd.expectOne(({ url }) =>
      url.startsWith(`${environment.tolvan.baseApiUrl}/${path}?`),
    );
    const query = Object.fromEntries(new URL(sent.request.urlWithParams).searchParams);
    return { sent, query };
  };

  it('reports a path outside the list to the common log and gives it the API key', () => {
    const common = { u: USER.username, p: 'k#1', is_mobile: 'false', client_platform: 'web' };
    tolvan.getRequest('years').subscribe();
    expect(expectRequest('years').query).toEqual(common);
    tolvan.getRequest('vehicle/12').subscribe();
    expect(expectRequest('vehicle/12').query).toEqual(common);
    expect(writeToCommonLog).not.toHaveBeenCalled();

    tolvan.getRequest('search/ymmt', { u: 'other', make: null }).subscribe();
    expect(expectRequest('search/ymmt').query).toEqual({
      ...common,
      u: 'other',
      apiKey: environment.tolvan.apiKey,
    });
    const body = { endpoint: 'search/ymmt', method: 'GET' };
    expect(writeToCommonLog.mock.calls).toEqual([['TOLVAN_REQUEST', body]]);
  });

  it('sends the API key alone before a login', () => {
    vexa.user = null;
    tolvan.getRequest('years').subscribe();
    expect(expectRequest('years').query).toEqual({
      u: '0',
      p: '',
      apiKey: environment.tolvan.apiKey,
    });
  });

  it('offers makes and models without the test make, whatever their names hold', async () => {
    const makes = tolvan.fetchMakeChoices(YEARS);
    expectRequest('makes/byYear').sent.flush([{ make: 'Land Rover' }, { make: ' TEST' }]);
    expect(await makes).toEqual([{ id: 'Land Rover', label: 'Land Rover' }]);

    const models = tolvan.fetchModelChoices(YEARS, ['Chrysler', 'Land Rover']);
    const { sent, query } = expectRequest('models');
    expect(query).toMatchObject({ from: '2018', to: '2020', make: 'Chrysler,Land Rover' });
    sent.flush([{ model: 300, make: 'Chrysler' }]);
    expect(await models).toEqual([
      { id: '300', label: '300', data: { model: '300', make: 'Chrysler' } },
    ]);
  });

  it('keeps the first of several trims with one name, and a "/" in a model', async () => {
    const trims = tolvan.fetchTrimChoices({
      yearRange: YEARS,
      makes: ['Ford', 'Kia'],
      models: ['F-150/250'],
    });
    expectRequest('stylesByYear/Ford/F-150%2F250').sent.flush([
      { gid: 1, style: 'XL' },
      { gid: 2, style: 'XL' },
    ]);
    expect(await trims).toEqual([{ id: '1', label: 'XL' }]);
  });

  it('asks for nothing while the search is incomplete', async () => {
    expect(await tolvan.fetchMakes({})).toEqual([]);
    expect(await tolvan.fetchModelChoices(YEARS)).toEqual([]);
    expect(await tolvan.fetchTrims({ yearRange: YEARS, makes: ['Ford'] })).toEqual([]);
  });

  it('fails with the reply that refuses a search, and describes the rows of a good one', async () => {
    const refused = tolvan.searchYmmt({ yearRange: YEARS });
    expectRequest('search/ymmt').sent.flush({ status: 1, message: 'Too many' });
    await expect(refused).rejects.toEqual({ status: 1, message: 'Too many' });

    const found = tolvan.searchYmmt({ yearRange: YEARS });
    const options = [
      { id: 1, desc: 'Roof' },
      { id: 2, desc: 'Tow' },
    ];
    const row = { year: 2020, make: 'Kia', model: '', gid: 3, options };
    expectRequest('search/ymmt').sent.flush({ status: 0, data: [row] });
    expect(await found).toEqual([
      { ...row, _ext: { yearMakeModel: '2020 Kia', commaSeparatedOptions: 'Roof, Tow' } },
    ]);
  });

  it.each([
    [{ description: 'Error: 12: Wrong password' }, 'Wrong password'],
    [{}, 'ERROR_500'],
  ])('answers a failed account check %o with a message free of the password', (body, message) => {
    let answer: unknown;
    tolvan.validateTavrenAccount('jo', 'secret&1', '7').subscribe((reply) => (answer = reply));
    const { sent, query } = expectRequest('legacy/validate/user');
    expect(query).toMatchObject({ username: 'jo', password: 'secret&1', acctNo: '7' });
    sent.flush(body, { status: 500, statusText: 'Failed' });
    expect(answer).toEqual({ message });
  });
});
