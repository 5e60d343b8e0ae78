import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CommonLogType } from '@app/core/common/constants';
import { environment } from '@app/core/platform/environment';
import { VexaService } from '../vexa/vexa.service';
import { BrontideService } from './brontide.service';
import { BrontideEndpoints } from './endpoints';

const BASE = environment.brontide.baseApiUrl;

describe('BrontideService', () => {
  let token = '';
  let brontide: BrontideService;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    token = 'Token a';
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: VexaService, useValue: { getToken: () => token } },
      ],
    });
    brontide = TestBed.inject(BrontideService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  afterEach(() => backEnd.verify());

  it('sends the token of the present session, and none without one', () => {
    const sent = ['Token b', ''].map((current) => {
      token = current;
      brontide.getJson({ endpoint: 'api/items' }).subscribe();
      return backEnd.expectOne(`${BASE}/api/items/`).request.headers.get('Authorization');
    });
    expect(sent).toEqual(['Token b', null]);
  });

  it.each(['https://internal:8000/api/items/?offset=50', `${BASE}/api/items/?offset=50`])(
    'follows the page link %s on its own base URL',
    (link) => {
      brontide.paginatedGetByUrl(link).subscribe();
      backEnd.expectOne(`${BASE}/api/items/?offset=50`);
    },
  );

  it('uploads a file whose name no header may hold', () => {
    const file = new File(['x'], 'Фото “1”.jpg');
    brontide.postFile({ file, fileKey: 'fileKey', endpoint: 'appraisals/upload/' }).subscribe();
    const { headers, body } = backEnd.expectOne(`${BASE}/appraisals/upload/`).request;
    expect(headers.get('Content-Disposition')).toMatch(/^attachment; filename=[\x21-\x7e]+$/);
    expect((body as FormData).get('fileKey')).toMatchObject({ name: file.name });
  });

  it('turns a refusing envelope into a failure with its first message', () => {
    const seen: unknown[] = [];
    const observer = {
      next: (data: unknown) => seen.push(data),
      error: ({ message }: Error) => seen.push(message),
    };
    for (const reply of [
      { is_valid: true, data: 5 },
      { is_valid: false, messages: ['x', 'y'] },
    ]) {
      brontide.getJsonAdHoc({ endpoint: 'a' }).subscribe(observer);
      backEnd.expectOne(`${BASE}/a/`).flush(reply);
    }
    expect(seen).toEqual([5, 'x']);
  });

  it('writes records with a body to the common log and survives its failure', () => {
    const report = vi.spyOn(console, 'error').mockReturnValue();
    brontide.writeToCommonLog(CommonLogType.CHAT_ERROR, null);
    brontide.writeToCommonLog(CommonLogType.CHAT_ERROR, { code: 1 });
    const log = backEnd.expectOne(`${BASE}/api/common/log/`);
    expect(JSON.parse((log.request.body as { stringified_json: string }).stringified_json)).toEqual(
      {
        origin: 'brontide-ui',
        type: 'CHAT_ERROR',
        body: { code: 1 },
      },
    );
    log.flush({}, { status: 500, statusText: 'Failed' });
    expect(report).toHaveBeenCalledOnce();
  });
});

describe('BrontideEndpoints', () => {
  const vehicle = { year: 2020, make: 'Chrysler', model: 'Town & Country', style: 'F-150/XL' };

  it.each([
    [
      BrontideEndpoints.InventoryPerformance('V', 5, 1),
      'api/inventory/items/guid/5/performance/?status=sold&exclude_vin=V&cutoff_days=180',
    ],
    [
      BrontideEndpoints.InventoryPerformance('V', 5, 0),
      'api/inventory/items/guid/5/performance/?status=current&exclude_vin=V',
    ],
    [
      BrontideEndpoints.DomData(1, 2, 'current', 3, vehicle),
      'api/nimbrel-dealer/1/inventory/plot/days-in-inventory/?status=current&xq_dealer=2&source=3' +
        '&year=2020&make=Chrysler&model=Town%20%26%20Country&trim=F-150%2FXL',
    ],
    [BrontideEndpoints.AppraisalVinPricing('V', 5), '/api/vehicles/5/V/pricing-test/'],
  ])('builds %s', (endpoint, expected) => expect(endpoint).toBe(expected));
});
