import {
  HttpClient,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/platform/environment';
import { cacheInterceptor } from './cache.interceptor';
import { RequestCacheService } from './request-cache.service';

const TOLVAN = environment.tolvan.baseApiUrl;
const VEHICLE = `${TOLVAN}/vehicle/12`;
const APPRAISAL = `${TOLVAN}/quorprice/appraisal/7`;

describe('response cache', () => {
  let http: HttpClient;
  let cache: RequestCacheService;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'] });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([cacheInterceptor])),
        provideHttpClientTesting(),
      ],
    });
    http = TestBed.inject(HttpClient);
    cache = TestBed.inject(RequestCacheService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    backEnd.verify();
    vi.useRealTimers();
  });

  /** What a read gives at once or later. */
  const read = (url: string) => {
    const seen: { body?: { trims: string[] }; status?: number } = {};
    const subscription = http.get<{ trims: string[] }>(url).subscribe({
      next: (body) => (seen.body = body),
      error: (error: HttpErrorResponse) => (seen.status = error.status),
    });
    return { seen, cancel: () => subscription.unsubscribe() };
  };

  it('sends identical requests once and gives each caller a body of its own', () => {
    const [first, second] = [read(VEHICLE), read(VEHICLE)];
    backEnd.expectOne(VEHICLE).flush({ trims: ['LX'] });
    expect(second.seen.body).toEqual({ trims: ['LX'] });

    first.seen.body?.trims.push('EX');
    second.seen.body?.trims.push('Sport');
    expect(read(VEHICLE).seen.body).toEqual({ trims: ['LX'] });
  });

  it('keeps requests apart whose repeated parameters differ', () => {
    read(`${VEHICLE}?id=1&id=2`);
    read(`${VEHICLE}?id=3&id=2`);
    expect(backEnd.match((request) => request.url.startsWith(VEHICLE))).toHaveLength(2);
  });

  it.each([
    ['pricing', `${TOLVAN}/kbb/12`, 8_640_000],
    ['an appraisal', APPRAISAL, 600_000],
  ])('answers %s until it is too old', (_, url, maxAge) => {
    const start = Date.now();
    read(url);
    backEnd.expectOne(url).flush({});
    vi.setSystemTime(start + maxAge);
    expect(read(url).seen.body).toEqual({});
    vi.setSystemTime(start + maxAge + 1);
    read(url);
    backEnd.expectOne(url);
  });

  it('lets saves and unknown addresses pass', () => {
    for (const url of [APPRAISAL, `${TOLVAN}/chat/message`]) {
      http.put(url, {}).subscribe();
      http.put(url, {}).subscribe();
      expect(backEnd.match(url)).toHaveLength(2);
    }
  });

  it('replays a refusal, but not a lost connection', () => {
    read(VEHICLE);
    backEnd.expectOne(VEHICLE).error(new ProgressEvent('error'));
    const joined = [read(VEHICLE), read(VEHICLE)];
    backEnd.expectOne(VEHICLE).flush({}, { status: 500, statusText: 'Failed' });
    expect(joined.map(({ seen }) => seen.status)).toEqual([500, 500]);
    expect(read(VEHICLE).seen.status).toBe(500);

    cache.invalidate('tolvan:/vehicle/12');
    read(VEHICLE);
    backEnd.expectOne(VEHICLE);
  });

  it('sends again after a cancelled request, and keeps one that others joined', () => {
    read(VEHICLE).cancel();
    expect(backEnd.expectOne(VEHICLE).cancelled).toBe(true);

    const [first, second] = [read(VEHICLE), read(VEHICLE)];
    first.cancel();
    backEnd.expectOne(VEHICLE).flush({ trims: [] });
    expect(second.seen.body).toEqual({ trims: [] });
  });

  it.each([
    ['its address', () => cache.invalidate('tolvan:/quorprice/appraisal/7')],
    ['a logout', () => cache.tearDown()],
  ])('cuts a read under way loose at %s', (_, drop) => {
    const old = read(APPRAISAL);
    const outdated = backEnd.expectOne(APPRAISAL);
    drop();

    const fresh = read(APPRAISAL);
    const current = backEnd.expectOne(APPRAISAL);
    outdated.flush({ trims: ['old'] });
    expect(old.seen.body).toEqual({ trims: ['old'] });
    current.flush({ trims: ['new'] });
    expect(fresh.seen.body).toEqual({ trims: ['new'] });
    expect(read(APPRAISAL).seen.body).toEqual({ trims: ['new'] });
  });

  it('drops a group by name, and lists what is left in prefix form', () => {
    const login = `${environment.vexa.baseUrl}/api/auth/login`;
    for (const url of [login, VEHICLE, `${VEHICLE}?lang=en`]) {
      read(url);
      backEnd.expectOne(url).flush({});
    }
    cache.invalidate({ name: 'credentials' });
    expect(cache.exportUrls()).toEqual(['tolvan:/vehicle/12', 'tolvan:/vehicle/12?lang=en']);
  });

  it('keeps the latest few hundred', () => {
    const start = Date.now();
    const urls = Array.from({ length: 301 }, (_, id) => `${TOLVAN}/vehicle/${id}`);
    for (const [index, url] of urls.entries()) {
      vi.setSystemTime(start + index);
      read(url);
      backEnd.expectOne(url).flush({});
    }
    for (const url of urls) read(url);
    backEnd.expectOne(urls[0] ?? '');
  });

  it('answers from what a phone shell hands over', () => {
    read(VEHICLE);
    backEnd.expectOne(VEHICLE).flush({ trims: ['LX'] });
    const handedOver = JSON.parse(JSON.stringify(cache.export()));
    cache.tearDown();
    cache.import(handedOver);
    expect(read(VEHICLE).seen.body).toEqual({ trims: ['LX'] });
  });
});
