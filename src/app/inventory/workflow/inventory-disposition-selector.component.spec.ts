/*
 * Draws the disposition selector, makes two quick choices and lets both saves fail. Afterwards the
 * store and the field must both be back at the saved value, with one message shown for the two
 * failures.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { draw } from '@app/ui/testing/draw';
import { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { InventoryDispositionSelectorComponent } from './inventory-disposition-selector.component';

it('goes back to the choice that is saved when several quick ones fail', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const showErrorMessageOnInventory = vi.fn();
  const backEnd = setUpAppraisal([
    TranslationService,
    provideTranslateService(),
    { provide: NotificationService, useValue: { showErrorMessageOnInventory } },
  ]);
  const items = TestBed.inject(InventoryItemService);
  const dispositions = ['retail', 'wholesale', 'cpo'];
  const saved = InventoryItem.fromJson({
    vin: 'VIN1',
    disposition: 'retail',
    choice_values: { dispositions },
  });
  items.setInventoryItemObjectFromJson(saved);
  // Reading the item again gives the saved record at once, with no request left to answer.
  vi.spyOn(TestBed.inject(InventoryItemApi), 'getInventoryItem').mockResolvedValue(saved);
  const { element, fixture } = await draw(InventoryDispositionSelectorComponent);
  const field = element.querySelector('select') as HTMLSelectElement;
  // Index 0 is the saved retail, so wholesale and then cpo are chosen, both before a reply to
  // either has come.
  for (const index of [1, 2]) {
    field.selectedIndex = index;
    field.dispatchEvent(new Event('change'));
  }
  fixture.detectChanges();
  // Each save is awaited before it is failed, as the second request may go out only once the first
  // is answered.
  for (const _ of [1, 2]) {
    const save = await vi.waitFor(() => backEnd.take('PATCH', 'VIN1/'));
    save.flush(null, { status: 500, statusText: 'Error' });
  }
  await vi.waitFor(() => expect(showErrorMessageOnInventory).toHaveBeenCalledOnce());
  await fixture.whenStable();
  // Both are compared because the store could be right while the select still shows cpo.
  expect([items.getInventoryItem()?.disposition, field.selectedIndex]).toEqual(['retail', 0]);
});
