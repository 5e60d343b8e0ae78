import { TestBed } from '@angular/core/testing';
import { NavState } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { settled } from '@app/core/testing/settled';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BehaviorSubject } from 'rxjs';
import { OverlayManagerStore } from './overlay-manager.store';
import type { PhotoOverlay } from './photo-overlay';
import { PhotoOverlayFormValue } from './photo-overlay-form-value';
import { PhotoOverlaysApi } from './photo-overlays.api';

const overlay = (id: number, title = `No. ${id}`): PhotoOverlay => ({
  id,
  title,
  notes: null,
  archived: null,
  image: { thum_img: 'small', org_img: 'large' },
});

describe('OverlayManagerStore', () => {
  function setUp() {
    const state$ = new BehaviorSubject(NavState.create());
    const nav = {
      state$,
      url: '/template-builder/overlay-manager/overlays',
      routeParams: {} as Record<string, string>,
      preservedBackUrlQueryParam: () => ({}),
      goToPhotoOverlayManager: () => goTo(),
      goToPhotoOverlay: (id: number) => goTo(String(id)),
    };
    // The parameters are set before the state is published, so that a subscriber reading either
    // sees the same overlay. Without an id they are emptied, as on the plain list.
    const goTo = (overlayId?: string) => {
      nav.routeParams = overlayId ? { overlayId } : {};
      state$.next(NavState.create({ url: nav.url, routeParams: nav.routeParams }));
    };
    // One resolver for each list request, in the order of asking. A test can answer lists[1]
    // before lists[0], or take the newest with at(-1).
    const lists: ((records: PhotoOverlay[]) => void)[] = [];
    const calls: unknown[][] = [];
    const api = {
      fetchMany: () => new Promise<PhotoOverlay[]>((resolve) => lists.push(resolve)),
      // A created overlay has id 9, which tells it from those that tests put in a list.
      createOne: async ({ title }: PhotoOverlayFormValue) => overlay(9, title ?? ''),
      patchOne: async (id: string, { title, notes }: PhotoOverlayFormValue) => {
        calls.push(['save', id, title, notes]);
        return overlay(Number(id), title ?? '');
      },
      archiveMany: async (ids: number[]) => calls.push(['archive', ids]),
    };
    // Successes and errors land in one list, so a test that compares it whole also proves that no
    // other message was shown.
    const toasts: string[] = [];
    const notifications = {
      showSuccess: (text: string) => toasts.push(text),
      showError: (text: string) => toasts.push(text),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: NavService, useValue: nav },
        { provide: PhotoOverlaysApi, useValue: api },
        { provide: NotificationService, useValue: notifications },
      ],
    });
    // Only watches the real method until a test gives it an answer. Injecting must come after the
    // testing module is configured, which can't be done once something has been injected.
    const mayReplace = vi.spyOn(TestBed.inject(ConfirmService), 'mayReplace');
    const store = TestBed.inject(OverlayManagerStore);
    const actions = () => store.state.availableActions.map(({ id }) => id);
    return { store, nav, goTo, api, lists, calls, toasts, actions, mayReplace };
  }

  it('selects the overlay of the address once the newest list has come', async () => {
    const { store, goTo, lists } = setUp();
    goTo('2');
    store.onLanding();
    store.executeSearch('two');
    // The search is the newer request and is answered first. The landing's list comes after it
    // with overlay 1 and must not replace overlay 2.
    lists[1]?.([overlay(2)]);
    await settled();
    lists[0]?.([overlay(1)]);
    await settled();
    expect(store.state).toMatchObject({ records: [{ id: 2 }], selectedRecord: { id: 2 } });
  });

  it('offers to save a valid change, and shows what was created', async () => {
    const { store, goTo, lists, actions } = setUp();
    store.onLanding();
    // Ticked before leaving for the new overlay, to show that opening it clears the ticks:
    // checkedCount is 0 below.
    store.setChecked(1, true);
    goTo('new');
    expect(store.state).toMatchObject({
      isEditMode: true,
      currentMobileView: 'detail',
      checkedCount: 0,
    });
    // Saving is not offered until the form reports a change.
    expect(actions()).toEqual(['cancel']);
    const formValue = PhotoOverlayFormValue.create({ title: 'Sale' });
    store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    expect(actions()).toEqual(['cancel', 'save']);
    expect(store.hasUnsavedChanges()).toBe(true);
    store.handleAction('save');
    lists.at(-1)?.([]);
    await settled();
    expect(store.hasUnsavedChanges()).toBe(false);
    expect(store.state).toMatchObject({
      isEditMode: false,
      selectedId: '9',
      selectedRecord: { title: 'Sale' },
    });
  });

  it('goes on with what was entered while a new overlay was being saved', async () => {
    const { store, goTo, lists, actions } = setUp();
    goTo('new');
    store.onLanding();
    const enter = (title: string) => {
      const formValue = PhotoOverlayFormValue.create({ title });
      store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    };
    enter('Sale');
    store.handleAction('save');
    // Entered after the save began with 'Sale'. The overlay gets its id 9 and is no longer new,
    // yet the form stays open with the later title, which still counts as unsaved.
    enter('Sale, until Sunday');
    lists.at(-1)?.([]);
    await settled();
    expect(store.state).toMatchObject({
      selectedId: '9',
      isNew: false,
      isEditMode: true,
      formState: { formValue: { title: 'Sale, until Sunday' } },
    });
    expect([store.hasUnsavedChanges(), actions()]).toEqual([true, ['cancel', 'save']]);
  });

  it('takes neither a colleague’s overlay nor an earlier try for the new one', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { store, goTo, api, lists, toasts } = setUp();
    const save = async (title: string) => {
      const formValue = PhotoOverlayFormValue.create({ title });
      store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
      store.handleAction('save');
      lists.at(-1)?.([]);
      await settled();
    };
    goTo('new');
    store.onLanding();
    const create = vi.spyOn(api, 'createOne').mockRejectedValueOnce(new TypeError('No line'));
    await save('Spring');
    // The list asked for after the failure holds only a colleague's 'Sold'. That is not what was
    // sent, so the outcome stays unknown.
    lists.at(-1)?.([overlay(7, 'Sold')]);
    await settled();
    expect(toasts).toEqual(['outcome.unknown']);

    await save('Summer');
    // Now the first try turns up as overlay 8, 'Spring'. It must not pass for 'Summer', which is
    // why two creates are expected.
    lists.at(-1)?.([overlay(7, 'Sold'), overlay(8, 'Spring')]);
    await settled();
    expect(create).toHaveBeenCalledTimes(2);
    expect(store.state.selectedRecord).toMatchObject({ title: 'Summer' });
  });

  it('knows its overlay again after a lost answer, whose notes have other line breaks', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { store, goTo, api, lists } = setUp();
    goTo('new');
    store.onLanding();
    vi.spyOn(api, 'createOne').mockRejectedValueOnce(new TypeError('No line'));
    const formValue = PhotoOverlayFormValue.create({ title: 'Sale', notes: 'May\nJune' });
    store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    store.handleAction('save');
    lists.at(-1)?.([]);
    await settled();
    // The same notes with \r\n where the form sent \n still count as a match. Id 8 shows that the
    // overlay was found in the list, since a second create would have given 9.
    lists.at(-1)?.([{ ...overlay(8, 'Sale'), notes: 'May\r\nJune' }]);
    await settled();
    expect(store.state.selectedRecord).toMatchObject({ id: 8 });
  });

  it('leaves whoever has gone on meanwhile where he is', async () => {
    const { store, nav, goTo, lists } = setUp();
    goTo('new');
    store.onLanding();
    const formValue = PhotoOverlayFormValue.create({ title: 'Sale' });
    store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    store.handleAction('save');
    // The user leaves while the save is still running. Were the store to open the created overlay
    // all the same, the parameter would change from 'new' to '9'.
    nav.url = '/inventory-list';
    lists.at(-1)?.([]);
    await settled();
    expect(nav.routeParams).toEqual({ overlayId: 'new' });
  });

  it('lays a change over what others have made of an overlay, also in the archive', async () => {
    const { store, goTo, lists, calls } = setUp();
    store.onLanding();
    lists[0]?.([overlay(2)]);
    await settled();
    goTo('2');
    store.handleAction('edit');
    const formValue = PhotoOverlayFormValue.createFromRecord(overlay(2, 'Sale'));
    store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    store.handleAction('save');
    // The first list asked for by the save lacks overlay 2, so the store asks once more, and the
    // answer holds it as archived.
    lists[1]?.([]);
    await settled();
    lists[2]?.([{ ...overlay(2), notes: 'Until Sunday', archived: '2026-09-01T14:05:00Z' }]);
    await settled();
    // The user changed only the title and a colleague only the notes, so both survive: 'Sale' from
    // the form, 'Until Sunday' from the stored overlay.
    expect(calls).toEqual([['save', '2', 'Sale', 'Until Sunday']]);
  });

  it('replaces what a colleague has written only once the user has agreed', async () => {
    const { store, goTo, lists, calls, toasts, mayReplace } = setUp();
    store.onLanding();
    lists[0]?.([overlay(2)]);
    await settled();
    goTo('2');
    store.handleAction('edit');
    const formValue = PhotoOverlayFormValue.createFromRecord(overlay(2, 'Mine'));
    store.handleFormStateChange(emptyFormState({ formValue, hasChanges: true }));
    // Both sides have changed the title 'No. 2', so the store has to ask. After a no, nothing is
    // sent, the form stays open and the record shows 'Theirs'; after a yes, one call is made and
    // the record shows 'Mine'.
    for (const answer of [false, true]) {
      mayReplace.mockResolvedValueOnce(answer);
      store.handleAction('save');
      lists.at(-1)?.([overlay(2, 'Theirs')]);
      await settled();
      expect(calls).toHaveLength(Number(answer));
      expect(store.state).toMatchObject({
        isEditMode: !answer,
        selectedRecord: { title: answer ? 'Mine' : 'Theirs' },
      });
    }
    // One toast for both rounds: the refused save reports nothing.
    expect(toasts).toEqual(['overlayManager.saved']);
  });

  it('archives what is ticked, also while an older list is on its way', async () => {
    const { store, lists, calls, actions } = setUp();
    store.onLanding();
    lists[0]?.([overlay(1), overlay(2), overlay(3)]);
    await settled();
    for (const id of [1, 2, 3]) store.setChecked(id, true);
    store.setChecked(2, false);
    expect([store.state.checkedCount, actions()]).toEqual([2, ['archiveMany']]);
    store.handleAction('archiveMany');
    // A second click while the first is under way must not archive again; one call is expected
    // below.
    store.handleAction('archiveMany');
    store.executeSearch('No.');
    await settled();
    // This answer still holds the archived overlays 1 and 3. The later request, answered with
    // overlay 2 alone, has to win.
    lists[1]?.([overlay(1), overlay(2), overlay(3)]);
    lists[2]?.([overlay(2)]);
    await settled();
    expect(calls).toEqual([['archive', [1, 3]]]);
    expect(store.state).toMatchObject({ records: [{ id: 2 }], checkedCount: 0 });
  });
});
