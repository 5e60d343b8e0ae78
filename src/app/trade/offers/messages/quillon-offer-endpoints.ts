type Id = number | string;

const offerPath = (code: string): string => `api/quillon/offer/${encodeURIComponent(code)}`;

/** Paths of the offer service's calls, by the code of the offer. */
export class QuillonOfferEndpoints {
  static messages(code: string): string {
    return `${offerPath(code)}/messages/`;
  }

  static message(code: string, id: Id): string {
    return `${offerPath(code)}/messages/${encodeURIComponent(id)}/`;
  }

  static offerConsumer(code: string): string {
    return `${offerPath(code)}/consumer/`;
  }

  static offerSmsPhotoRequest(code: string): string {
    return `${offerPath(code)}/sms-picture-request/`;
  }
}
