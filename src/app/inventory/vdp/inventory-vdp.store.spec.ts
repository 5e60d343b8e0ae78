/*
 * Runs the real InventoryVdpStore and InventoryItemService against fake APIs that keep their data
 * in memory and log what is sent. Before each test a vehicle is set, the store is started, the
 * dealership's options are loaded and edit mode is switched on. Tests then steer the fakes through
 * shared variables: what the back end would return for the vehicle, whether its patch fails, what
 * happens during the request and how the user answers the question about replacing a text.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { VdpTemplatesApi } from '../templates/vdp-templates.api';
import { InventoryVdpStore } from './inventory-vdp.store';
import type { VdpOption } from './vdp-option';

/**
 * The option 'seats' is there twice, once with a star, to show that doubles are merged.
 */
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
  // Requests in the order in which they were sent, each with the id or the fields that matter to
  // the tests.
  let calls: [string, unknown][];
  // whileSaving runs while the patch is under way, in place of a user who goes on typing.
  let itemRequest: { fails: boolean; whileSaving?: () => void };
  // What the back end returns when the store reads the vehicle again before a save. Changing it
  // plays a colleague who has saved meanwhile.
  let latest: Partial<InventoryItem>;
  // Not set in beforeEach: a test that gets as far as the question has to give the answer itself.
  let mayReplace: boolean;

  beforeEach(async () => {
    calls = [];
    itemRequest = { fails: false };
    latest = car();
    let onServer: VdpOption[] = [
      { id: 71, name: 'One owner', featured: false },
      { id: 72, name: 'Coating' },
    ];
    const api = {
      // Archived options are no longer delivered, so one archived by a save is gone after the next
      // fetch.
      fetchCustomOptions: async () => onServer.filter(({ archived }) => !archived),
      createOption: async ({ name }: VdpOption) => {
        const created = { id: 80, name };
        onServer = [...onServer, created];
        return { kind: 'taken', reply: created };
      },
      updateOption: async (option: VdpOption) => {
        // Only the keys are logged, since the archived time differs from run to run.
        calls.push(['option', Object.keys(option)]);
        onServer = onServer.map((one) => (one.id === option.id ? { ...one, ...option } : one));
        return { kind: 'taken', reply: option };
      },
      archiveOption: async (id: number) => {
        calls.push(['archived', id]);
        return { kind: 'taken', reply: { id } };
      },
    };
    const itemApi = {
      getInventoryItem: async () => latest,
      patchInventoryItem: async ({ options, ...body }: Partial<InventoryItem>, vin: string) => {
        // Options are cut down to their names, which keeps the expected calls short.
        calls.push([
          vin,
          { ...body, ...(options && { options: options.map(({ name }) => name) }) },
        ]);
        itemRequest.whileSaving?.();
        return itemRequest.fails
          ? { kind: 'refused', error: '500' }
          : { kind: 'taken', reply: body };
      },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: VdpTemplatesApi, useValue: api },
        { provide: InventoryItemApi, useValue: itemApi },
        {
          provide: TranslationService,
          useValue: { compactJoin: () => '', translate: (key: string) => key },
        },
        { provide: ConfirmService, useValue: { mayReplace: async () => mayReplace } },
        { provide: NotificationService, useValue: { showErrorMessageOnInventory: showError } },
      ],
    });
    items = TestBed.inject(InventoryItemService);
    items.setInventoryItemObjectFromJson(car());
    store = TestBed.inject(InventoryVdpStore);
    store.init();
    await store.fetchCustomOptions();
    // Comes after init, whose vehicle subscription sets isEditMode from the draft. Without edit
    // mode, edits to the vehicle's page would be dropped.
    store.setPartialState({ isEditMode: true });
  });

  const selected = () => Object.keys(store.state.checkedOptionsByName);
  // The starred options as the preview shows them, which leaves out the dealership's options that
  // are not checked.
  const starred = () => store.state.previewProps?.featuredOptions.map(({ name }) => name);
  const hasChanges = () => store.state.invItemHasChanges || store.state.customOptionsHaveChanges;

  it('offers each option once, capitals first', () => {
    const names = store.state.combinedOptions.map(({ name }) => name);
    // Capitals sort before small letters, so 'Zone climate' stands ahead of 'alarm'. The doubled
    // 'seats' comes once.
    expect(names).toEqual(['Coating', 'One owner', 'Zone climate', 'alarm', 'seats']);
  });

  it('selects a starred option of the vehicle, but not one of the dealership', () => {
    store.setFeatured('alarm', true);
    // This star is stored with the dealership's option and does not check it, so the preview shows
    // it only after setChecked below.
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
    // The text is back to what it was, but the star on 'One owner' still counts until it is taken
    // off as well.
    expect(hasChanges()).toBe(true);
    store.setFeatured('One owner', false);
    expect(hasChanges()).toBe(false);
  });

  it('gives a text back after the login, also over that of a colleague, which it then asks about', async () => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    store.setDescription('Mine');
    // The end of the scope runs the store's own clean-up. The text is nevertheless back once the
    // same user has begun again and the vehicle is set.
    scope.end();
    scope.begin(user);
    latest = car({ vdp_description: 'Theirs' });
    items.setInventoryItemObjectFromJson(latest);
    expect(store.description).toBe('Mine');
    mayReplace = false;
    await store.saveInventoryItem();
    // The user declined, so no patch was sent and the colleague's text stands.
    expect(calls).toEqual([]);
  });

  it('forgets on cancel what was edited, which no other screen has seen', () => {
    store.setDescription('Other');
    // Not all catalogue options are checked yet, so this checks 'Zone climate' and 'alarm' and
    // drops 'seats'.
    store.selectAll();
    store.setCustomOptionArchived(71, 'One owner');
    // A change made elsewhere to the vehicle itself must outlast both the edit and its cancelling.
    items.setPartialInvItem({ disposition: 'wholesale' });
    expect(store.state.previewProps?.description).toBe('Other');
    // The shared vehicle still has its old text and options, while the preview above already shows
    // the edited ones.
    expect(items.getInventoryItem()).toMatchObject(car({ disposition: 'wholesale' }));
    store.cancelChanges();
    expect(store.state.previewProps?.description).toBe('As it was');
    expect([selected(), store.state.activeCustomOptions.length]).toEqual([['seats'], 2]);
  });

  it('saves changed options of the dealership before the vehicle', async () => {
    // Renaming also selects the option, which is why 'First owner' ends up in the vehicle's
    // options below.
    store.setCustomOptionName(71, 'First owner');
    store.setCustomOptionArchived(72, 'Coating');
    // As when the user looks at another step and comes back.
    await store.fetchCustomOptions();
    expect(store.state.activeCustomOptions).toMatchObject([{ name: 'First owner' }]);
    await store.saveInventoryItem();
    // Each option is sent with its id and only the field that changed, and the vehicle follows
    // last.
    expect(calls).toEqual([
      ['option', ['id', 'name']],
      ['option', ['id', 'archived']],
      ['VIN1', { options: ['seats', 'First owner'] }],
    ]);
    // Option 72 is gone, as the fetch during the save no longer delivers it.
    expect(store.state).toMatchObject({ isEditMode: false, customOptions: [{ id: 71 }] });
  });

  it('undoes nothing that somebody else has written or chosen meanwhile', async () => {
    store.setChecked('alarm', true);
    // The colleague has removed 'seats' and added 'Zone climate'. The user only added 'alarm', so
    // the save must send 'Zone climate' and 'alarm' and not bring 'seats' back.
    latest = car({ vdp_description: 'Theirs', options: [{ name: 'Zone climate' }] });
    await store.saveInventoryItem();
    expect(calls).toEqual([['VIN1', { options: ['Zone climate', 'alarm'] }]]);
    expect(store.state.initialFormValue).toMatchObject({ description: 'Theirs' });

    store.setPartialState({ isEditMode: true });
    store.setDescription('Mine');
    itemRequest.whileSaving = () => store.setDescription('Mine, and more');
    await store.saveInventoryItem();
    // The request carries the text as it was when the save began; the words added during it remain
    // as an unsaved edit.
    expect(calls.at(-1)).toEqual(['VIN1', { vdp_description: 'Mine' }]);
    expect([store.state.isEditMode, store.state.initialFormValue?.description]).toEqual([
      true,
      'Mine, and more',
    ]);
    expect(store.isPending()).toBe(true);
  });

  it('replaces what a colleague has written only once the user has agreed', async () => {
    store.setDescription('Mine');
    latest = car({ vdp_description: 'Theirs' });
    mayReplace = false;
    await store.saveInventoryItem();
    expect([calls, store.description, store.isPending()]).toEqual([[], 'Mine', true]);
    // After the refusal the vehicle was read again, so it has the colleague's text while the draft
    // keeps the user's.
    expect(items.getInventoryItem()?.vdp_description).toBe('Theirs');

    // The draft is still measured against the text that it began with, so the second save asks
    // again, and this time the user agrees.
    latest = car({ vdp_description: 'Theirs, and more' });
    mayReplace = true;
    await store.saveInventoryItem();
    expect(calls).toEqual([['VIN1', { vdp_description: 'Mine' }]]);
  });

  it('leaves an option gone that was archived at once', async () => {
    await store.archiveCustomOptionAsync(72, 'Coating');
    store.cancelChanges();
    // Only the archive request was sent, and the cancelled edit does not bring option 72 back.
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
    expect(showError).toHaveBeenCalledOnce();
  });

  it('ends the edit when another vehicle is opened, which a late save leaves alone', async () => {
    // Every JavaScript object inherits a property of this name, so careless lookups by name would
    // take the option for checked.
    await store.createCustomOptionByName('constructor');
    // Not awaited, so that the next line opens another vehicle in the middle of the save.
    const saved = store.saveInventoryItem();
    items.setInventoryItemObjectFromJson(car({ vin: 'VIN2', options: [] }));
    expect(store.state).toMatchObject({ isEditMode: false, invItemHasChanges: false });
    await saved;
    // The save still goes to the first vehicle, with the options chosen there.
    expect(calls.at(-1)).toEqual(['VIN1', { options: ['seats', 'constructor'] }]);
    expect(selected()).toEqual([]);
  });
});
