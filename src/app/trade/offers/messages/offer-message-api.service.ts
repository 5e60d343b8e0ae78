/*
 * Reads, posts, edits and deletes the messages of an offer, and turns the service's records into
 * OfferMessage objects. Each of these calls first passes its props through validated, which throws
 * with the names of all missing fields before a request is made. The reading and writing calls
 * return promises, whereas deleting returns an observable.
 */
import { Injectable, inject } from '@angular/core';
import { CrudOperation } from '@app/core/common/constants';
import { ValidationResult } from '@app/core/common/validation-result';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { assertRequired } from '@app/core/utils/values';
import { Observable, firstValueFrom } from 'rxjs';
import {
  type OfferMessage,
  type OfferMessageProps,
  type OfferMessageRecord,
  toOfferMessage,
} from './offer-message';
import { QuillonOfferEndpoints } from './quillon-offer-endpoints';

const { CREATE, READ, UPDATE, DELETE } = CrudOperation;

/** What each call can't do without, in the order in which it is asked for. */
const REQUIRED: Record<CrudOperation, readonly (keyof OfferMessageProps)[]> = {
  [CREATE]: ['code', 'dealerUuid', 'messageText'],
  [READ]: ['code', 'dealerUuid'],
  [UPDATE]: ['code', 'dealerUuid', 'messageId', 'messageText'],
  [DELETE]: ['code', 'dealerUuid', 'messageId'],
};

/** The messages of an offer, at the offer service. */
@Injectable({ providedIn: 'root' })
export class OfferMessageApiService {
  private readonly brontideService = inject(BrontideService);

  async getActiveMessages(props: OfferMessageProps): Promise<OfferMessage[]> {
    const { code, dealerUuid } = this.validated(props, READ);
    const endpoint = QuillonOfferEndpoints.messages(code);
    // Comes before the read because callers look here again to learn whether a message has
    // arrived; an answer kept from earlier wouldn't show it.
    this.brontideService.forget(endpoint);
    const records = await firstValueFrom(
      this.brontideService.getJson<OfferMessageRecord[] | null>({
        endpoint,
        queryParams: { dealer_uuid: dealerUuid },
      }),
    );
    // A null body counts as an empty thread, and a record without archived as active. Times are
    // compared as text, which works while all share one format and zone: 08:00:10Z is greater than
    // 08:00:00Z on the same day and so comes first. Equal times keep the order in which they came.
    return (records ?? [])
      .filter(({ archived }) => !archived)
      .sort((a, b) => (a.created > b.created ? -1 : a.created < b.created ? 1 : 0))
      .map(toOfferMessage);
  }

  async postMessage(props: OfferMessageProps): Promise<OfferMessage> {
    const { code, dealerUuid, messageText } = this.validated(props, CREATE);
    const request = {
      endpoint: QuillonOfferEndpoints.messages(code),
      body: { message: messageText, dealer: dealerUuid },
    };
    return toOfferMessage(await firstValueFrom(this.brontideService.postJson(request)));
  }

  async editMessage(props: OfferMessageProps): Promise<OfferMessage> {
    const { code, dealerUuid, messageId, messageText } = this.validated(props, UPDATE);
    const request = {
      endpoint: QuillonOfferEndpoints.message(code, messageId),
      body: { message: messageText, dealer: dealerUuid },
    };
    return toOfferMessage(await firstValueFrom(this.brontideService.patchJson(request)));
  }

  /**
   * Not async, so missing props throw at the call itself and not through the observable. The
   * dealer goes into the query as dealer here, but as dealer_uuid when reading.
   */
  deleteMessage(props: OfferMessageProps): Observable<unknown> {
    const { code, dealerUuid, messageId } = this.validated(props, DELETE);
    return this.brontideService.delete({
      endpoint: QuillonOfferEndpoints.message(code, messageId),
      queryParams: { dealer: dealerUuid },
    });
  }

  /** Throws with all that is missing. */
  validateProps(
    props: OfferMessageProps | null | undefined,
    operation: CrudOperation,
  ): ValidationResult {
    assertRequired(props, 'props is required.');
    const result = new ValidationResult();
    // Any falsy value counts as missing, so an empty text or an id of 0 fails too. An UPDATE with
    // only a messageText yields "code is required. dealerUuid is required. messageId is required."
    for (const name of REQUIRED[operation]) {
      if (!props[name]) result.fail(`${name} is required.`);
    }
    if (!result.isValid) throw new Error(result.messages.map(({ key }) => key).join(' '));
    return result;
  }

  async validatePropsAsync(props: OfferMessageProps, operation: CrudOperation): Promise<true> {
    try {
      this.validateProps(props, operation);
      return true;
    } catch (error) {
      // Rejects with the bare text, not with an Error, so a caller must not look for a message
      // property on it.
      return Promise.reject((error as Error).message);
    }
  }

  private validated(
    props: OfferMessageProps,
    operation: CrudOperation,
  ): { [Name in keyof OfferMessageProps]-?: NonNullable<OfferMessageProps[Name]> } {
    this.validateProps(props, operation);
    // The cast promises more than was checked: only the fields that REQUIRED lists for the
    // operation are known to be there. After READ, messageId has a type without null but may still
    // be undefined, so take out only what the operation demands.
    return props as ReturnType<typeof this.validated>;
  }
}
