/*
 * Answers two questions about a vehicle's sticker: what it would cost, and where the document is.
 * The lookup tries the maker first, for the makes that hand stickers out, and falls back to the
 * provider, whose answer depends on the user's account being connected. Buying goes through
 * ChangeSender, which can check what became of a purchase whose answer was lost. All ways end in
 * returnAvailabilityObject, so callers get the same shape, and documents are addressed through the
 * back end.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Observable, catchError, firstValueFrom, map, of, switchMap } from 'rxjs';
import { StickerAvailability, type StickerLookup } from './sticker-lookup';

/** Their maker hands out stickers to everybody. */
const FREE_MAKES = ['CHRYSLER', 'JEEP', 'DODGE', 'RAM', 'FIAT', 'ALFA ROMEO'];
/** A shorter answer of the maker is a page that says that there is no sticker. */
const SHORTEST_STICKER = 1_500;
const MONTHLY_LIMIT = 'monroney.monthlyLimitExceeded';

interface StickerInfo {
  status?: number;
  data?: { color?: string; already_decoded?: boolean };
}

interface StickerReply {
  status?: number;
  data?: { error?: string; carArray?: { sticker?: { pdf: string } } };
}

type Sticker = { pdf: string } | undefined;

/** Finds out whether a vehicle's window sticker can be had and at what cost, and fetches it. */
@Injectable({ providedIn: 'root' })
export class WindowStickerService {
  private readonly http = inject(HttpClient);
  private readonly tolvan = inject(TolvanService);
  private readonly vehicles = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);
  private readonly sender = inject(ChangeSender);

  /**
   * A failed or too short answer of the maker isn't the end: the first becomes null, the second
   * has isAvailable false, and both lead on to the provider. A make outside the list goes there
   * directly.
   */
  getWindowStickerAvailability(make: string, vin: string): Observable<StickerLookup> {
    const makeUrl = this.getMakeStickerUrl(make);
    if (!makeUrl) return this.getMonroneyAvailability(vin);
    return this.getFreeSticker(vin, make, makeUrl + vin).pipe(
      catchError((error: unknown) => {
        logError(error);
        return of(null);
      }),
      switchMap((free) => (free?.isAvailable ? of(free) : this.getMonroneyAvailability(vin))),
    );
  }

  /** Buys the sticker unless the account has it already. */
  async getMonroney(vin: string): Promise<StickerLookup> {
    // Without an account no purchase is sent. The result is unavailable but not an error, as the
    // status is 0.
    if (!this.isConnected()) return this.returnMonroneySticker(undefined, 0);
    const buy = () => this.vehicles.getMonroney<StickerReply>(vin);
    const outcome = await this.sender.send({
      send: buy,
      // One that was bought can be had again without a charge.
      readBack: async () => {
        // Null tells the sender that no purchase is on record; sending again here could cost the
        // user money.
        if (!(await this.isBought(vin))) return null;
        // Otherwise a kept reply could answer in place of a new request.
        this.tolvan.forget(`monroney/${vin}`);
        return firstValueFrom(buy());
      },
    });
    const reply = outcome.kind === 'taken' ? outcome.reply : null;
    // Status 1 is a refusal; any other status, even none, goes on as a sticker.
    if (reply && reply.status !== 1) {
      return this.returnMonroneySticker(reply.data?.carArray?.sticker, reply.status);
    }
    // Kept replies would answer every further try.
    this.tolvan.forget(`monroney/${vin}`);
    const refusal = messageOf(reply?.data?.error);
    this.notificationService.showError(
      outcome.kind === 'taken' ? refusal : textOfFailure(outcome, refusal),
    );
    // The message is already on screen, so a caller has only to clean up. It gets the refusing
    // reply, or the outcome if no reply was taken.
    throw reply ?? outcome;
  }

  getMakeStickerUrl(make: string): string {
    // Compared letter by letter: JEEP matches, Jeep doesn't. The empty string sends the lookup to
    // the provider.
    if (!FREE_MAKES.includes(make)) return '';
    return `${environment.links.windowStickers}/hostd/windowsticker/getWindowStickerPdf.do?vin=`;
  }

  getMakeValidResponse(make: string, length: number): boolean {
    // The limit itself is too short: 1,500 fails and 1,501 passes.
    return FREE_MAKES.includes(make) && length > SHORTEST_STICKER;
  }

  getFreeSticker(vin: string, make: string, makeUrl: string): Observable<StickerLookup> {
    return this.tolvan
      .getRequest<{ contentLength: number }>(TolvanEndpoints.getMonroneyFileLength(vin), {
        url: makeUrl,
      })
      .pipe(map(({ contentLength }) => this.returnFreeAvailability(makeUrl, make, contentLength)));
  }

  getMonroneyAvailability(vin: string): Observable<StickerLookup> {
    return this.tolvan.getRequest<StickerInfo>(`getmonroneyinfo/${vin}`).pipe(
      map(({ status, data }) =>
        this.returnMonroneyDecodability(data?.color, status, data?.already_decoded),
      ),
      catchError((error: unknown) => {
        logError(error);
        // A failed lookup becomes a plain unavailable sticker, so the subscriber gets a value and
        // no error.
        return of(this.returnAvailabilityObject(0, StickerAvailability.Unavailable, false, null));
      }),
    );
  }

  returnMonroneyDecodability(
    color: string | undefined,
    status: number | undefined,
    isBought: boolean | undefined,
  ): StickerLookup {
    const { Free, Paid, Unavailable } = StickerAvailability;
    const cost = isBought ? Free : Paid;
    // The colour decides before the cost does. With an account, green and unbought gives Paid,
    // green and bought gives Free, and red gives Unavailable even if already decoded.
    const availability = this.isConnected() && color === 'green' ? cost : Unavailable;
    return this.returnAvailabilityObject(status, availability, true, null);
  }

  returnMonroneySticker(sticker: Sticker, status: number | undefined): StickerLookup {
    // Without an account, or without a pdf in the reply, the url is null and the sticker
    // unavailable.
    const pdf = this.isConnected() ? sticker?.pdf : null;
    const availability = pdf ? StickerAvailability.Free : StickerAvailability.Unavailable;
    const url = pdf ? this.getWindowStickerContent(pdf) : null;
    return this.returnAvailabilityObject(status, availability, true, url);
  }

  returnFreeAvailability(makeUrl: string, make: string, length: number): StickerLookup {
    const availability = this.getMakeValidResponse(make, length)
      ? StickerAvailability.Free
      : StickerAvailability.Unavailable;
    // Filled in even when the sticker is unavailable, so callers have to go by isAvailable and not
    // by the url.
    const url = this.getWindowStickerContent(makeUrl);
    return this.returnAvailabilityObject(0, availability, false, url, makeUrl);
  }

  /** The back end passes the document on, so that it also loads where its own site refuses frames. */
  getWindowStickerContent(address: string): string {
    // The query goes first, because it may contain slashes. From a/window_sticker.html?id=1
    // remains window_sticker.html, by which MonroneyComponent later tells a page from a PDF.
    const name = address.replace(/\?.*/, '').split('/').at(-1);
    return this.tolvan.buildUrl(`getmonroneyfile/${name}`, { url: address });
  }

  /** Null for an address that answers with a page after all. */
  fetchPdf(address: string): Observable<Blob | null> {
    // Goes by the type of the blob and not by the name in the address; any text type counts as a
    // page.
    return this.http
      .get(address, { responseType: 'blob' })
      .pipe(map((file) => (file.type.startsWith('text/') ? null : file)));
  }

  returnAvailabilityObject(
    status: number | undefined,
    availability: StickerAvailability,
    isMonroney: boolean,
    url: string | null,
    directUrl?: string,
  ): StickerLookup {
    return {
      error: !!status,
      isAvailable: availability !== StickerAvailability.Unavailable,
      availability,
      isMonroney,
      url,
      ...(directUrl && { directUrl }),
    };
  }

  private async isBought(vin: string): Promise<boolean> {
    const info$ = this.tolvan.getRequest<StickerInfo>(`getmonroneyinfo/${vin}`);
    const { data } = await firstValueFrom(info$);
    // A reply without data counts as not bought.
    return !!data?.already_decoded;
  }

  private isConnected(): boolean {
    // False as well while no user is there.
    return !!this.vexaService.user?.profile.monroney_connected;
  }
}

/**
 * The known limit gets its translation key, and any other text of the back end is passed on
 * unchanged. A missing or empty one becomes the default message.
 */
function messageOf(error: string | undefined): string {
  if (error === MONTHLY_LIMIT) return 'monroney.error.monthlyLimitExceeded';
  return error || 'monroney.error.default';
}
