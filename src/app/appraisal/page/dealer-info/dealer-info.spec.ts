import { appraisalOf, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { dealershipFields } from './dealership-change';
import { placeOfAppraisal, zeroPaddedNumber } from './place';

const dealership = {
  id: 7,
  name: 'Northfield Trucks',
  uuid: 'n-7',
  contact_address: '1 Main St',
  contact_city: null,
  contact_province: 'OH',
  contact_postal: '',
  contact_phone: '',
  contact_cellphone: '(614) 555-0100',
  profile_picture_url: 'a.png',
  profile_picture_thumb_url: 'b.png',
};

describe('the dealer block', () => {
  it('moves an appraisal to another dealership without its salesperson', () => {
    expect(dealershipFields(dealership, user)).toMatchObject({
      dealer: 'Northfield Trucks',
      dealerId: 7,
      dealeruuid: 'n-7',
      dealer_address: '1 Main St, OH',
      dealer_contact_phone: 6145550100,
      sales_person: 1,
      sales_person_name: 'Dana Whitfield',
      dealerNote: null,
    });
  });

  it('writes runs and places', () => {
    expect([7, 42, 123, 1234].map((run) => zeroPaddedNumber(run))).toEqual([
      '007',
      '042',
      '123',
      '1234',
    ]);
    const placeOf = (location: object) => placeOfAppraisal(appraisalOf(1, { location }));
    expect(placeOf({ city: 'Columbus' })).toEqual({ text: 'Columbus', mapUrl: null });
    expect(placeOf({ lat: 40, lon: -83 })?.mapUrl).toMatch(/\/maps\?q=40,-83$/);
  });
});
