import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { InventoryVdpStore } from './inventory-vdp.store';
import type { VdpOption } from './vdp-option';

const car = (partial: Partial<InventoryItem> = {}): Partial<InventoryItem> => ({
  vin: 'VIN1',
  vdp_description: 'As it was',
  options: [{ name: 'seats' }, { name: 'seats', featured: true }],
  choice_values: {
    options: [
      { name: 'Zone climate', type: 'standard' },
      { name: 'alarm', type: 'standard' },
    ],
  },
  ...partial,
});

describe('InventoryVdpStore', () => {
  const showError = vi.fn();
  let store: InventoryVdpStore;
  let items: InventoryItemService;
  let calls: [string, unknown][];
  let itemRequest: { fails: boolean };

  beforeEach(async () => {
    calls = [];
    itemRequest = { fails: false };
    let onServer: VdpOption[] = [
      { id: 71, name: 'One owner', featured: false },
      { id: 72, name: 'Coating' },
    ];
    const api = {
      fetchCustomOptions: async () => onServer.filter(({ archived }) => !archived),
      createOption: async ({ name }: VdpOption) => {
        const created = { id: 80, name };
        onServer = [...onServer, created];
        return created;
      },
      updateOption: async (option: VdpOption) => {
        calls.push(['option', option.name]);
        onServer = onServer.map((one) => (one.id === option.id ? option : one));
        return option;
      },
      archiveOption: async (id: number) => calls.push(['archived', id]),
    };
    const itemApi = {
      patchInventoryItem: async (body: Partial<InventoryItem>, vin: string) => {
        calls.push([vin, body.options?.map(({ name }) => name)]);
        if (itemRequest.fails) throw new Error('500');
      },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: VdpTemplatesApi, useValue: api },
        { provide: InventoryItemApi, useValue: itemApi },
        { provide: TranslationService, useValue: { compactJoin: () => '' } },
        { provide: NotificationService, useValue: { showErrorMessageOnInventory: showError } },
      ],
    });
    items = TestBed.inject(InventoryItemService);
    items.setInventoryItemObjectFromJson(car());
    store = TestBed.inject(InventoryVdpStore);
    store.init();
    await store.fetchCustomOptions();
    store.setPartialState({ isEditMode: true });
  });

  const selected = () => items.getInventoryItem()?.options?.map(({ name }) => name);
  const starred = () => store.state.previewProps?.featuredOptions.map(({ name }) => name);
  const hasChanges = () => store.state.invItemHasChanges || store.state.customOptionsHaveChanges;

  it('offers each option once, capitals first', () => {
    const names = store.state.combinedOptions.map(({ name }) => name);
    expect(names).toEqual(['Coating', 'One owner', 'Zone climate', 'alarm', 'seats']);
  });

  it('selects a starred option of the vehicle, but not one of the dealership', () => {
    store.setFeatured('alarm', true);
    store.setFeatured('One owner', true);
    expect([selected(), starred()]).toEqual([['seats', 'alarm'], ['alarm']]);
    store.setChecked('One owner', true);
    expect(starred()).toEqual(['alarm', 'One owner']);
  });

  it('counts no change that was taken back', () => {
    store.setDescription('Other');
    store.setFeatured('One owner', true);
    expect(hasChanges()).toBe(true);
    store.setDescription('As it was');
    expect(hasChanges()).toBe(true);
    store.setFeatured('One owner', false);
    expect(hasChanges()).toBe(false);
  });

  it('puts back on cancel what was edited, and nothing else', () => {
    store.setDescription('Other');
    store.selectAll();
    store.setCustomOptionArchived(71, 'One owner');
    items.setPartialInvItem({ disposition: 'wholesale' });
    store.cancelChanges();
    expect(items.getInventoryItem()).toMatchObject({
      vdp_description: 'As it was',
      options: [{ name: 'seats' }],
      disposition: 'wholesale',
    });
    expect(store.state.activeCustomOptions).toHaveLength(2);
    store.setChecked('alarm', true);
    expect(starred()).toEqual([]);
  });

  it('saves changed options of the dealership before the vehicle', async () => {
    store.setCustomOptionName(71, 'First owner');
    store.setCustomOptionArchived(72, 'Coating');
    // As when the user looks at another step and comes back.
    await store.fetchCustomOptions();
    expect(store.state.activeCustomOptions).toMatchObject([{ name: 'First owner' }]);
    await store.saveInventoryItem();
    expect(calls).toEqual([
      ['option', 'First owner'],
      ['option', 'Coating'],
      ['VIN1', ['seats', 'First owner']],
    ]);
    expect(store.state).toMatchObject({ isEditMode: false, customOptions: [{ id: 71 }] });
  });

  it('leaves an option gone that was archived at once', async () => {
    await store.archiveCustomOptionAsync(72, 'Coating');
    store.cancelChanges();
    expect([calls, store.state.customOptions]).toMatchObject([[['archived', 72]], [{ id: 71 }]]);
  });

  it('keeps the edit after a failed save', async () => {
    itemRequest.fails = true;
    store.setDescription('Other');
    await store.saveInventoryItem();
    expect(store.state).toMatchObject({
      isEditMode: true,
      invItemHasChanges: true,
      isSavingInventoryItem: false,
    });
    expect(showError).toHaveBeenCalledWith('inventoryVdp.notSaved');
  });

  it('ends the edit when another vehicle is opened, which a late save leaves alone', async () => {
    await store.createCustomOptionByName('constructor');
    const saved = store.saveInventoryItem();
    items.setInventoryItemObjectFromJson(car({ vin: 'VIN2', options: [] }));
    expect(store.state).toMatchObject({ isEditMode: false, invItemHasChanges: false });
    await saved;
    expect(calls.at(-1)).toEqual(['VIN1', ['seats', 'constructor']]);
    store.cancelChanges();
    expect(selected()).toEqual([]);
  });
});
