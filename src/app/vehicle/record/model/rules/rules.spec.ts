/*
 * Checks the appraisal rules through `AppraisalUtils`: who may change a record, when it is
 * read-only, and how records are loaded, restarted, converted and put into the form that back ends
 * take. The cases share a profile builder, whose plain result is a basic user with id 1, and one
 * user made with it. Records that a rule may write into are created inside the test, so no case
 * depends on another.
 */
import { UserRoles } from '@app/core/common/roles';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '../appraisal';
import { APPRAISAL_STATUSES } from '../codes';
import { AppraisalUtils } from '../appraisal-utils';

/**
 * The fields are spread over the defaults one level deep, so passing a `dealer` would replace the
 * whole dealership, its name included.
 */
const profileOf = (fields: object = {}): UserProfile =>
  ({
    id: 1,
    user_role: UserRoles.BASIC_USER,
    contact_name: 'Dana Whitfield',
    dealer: { name: 'Harbor Point', country: 1, contact_phone: '(216) 555-0100' },
    ...fields,
  }) as unknown as UserProfile;

/**
 * The user's id differs from his profile's, 9 against 1, so the tests show which of them ends up
 * in a record.
 */
const user = { id: 9, email: 'dana@quorvane.test', profile: profileOf() } as VexaUser;

const { REJECTED, DEALER_REVIEW, TRADE_DESK_REVIEW, GROUNDED, EXPIRED, NONE } = APPRAISAL_STATUSES;

describe('who may change an appraisal', () => {
  const own = { user_id: 1 };
  // The same dealership as the profile's, so the role decides. `sister` has another name, so only
  // its `dealerId` 7 can open it, by a rooftop or a region.
  const colleagues = { user_id: 2, dealer: 'Harbor Point', dealerId: 7 };
  const sister = { user_id: 2, dealer: 'Northfield Trucks', dealerId: 7 };

  it.each([
    { who: 'its own user', appraisal: own, profile: {}, may: true },
    { who: 'a basic user, a colleague’s', appraisal: colleagues, profile: {}, may: false },
    {
      who: 'a manager, a colleague’s',
      appraisal: colleagues,
      profile: { user_role: UserRoles.SALES_MANAGER },
      may: true,
    },
    {
      who: 'an API user, a colleague’s',
      appraisal: colleagues,
      profile: { user_role: UserRoles.API },
      may: false,
    },
    { who: 'a manager, a stranger’s', appraisal: sister, profile: { user_role: 4 }, may: false },
    {
      who: 'a manager of that rooftop',
      appraisal: sister,
      profile: { rooftops: [{ dealer_id: 7, user_role: UserRoles.SALES_MANAGER }] },
      may: true,
    },
    {
      who: 'a user of that rooftop',
      appraisal: sister,
      profile: { rooftops: [{ dealer_id: 7, user_role: UserRoles.BASIC_USER }] },
      may: false,
    },
    {
      who: 'anybody of the group’s region',
      appraisal: sister,
      profile: { group_dealers: { regions: [{ region_id: 1, dealers: [{ dealer_id: 7 }] }] } },
      may: true,
    },
  ])('$who: $may', ({ appraisal, profile, may }) => {
    expect(AppraisalUtils.userCanModify(appraisal, profileOf(profile))).toBe(may);
  });

  // The records belong to the profile's user unless the row says otherwise, so each row shows the
  // effect of its own field. The text '1' doesn't archive, as the rule compares strictly with the
  // number. The row with `user_id` 2 names no dealer, which leaves nobody but its own user to
  // modify it.
  it.each([
    [{}, false],
    [{ isStartedAppraisal: 1 }, false],
    [{ isStartedAppraisal: 0 }, true],
    [{ archived: 1 }, true],
    [{ archived: '1' }, false],
    [{ status: DEALER_REVIEW }, true],
    [{ status: REJECTED }, true],
    [{ status: GROUNDED }, false],
    [{ marketplace_status: 10 }, true],
    [{ marketplace_status: 20 }, false],
    [{ hvms_report_url: 'https://reports.test/1' }, true],
    [{ tradeDeskStatus: 'purchased' }, true],
    [{ user_id: 2 }, true],
  ])('read-only with %o: %s', (fields, expected) => {
    const appraisal = { ...own, ...fields } as Appraisal;
    expect(AppraisalUtils.isReadOnly(appraisal, profileOf())).toBe(expected);
  });
});

