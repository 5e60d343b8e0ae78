import { Translatable } from '@app/core/common/translatable';
import { dateDisplay } from '@app/core/utils/dates';
import { joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { DrivewayLinkStatus } from './driveway-codes';

export const LAST_MESSAGE_KEY = 'driveway.lastSent.message';
export const LAST_REQUIRE_PHOTOS_KEY = 'driveway.lastSent.requirePhotos';

/** Remembers the customer's own contacts while test contacts stand in the form. */
export interface TestContacts {
  fakeEnabled: boolean | null;
  customerEmail: string | null;
  customerPhone: string | null;
  initialEmail: string | null;
  initialPhone: string | null;
}

/** An invitation to appraise one's own vehicle, as it is written and sent. */
export interface DrivewayInvite {
  first_name: string | null;
  last_name: string | null;
  cell_phone: string | null;
  email: string | null;
  message: string | null;
  require_photos: boolean;
  /** The service-drive appraisal that the invitation belongs to. */
  appraisal: number | null;
  _data: TestContacts;
}

/** An invitation as the back end has it. */
export interface DrivewayInviteRecord extends Omit<DrivewayInvite, '_data'> {
  id: number;
  /** The address that the customer opens. */
  link: string | null;
  link_status: DrivewayLinkStatus | null;
  last_sent_at: string | null;
  sales_person?: { contact_name?: string | null } | null;
  _ext: {
    firstLastName: string;
    phoneDisplay: string | null;
    sentDateDisplay: Translatable | null;
    salespersonDisplay: Translatable;
    linkStatusText: string | null;
  };
}

const LINK_STATUS_TEXTS: Record<DrivewayLinkStatus, string> = {
  [DrivewayLinkStatus.NOT_OPENED]: 'driveway.inviteList.linkStatus.notOpened',
  [DrivewayLinkStatus.IN_PROCESS]: 'driveway.inviteList.linkStatus.inProcess',
  [DrivewayLinkStatus.COMPLETE]: 'driveway.inviteList.linkStatus.complete',
};

export const DrivewayInvite = {
  /** Starts with the message and the photo choice that were sent last. */
  create: (partial: Partial<DrivewayInvite> = {}): DrivewayInvite => ({
    first_name: null,
    last_name: null,
    cell_phone: null,
    email: null,
    message: localStorage.getItem(LAST_MESSAGE_KEY),
    require_photos: localStorage.getItem(LAST_REQUIRE_PHOTOS_KEY) === 'true',
    appraisal: null,
    _data: {
      fakeEnabled: null,
      customerEmail: null,
      customerPhone: null,
      initialEmail: null,
      initialPhone: null,
    },
    ...partial,
  }),
};

export const DrivewayInviteRecord = {
  fromRaw(raw: Omit<DrivewayInviteRecord, '_ext'>): DrivewayInviteRecord {
    const status = raw.link_status;
    return {
      ...raw,
      _ext: {
        firstLastName: joinNonEmpty([raw.first_name, raw.last_name], ' '),
        phoneDisplay: phoneDisplay(raw.cell_phone),
        sentDateDisplay: raw.last_sent_at
          ? new Translatable('driveway.inviteList.sentDate', {
              date: dateDisplay(raw.last_sent_at, ''),
            })
          : null,
        salespersonDisplay: new Translatable('driveway.inviteList.salespersonDisplay', {
          name: raw.sales_person?.contact_name ?? '',
        }),
        linkStatusText: (status && LINK_STATUS_TEXTS[status]) ?? null,
      },
    };
  },
};
