import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { vi } from 'vitest';
import { InventoryVdpFormValue } from './inventory-vdp-state';
import { VdpInventoryFormComponent } from './vdp-inventory-form.component';

describe('vdp-inventory-form', () => {
  afterEach(() => vi.useRealTimers());

  async function edit(description: string) {
    const texts = { translate: String, translateInput: String, compactJoin: String };
    const backEnd = setUpAppraisal([{ provide: TranslationService, useValue: texts }]);
    const items = TestBed.inject(InventoryItemService);
    items.setInventoryItemObjectFromJson({ vin: 'VIN1', vdp_description: description });
    const initialFormValue = InventoryVdpFormValue.create({ description });
    const drawn = await draw(VdpInventoryFormComponent, { initialFormValue });
    const field = drawn.element.querySelector('textarea');
    if (!field) throw new Error('There is no text.');
    const type = (text: string) => {
      field.focus();
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    const insert = async (text: string, whileWaiting = () => {}) => {
      // The list of templates has the focus then.
      field.blur();
      drawn.component.setField('templateOneId', '5');
      whileWaiting();
      backEnd.take('GET', 'items/VIN1/render_vdp/').flush({ vdp_description: text });
      await new Promise((resolve) => setTimeout(resolve));
      await drawn.fixture.whenStable();
    };
    const saved = () => items.getInventoryItem()?.vdp_description;
    return { ...drawn, field, items, insert, saved, type };
  }

  it('inserts templates one after the other at the caret, else at the end', async () => {
    const { field, insert, saved } = await edit('12345end');
    await insert('!');
    field.setSelectionRange(5, 5);
    await insert('one ');
    await insert('two ');
    expect([saved(), field.selectionStart]).toEqual(['12345one two end!', 13]);
  });

  it('gives the text of one vehicle to no other', async () => {
    const { insert, items, saved } = await edit('A');
    await insert('late', () =>
      items.setInventoryItemObjectFromJson({ vin: 'VIN2', vdp_description: 'B' }),
    );
    expect(saved()).toBe('B');
  });

  it('takes over what was typed after a pause, unless it was replaced meanwhile', async () => {
    const { component, saved, type } = await edit('A');
    vi.useFakeTimers();
    type('typed');
    vi.advanceTimersByTime(1400);
    expect(saved()).toBe('A');
    vi.advanceTimersByTime(100);
    expect(saved()).toBe('typed');
    type('typed more');
    component.setField('description', 'replaced');
    vi.advanceTimersByTime(2000);
    expect(saved()).toBe('replaced');
    type('cancelled');
    component.ngOnDestroy();
    vi.advanceTimersByTime(2000);
    expect(saved()).toBe('replaced');
  });
});
