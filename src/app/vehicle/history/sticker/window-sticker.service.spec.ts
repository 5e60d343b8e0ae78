/*
 * Runs the sticker service against a faked HTTP back end and checks three things: the cost it
 * reports, the address it gives for a bought sticker, and what happens when the answer to a
 * purchase is lost. Each test gets its service from setUp and then plays the back end by answering
 * requests one at a time. The order of answers matters, because the service sends some requests
 * only after an earlier one has ended.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { StickerLookup } from './sticker-lookup';
import { WindowStickerService } from './window-sticker.service';

const VIN = '1C40R2C89NA280215';
const FAILED = 'failed';
/**
 * Pieces of the addresses, by the short names that the table of cases uses for its replies.
 */
const paths = {
  length: 'getmonroneyfilelength',
  info: 'getmonroneyinfo',
};

/**
 * Builds a fresh service with a signed-in user whose account at the provider is connected or not.
 * Notifications are replaced by a spy, so that the tests can read the message shown.
 */
function setUp(monroney_connected = true) {
  const showError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: NotificationService, useValue: { showError } },
    ],
  });
  TestBed.inject(VexaService).setUser({
    id: 1,
    profile: { monroney_connected, dealer: { country: 1 } },
  } as unknown as VexaUser);
  const service = TestBed.inject(WindowStickerService);
  const http = TestBed.inject(HttpTestingController);
  const answer = (path: string, reply: object | string) => {
    // Throws unless exactly one open request matches, so answer also proves that the request was
    // made.
    const request = http.expectOne(({ url }) => url.includes(path));
    // The marker FAILED stands for a server error; any other reply is sent as a success.
    if (reply === FAILED) request.flush('', { status: 500, statusText: 'Error' });
    else request.flush(reply);
  };
  return { service, answer, http, showError };
}

describe('WindowStickerService', () => {
  const bought = { status: 0, data: { color: 'green', already_decoded: true } };
  const unbought = { status: 0, data: { color: 'green', already_decoded: false } };

  // Each row holds a description, the make, the replies in the order of the requests, whether
  // there is an account, and the expected availability with isMonroney. Lengths 1,501 and 1,500
  // lie on either side of the limit: the first gives [1, false], the second goes on to the
  // provider, where an unbought sticker gives [2, true].
  it.each([
    ['the maker has it', 'JEEP', { length: { contentLength: 1_501 } }, true, [1, false]],
    [
      'the maker’s page is empty',
      'JEEP',
      { length: { contentLength: 1_500 }, info: unbought },
      true,
      [2, true],
    ],
    ['the maker’s site is down', 'JEEP', { length: FAILED, info: bought }, true, [1, true]],
    ['the make isn’t written as the group writes it', 'Jeep', { info: unbought }, true, [2, true]],
    ['there is no account', 'Crest', { info: bought }, false, [0, true]],
    [
      'the provider has none',
      'Crest',
      { info: { status: 0, data: { color: 'red' } } },
      true,
      [0, true],
    ],
    ['the provider is down', 'Crest', { info: FAILED }, true, [0, false]],
  ] as const)('tells the cost where %s', (_, make, replies, isConnected, expected) => {
    const { service, answer } = setUp(isConnected);
    let sticker: StickerLookup | undefined;
    service.getWindowStickerAvailability(make, VIN).subscribe((found) => (sticker = found));
    // A row without a length reply also shows that the maker wasn't asked: the info request is
    // then the first one open.
    for (const [name, reply] of Object.entries(replies)) {
      answer(paths[name as keyof typeof paths], reply);
    }
    expect([sticker?.availability, sticker?.isMonroney]).toEqual(expected);
  });

  it('gives the address of a bought sticker through the back end, and says why there is none', async () => {
    const { service, answer, showError } = setUp();
    const pdf = 'https://provider.test/a/window_sticker.html?id=1';
    const found = service.getMonroney(VIN);
    answer('/monroney/', { status: 0, data: { carArray: { sticker: { pdf } } } });
    expect((await found).url).toContain('getmonroneyfile/window_sticker.html?');
    // The base is there so that a relative address parses, too. searchParams undoes the encoding,
    // so the provider's address must come back whole, with its own query.
    expect(new URL((await found).url ?? '', 'http://x').searchParams.get('url')).toBe(pdf);

    const refused = service.getMonroney(VIN);
    answer('/monroney/', { status: 1, data: { error: 'No sticker today' } });
    // The promise rejects with the back end's reply itself.
    await expect(refused).rejects.toMatchObject({ status: 1 });
    expect(showError).toHaveBeenCalledWith('No sticker today');
  });

  it('fetches a sticker whose purchase was never answered, and tells when nobody knows', async () => {
    const { service, answer, http, showError } = setUp();
    // Breaks the connection without any status, which leaves open whether the purchase went
    // through.
    const lose = () =>
      http.expectOne(({ url }) => url.includes('/monroney/')).error(new ProgressEvent('error'));
    const found = service.getMonroney(VIN);
    lose();
    // The service goes on through promises, so the next request exists only once these have run.
    await settled();
    answer(paths.info, bought);
    await settled();
    // This answers the second purchase request, sent because the info said that the sticker is
    // already bought.
    answer('/monroney/', { status: 0, data: { carArray: { sticker: { pdf: 'a/b.pdf' } } } });
    expect((await found).isAvailable).toBe(true);

    const failed = service.getMonroney(VIN);
    lose();
    await settled();
    // Not bought according to the info, so nothing is sent again and the outcome stays unknown.
    answer(paths.info, unbought);
    await expect(failed).rejects.toMatchObject({ kind: 'unknown' });
    expect(showError).toHaveBeenCalledWith('outcome.unknown');
  });
});
