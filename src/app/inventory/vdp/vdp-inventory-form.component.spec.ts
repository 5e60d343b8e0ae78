/*
 * Checks how the form puts rendered templates into the description, and what of it reaches the
 * store. The edit helper sets up a vehicle, the store and a drawn form against a fake back end,
 * and returns functions that type, pick a template and read the store. A template's request stays
 * open until the helper answers it, so a test can change things in between.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { InventoryVdpFormValue } from './inventory-vdp-state';
import { InventoryVdpStore } from './inventory-vdp.store';
import { VdpInventoryFormComponent } from './vdp-inventory-form.component';

describe('vdp-inventory-form', () => {
  async function edit(description: string) {
    // String gives back a text as it is, so translation keys stay keys in these tests.
    const texts = { translate: String, translateInput: String, compactJoin: String };
    const backEnd = setUpAppraisal([{ provide: TranslationService, useValue: texts }]);
    const items = TestBed.inject(InventoryItemService);
    items.setInventoryItemObjectFromJson({ vin: 'VIN1', vdp_description: description });
    const store = TestBed.inject(InventoryVdpStore);
    store.init();
    store.setPartialState({ isEditMode: true });
    const initialFormValue = InventoryVdpFormValue.create({ description });
    const drawn = await draw(VdpInventoryFormComponent, { initialFormValue });
    const field = drawn.element.querySelector('textarea');
    if (!field) throw new Error('There is no text.');
    // Setting a value from code raises no input event, so one is dispatched by hand for the form
    // to notice the text.
    const type = (text: string) => {
      field.focus();
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    const insert = async (text: string, whileWaiting = () => {}) => {
      // The list of templates has the focus then.
      field.blur();
      // Picking the template starts the request. The callback then runs before the answer, for
      // instance to switch to another vehicle.
      drawn.component.setField('templateOneId', '5');
      whileWaiting();
      backEnd.take('GET', 'items/VIN1/render_vdp/').flush({ vdp_description: text });
      await settled();
      await drawn.fixture.whenStable();
    };
    const written = () => store.state.initialFormValue?.description;
    return { ...drawn, field, items, insert, store, type, written };
  }

  it('inserts templates as paragraphs, one after the other at the caret, else at the end', async () => {
    const { field, insert, written } = await edit('12345end');
    await insert('!');
    // Moves the caret back from the end. "one" then ends at 5 + 2 + 3 = 10, where the caret stays,
    // and "two" ends at 10 + 2 + 3 = 15.
    field.setSelectionRange(5, 5);
    await insert('one');
    await insert('two');
    expect([written(), field.selectionStart]).toEqual(['12345\n\none\n\ntwo\n\nend\n\n!', 15]);
  });

  it('gives the text of one vehicle to no other', async () => {
    const { insert, items, store } = await edit('A');
    const next = { vin: 'VIN2', vdp_description: 'B' };
    // The answer for VIN1 comes when VIN2 is already loaded. Its text has to be dropped, yet the
    // store must not stay pending.
    await insert('late', () => items.setInventoryItemObjectFromJson(next));
    expect([store.state.previewProps?.description, store.isPending()]).toEqual(['B', false]);
  });

  it('goes on with what was written after a look at another page', async () => {
    const { fixture, items, store, type, written } = await edit('A');
    type('typed');
    fixture.destroy();
    const { initialFormValue } = store.state;
    const { element } = await draw(VdpInventoryFormComponent, { initialFormValue });
    expect(element.querySelector('textarea')?.value).toBe('typed');
    // The typed text is in the store, while the item keeps "A" because nothing was saved.
    expect([written(), items.getInventoryItem()?.vdp_description]).toEqual(['typed', 'A']);
  });
});
