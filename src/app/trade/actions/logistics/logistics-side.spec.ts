/*
 * Checks how a LogisticsSide picks its first choice, reads typed addresses and takes a consignor,
 * and what account comes out of each. The cases use a customer's end built on a complete known
 * party, of which a test overrides single fields.
 */
import { signal } from '@angular/core';
import type { KnownParty } from './logistics-order';
import { LocationChoice, LogisticsSide } from './logistics-side';

const known: KnownParty = {
  name: 'Marisol Vargas',
  address1: '690 Lakeview Dr',
  city: 'Cincinnati',
  state: 'OH',
  postal_code: '45202',
  phone: '5135550100',
  contact_email: 'marisol@example.test',
};
const sideOf = (party: Partial<KnownParty> = {}) =>
  new LogisticsSide(LocationChoice.CUSTOMER, signal({ ...known, ...party }));

describe('LogisticsSide', () => {
  it('begins with the known address, if there is one', () => {
    expect(sideOf().choice()).toBe(LocationChoice.CUSTOMER);
    expect(sideOf({ address1: null }).choice()).toBe(LocationChoice.CUSTOM);
    // The postal code is missing but address1 is there, so the side still begins with the known
    // address and finds the gap only on checking.
    expect(sideOf({ postal_code: null }).findError()).toBe('addressErrorMessage');
    expect(sideOf().toAccount()).toMatchObject({ id: '', contact_email: known.contact_email });
  });

  // Parts aren't trimmed: the blank after each comma stays, so the city is ' Dayton'. The second
  // text has just one comma, which gives two parts and no address.
  it.each<[string, object | null]>([
    ['12 High St, Dayton, OH, 45404', { city: ' Dayton', state: ' OH', postal_code: ' 45404' }],
    ['12 High St, Dayton OH 45404', null],
    ['', null],
  ])('takes the typed address "%s" only in four parts', (text, expected) => {
    const side = sideOf();
    side.choose(LocationChoice.CUSTOM);
    side.address.set(text);
    side.takeTypedAddress();
    expect(side.findError()).toBe(expected ? null : 'addressErrorMessage');
    if (!expected) return;
    expect(side.toAccount()).toMatchObject(expected);
    expect(side.toAccount()).not.toHaveProperty('id');
  });

  it('sends a consignor only once one is picked', () => {
    const side = sideOf();
    side.choose(LocationChoice.CONSIGNOR);
    side.found.set([{ id: 2, name: 'Dayton Yard', state: { id: 36, name: 'Ohio' } }]);
    expect(side.findError()).toBe('logistics.consignorMissing');
    // The id is picked as the string '2' while the location holds the number 2; both must match.
    side.takeConsignor('2');
    expect(side.findError()).toBeNull();
    expect(side.toAccount()).toMatchObject({ id: 2, state: 'Ohio', contact_name: '' });
  });
});