describe('appraisal records', () => {
  it('gets its defaults when it is loaded', () => {
    // Each odd value meets one correction: grade 0 becomes 5, the review without the dealer's
    // acceptance becomes DEALER_REVIEW, and the color's null id becomes 1. The unknown field has
    // to come through the merge unchanged.
    const loaded = AppraisalUtils.setAppraisalData(null, {
      gid: 5,
      grade: 0,
      status: TRADE_DESK_REVIEW,
      color: { id: null, color: 'Red', hexcode: '#f00', adj: 0 },
      hasLightsAdjustment2: [{ abs: { value: 1 } }] as unknown as Appraisal['hasLightsAdjustment2'],
      surprise: 'kept',
    } as Appraisal);

    expect(loaded).toMatchObject({
      guid: 5,
      grade: 5,
      status: DEALER_REVIEW,
      color: { id: 1 },
      defect_list: [],
      option_list: '',
      surprise: 'kept',
    });
    expect(loaded.hasLightsAdjustment2?.[0]?.['abs']).toEqual({
      value: 1,
      details: { comment: '', amount: null },
    });
    // Items nobody ticked yet can be ticked too.
    expect(loaded.hasLightsAdjustment2?.[0]?.['tpms']?.value).toBe(0);
    // This list wasn't in the input at all, so its first map comes wholly from the defaults.
    expect(loaded.hasDisclosuresAdj2?.[0]).toHaveProperty('isFrameChecked');
  });

  it('is expired when its offer is', () => {
    expect(AppraisalUtils.setAppraisalData(null, { offerExpired: 1 }).status).toBe(EXPIRED);
  });

  it('belongs to its user from the start', () => {
    const blank = AppraisalUtils.createAppraisal({}, user);
    // The key itself must be absent, not just null, until something gives the record an id.
    expect(blank).not.toHaveProperty('id');
    expect(blank).toMatchObject({ sales_person: 1, sales_person_name: 'Dana Whitfield' });
    // The blank's `user_id` is the profile's id, and a missing `isStartedAppraisal` doesn't make
    // it a prospect.
    expect(AppraisalUtils.isReadOnly(blank, user.profile)).toBe(false);
  });

  it.each([
    { offer_accepted: 1 as const, status: GROUNDED, vehicleGrounded: 1 },
    { offer_accepted: 0 as const, status: NONE, vehicleGrounded: 0 },
  ])('starts anew from an offer with acceptance $offer_accepted', (expected) => {
    // `vehicleGrounded` starts as 1 in both rows, so the 0 of the second one proves that it was
    // cleared, and the 1 of the first that acceptance set it again.
    const refreshed = AppraisalUtils.resetAppraisalDataToRefreshOffer({
      id: 12,
      offerCode: 'Q1',
      archived: 1,
      vehicleGrounded: 1,
      offer_accepted: expected.offer_accepted,
    });
    const { status, vehicleGrounded } = expected;
    expect(refreshed).toMatchObject({ id: null, priorAppraisalId: 12, offerCode: null, status });
    expect(refreshed).toMatchObject({ archived: 0, offer_accepted: 0 });
    expect(refreshed.vehicleGrounded).toBe(vehicleGrounded);
  });

  it('converts a prospect with the user as its contact', () => {
    const appraisal = AppraisalUtils.setPropsToConvertProspectToAppraisal(
      { isStartedAppraisal: 0, user_id: 2 },
      user,
      true,
    );
    // The profile has no cellphone, so the dealership's number stands in and counts as unverified.
    // The same number becomes digits only for `dealer_contact_phone`.
    expect(appraisal).toMatchObject({
      isStartedAppraisal: 1,
      user_id: 1,
      contact_phone: '(216) 555-0100',
      contact_cellphone_verified: 0,
      dealer_contact_phone: 2_165_550_100,
    });
    // The prospect was read-only for two reasons, its mark 0 and its other user; the conversion
    // removes both.
    expect(AppraisalUtils.isReadOnly(appraisal, user.profile)).toBe(false);
  });

  it('loses third-row damage with its photos', () => {
    // Makes a new object at each call, so the photo in `pics` and the one in `vehicle_images` are
    // equal but not identical, and can't be matched by reference.
    const photo = (imageid: number) => ({ imageid });
    const appraisal = AppraisalUtils.removeThirdRowSeatPhotosAndDefects({
      vehicle_images: [photo(1), photo(2)],
      defect_list: [
        {
          type: 'Int',
          defect: { type: '3rd seat std', pics: [{ key: photo(2) }] },
          issue: 'Tear',
          location: '',
          amt: -90,
        },
      ],
    });
    expect(appraisal).toEqual({ vehicle_images: [photo(1)], defect_list: [] });
  });

  it('names its options and its damage for the back ends', () => {
    // One text mixes the three forms: a name with its "__1", a bare name, and a deselected one,
    // which is left out.
    expect(AppraisalUtils.getOptionNames('Tow Package__1;Leather;Sunroof__setToFalse')).toEqual([
      'Tow Package',
      'Leather',
    ]);
    // The defect has no type, so the part is taken from "Rear Wheel ", whatever its case. The
    // issue splits at " - " into fault and sub-fault, and the location loses its trailing space.
    const wheel = { type: 'Ext' as const, defect: { pics: [] }, amt: -80 };
    expect(
      AppraisalUtils.createAppraisalPricingConditionDefectObject({
        defect_list: [{ ...wheel, issue: 'Scuff - Deep', location: 'Rear Wheel ' }],
      }),
    ).toEqual([{ defect: ['wheel', 'Scuff', 'Deep'], location: 'Rear Wheel', adjustment: -80 }]);
  });
});
