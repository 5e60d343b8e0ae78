/*
 * Extends contact requests for display and sorts them into pending, rejected and accepted lists
 * with matching counts. The lists are built in `buildState` alone, and `replaceRequest` goes back
 * through it, so that lists, counts and `hasRequests` agree. Both return a new object and leave
 * the one passed in as it was.
 */
import { AddressBookRequestState } from './codes';
import {
  AddressBookSimpleContact,
  type AddressBookContactDisplay,
  type AddressBookSimpleContactRecord,
} from './contact';

/** Another dealer's user asks to be added. */
export interface AddressBookRequestRecord {
  id: number;
  owner: AddressBookSimpleContactRecord;
  message: string | null;
  state: AddressBookRequestState;
  created: string | null;
  modified: string | null;
}

export interface AddressBookRequest extends AddressBookRequestRecord {
  owner: AddressBookSimpleContact;
  _ext: AddressBookContactDisplay;
}

export const AddressBookRequest = {
  _toExtended(request: AddressBookRequestRecord): AddressBookRequest {
    const owner = AddressBookSimpleContact.toExtended(request.owner);
    // The request and its owner share one `_ext` object, so display code may read either.
    return { ...request, owner, _ext: owner._ext };
  },
};

/** The requests by what became of them. */
export class AddressBookRequests {
  /** Accepted ones don't count: they are contacts by now. */
  hasRequests = false;
  pending: AddressBookRequest[] = [];
  rejected: AddressBookRequest[] = [];
  accepted: AddressBookRequest[] = [];
  /**
   * The counts are null until `buildState` has run, which keeps "not known yet" apart from 0.
   */
  pendingCount: number | null = null;
  acceptedCount: number | null = null;
  rejectedCount: number | null = null;

  static buildState(requests: readonly AddressBookRequest[] | null | undefined) {
    // Null or undefined requests give three empty lists. The order of the input is kept within
    // each list.
    const inState = (state: AddressBookRequestState) =>
      (requests ?? []).filter((request) => request.state === state);
    const pending = inState(AddressBookRequestState.Pending);
    const rejected = inState(AddressBookRequestState.Rejected);
    const accepted = inState(AddressBookRequestState.Accepted);
    return Object.assign(new AddressBookRequests(), {
      hasRequests: pending.length + rejected.length > 0,
      pending,
      rejected,
      accepted,
      pendingCount: pending.length,
      rejectedCount: rejected.length,
      acceptedCount: accepted.length,
    });
  }

  static getAllRequests({ rejected, pending, accepted }: AddressBookRequests) {
    return [...rejected, ...pending, ...accepted];
  }

  static replaceRequest(request: AddressBookRequest, requests: AddressBookRequests) {
    const all = AddressBookRequests.getAllRequests(requests);
    const index = all.findIndex(({ id }) => id === request.id);
    // `with` copies the array and counts a negative index from the end, so an unknown id must be
    // appended: -1 would overwrite the last request.
    return AddressBookRequests.buildState(index < 0 ? [...all, request] : all.with(index, request));
  }
}

/** The link of an invitation, which accepts a request on arrival. */
export function hasInviteRequestParams(params: Readonly<Record<string, string>>): boolean {
  // Both parameters are needed: an empty or absent request id fails, and so does any spelling
  // other than "true".
  return !!params['request'] && params['fromInvite'] === 'true';
}
