/*
 * Makes and fills appraisal records. A blank one gets its defaults from the user's profile, and a
 * loaded one is merged over a base and then corrected, both with complete disclosure lists. The
 * later steps of a record's life hand it to a salesperson, restart it for a new offer or turn a
 * prospect into an appraisal. Those three write into the record that they are given and return the
 * same object, whereas loading builds a new one and leaves its arguments as they were.
 */
import { Country } from '@app/core/common/country';
import type { VexaUser } from '@app/core/session/model/user';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { phoneDigits } from '@app/core/utils/texts';
import type { Appraisal, AppraisalAuction, VehicleColor } from '../appraisal';
import { APPRAISAL_STATUSES, AppraisalType, Auction_Status } from '../codes';
import { DISCLOSURE_FIELDS, createDisclosureDetails, createDisclosureMap } from '../disclosures';
import { NOTHING_YET } from '../offer-outcome';

export const createVehicleColor = (): VehicleColor => ({
  adj: 0,
  color: 'Unknown',
  hexcode: null,
  id: 1,
});

/**
 * A new object at each call, so that no two records share one auction.
 */
export const createAuction = (): AppraisalAuction => ({
  address: null,
  city: null,
  date: null,
  id: null,
  lane: null,
  name: null,
  postal_code: null,
  run: null,
  source: null,
  state: null,
  status: Auction_Status.NONE,
});

/**
 * A blank appraisal of the user. It says nothing of `isStartedAppraisal`: until the back end has
 * created it, it is neither appraisal nor prospect.
 */
export function createAppraisal(
  partial: Partial<Appraisal> | null = {},
  user: VexaUser | null = null,
): Appraisal {
  // Without a user the ids are null and `is_miles` is 0. The partial is spread last and wins over
  // each default, also where it holds null or undefined.
  const profile = user?.profile;
  return {
    status: APPRAISAL_STATUSES.NONE,
    user_id: profile?.id ?? null,
    sales_person: profile?.id ?? null,
    sales_person_name: profile?.contact_name ?? null,
    salesPersonImgUrl: profile?.profile_picture_url ?? null,
    dealerAccepted: 0,
    dealerNote: null,
    dealerNoteEnabled: 0,
    is_miles: profile?.dealer.country === Country.USA ? 1 : 0,
    odometer: 0,
    option_list: '',
    grade: 5,
    color: createVehicleColor(),
    intColor: createVehicleColor(),
    auction: createAuction(),
    vehicle_images: [],
    defect_list: [],
    damagePanels: [],
    repairedPanels: [],
    tags: [],
    service_status: {},
    logistics_order_url: null,
    logistics_widget_url: null,
    ...createDisclosureLists({}),
    ...partial,
  };
}

/** The defaults that a loaded record needs before anybody reads it. */
export function setAppraisalData(base: Appraisal | null, appraisal: Appraisal): Appraisal {
  // Either name may carry the id, and afterwards both do: a record with only `gid` 5 also gets
  // `guid` 5.
  const gid = appraisal.gid ?? appraisal.guid;
  const record: Appraisal = { ...base, ...appraisal, gid, guid: gid };
  // This comes before the trade desk check, so an expired offer stays EXPIRED whatever status was
  // sent with it.
  if (record.offerExpired) record.status = APPRAISAL_STATUSES.EXPIRED;
  // Copies the color instead of writing to it, because the object still belongs to the argument.
  if (record.color?.id === null) record.color = { ...record.color, id: 1 };
  // A trade desk review without the dealer's acceptance counts as still being the dealer's to
  // review.
  if (record.status === APPRAISAL_STATUSES.TRADE_DESK_REVIEW && !record.dealerAccepted) {
    record.status = APPRAISAL_STATUSES.DEALER_REVIEW;
  }
  // `grade` and `offerCode` use `||`, so a grade of 0 becomes 5 and an empty code gives way to
  // `offer_code`. The others use `??` and keep a 0 or an empty text.
  return {
    ...record,
    auction: record.auction ?? createAuction(),
    defect_list: record.defect_list ?? [],
    vehicle_images: record.vehicle_images ?? [],
    isDetailedCondition: record.isDetailedCondition ?? 0,
    option_list: record.option_list ?? '',
    grade: record.grade || 5,
    offerCode: record.offerCode || record.offer_code || null,
    logistics_order_url: record.logistics_order_url ?? null,
    logistics_widget_url: record.logistics_widget_url ?? null,
    ...createDisclosureLists(record),
  };
}

/** Completes the details of every entry, and the first map of each list with the missing keys. */
function createDisclosureLists(
  appraisal: Appraisal,
): Pick<Appraisal, (typeof DISCLOSURE_FIELDS)[number]> {
  return Object.fromEntries(
    DISCLOSURE_FIELDS.map((field) => {
      // A missing or empty list leaves `first` undefined, yet the result still has one map, made
      // by `createDisclosureMap`.
      const [first, ...others] = appraisal[field] ?? [];
      // Later maps keep just the keys that they came with; only the details of their entries are
      // completed.
      const completed = others.map((map) =>
        Object.fromEntries(
          Object.entries(map).map(([key, entry]) => [
            key,
            { ...entry, details: createDisclosureDetails(entry.details) },
          ]),
        ),
      );
      return [field, [createDisclosureMap(field, first), ...completed]];
    }),
  );
}

export interface Salesperson {
  id: number;
  name?: string | null;
  imageThumb?: string | null;
  dealer_contact_name?: string | null;
  contact_cellphone?: string | null;
  contact_email?: string | null;
  dealer_name?: string | null;
  dealer_contact_phone?: number | null;
}

/** His dealership's contact is somebody else. */
export const nameOf = ({
  name,
  contact_email,
  dealer_contact_name,
}: Omit<Salesperson, 'dealer_contact_phone'>): string =>
  name || contact_email || dealer_contact_name || '';

/**
 * Writes into the given record. Fields that the salesperson lacks are overwritten with undefined,
 * so nothing of the previous person remains in them. Without a salesperson the record is returned
 * untouched.
 */
export function updateAppraisalFromSalesperson(
  salesperson: Salesperson | null | undefined,
  appraisal: Appraisal,
): Appraisal {
  if (!salesperson) return appraisal;
  return Object.assign(appraisal, {
    sales_person: salesperson.id,
    user_id: salesperson.id,
    salesPersonImgUrl: salesperson.imageThumb,
    sales_person_name: nameOf(salesperson),
    contact_name: salesperson.name,
    contact_phone: salesperson.contact_cellphone,
    contact_email: salesperson.contact_email,
    dealer: salesperson.dealer_name,
    dealer_contact_phone: salesperson.dealer_contact_phone,
  } satisfies Partial<Appraisal>);
}

/** Makes the record the start of a new appraisal of the same vehicle. */
export function resetAppraisalDataToRefreshOffer(appraisal: Appraisal): Appraisal {
  // The spread below sets `status` to NONE and `vehicleGrounded` to 0, so the accepted case must
  // follow it to put GROUNDED and 1 back. When nothing was accepted, spreading `false` adds no
  // fields.
  const wasAccepted = !!appraisal.offer_accepted;
  // The new values are worked out before any is assigned, so `priorAppraisalId` gets the old id
  // although `id` becomes null: 12 moves there.
  return Object.assign(appraisal, {
    priorAppraisalId: appraisal.id,
    id: null,
    ...NOTHING_YET,
    ...(wasAccepted && { status: APPRAISAL_STATUSES.GROUNDED, vehicleGrounded: 1 }),
    expireDate: null,
    originalOffer: null,
    vehicleBasePrice: null,
    vehicleMarketBasePrice: null,
    trade: null,
    type: AppraisalType.APPRAISAL,
    archived: 0,
    isClone: 0,
    serviceLane: 0,
    tradeDeskVehicleBasePrice: null,
    isReadOnly: false,
  } satisfies Partial<Appraisal>);
}

export function setPropsToConvertProspectToAppraisal(
  appraisal: Appraisal,
  user: VexaUser | null | undefined,
  takeSalesperson: boolean,
): Appraisal {
  // `Object.assign` skips a source that is false, null or undefined, so without a user, or when
  // the salesperson isn't to be taken over, only the status and the started mark change.
  return Object.assign(appraisal, takeSalesperson && user && ownerFields(user), {
    status: APPRAISAL_STATUSES.NONE,
    isStartedAppraisal: 1,
  } satisfies Partial<Appraisal>);
}

/** What an appraisal says of the person who has it. */
export const personFields = ({ email, profile }: VexaUser): Partial<Appraisal> => ({
  contact_phone: profile.contact_cellphone || profile.dealer.contact_phone,
  contact_email: email || profile.dealer.contact_email,
  contact_name: profile.contact_name,
  contact_cellphone_verified:
    profile.contact_cellphone && profile.contact_cellphone_verified ? 1 : 0,
  sales_person: profile.id,
  sales_person_name: profile.contact_name,
  salesPersonImgUrl: profile.profile_picture_url ?? null,
  user_id: profile.id,
});

/** The same, with where that person works. */
export const ownerFields = (user: VexaUser): Partial<Appraisal> => ({
  ...personFields(user),
  dealer: user.profile.dealer.name,
  dealer_contact_phone: toNumberOrNull(phoneDigits(user.profile.dealer.contact_phone)),
});
