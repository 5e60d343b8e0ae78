/*
 * Draws the photo editor alone and plays its owner: the tests pass photos in, act on the element
 * and answer the requests by hand. Because the answers are given late, a test can change the photo
 * while a save is still waiting or on its way, and check that the change reaches the photo it was
 * meant for. `edit` builds the set-up and returns the handles that the tests share. Stored photos
 * come back through `changed`, and a test that needs one as input passes it in again itself.
 */
import { TestBed } from '@angular/core/testing';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { settled } from '@app/core/testing/settled';
import { draw } from '@app/ui/testing/draw';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { vi } from 'vitest';
import { PhotoEditorComponent } from './photo-editor.component';
import { PhotoOwnerType } from './photo-owner-type';

describe('photo-editor', () => {
  // Puts the real clock back even when a test fails between switching to the false one and leaving
  // it.
  afterEach(() => vi.useRealTimers());

  async function edit(...photos: Photo[]) {
    // Spies instead of the real calls, so that the last test can count how often the sidebar was
    // hidden and shown.
    const sidebar = { hide: vi.fn(), show: vi.fn() };
    const backEnd = setUpAppraisal([{ provide: SidebarCalls, useValue: sidebar }]);
    const drawn = await draw(PhotoEditorComponent, {
      photo: photos[0],
      galleryType: PhotoOwnerType.APPRAISAL,
    });
    const click = async (icon: string) => {
      drawn.element.querySelector<HTMLElement>(`[aria-label="${icon}"]`)?.click();
      await drawn.fixture.whenStable();
    };
    // Leaves both events of a real key press. The key `a` passes by the arrow bindings on the
    // window, so typing doesn't step.
    const type = (text: string) => {
      const field = drawn.element.querySelector('input');
      if (!field) throw new Error('There is no caption field.');
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
      field.dispatchEvent(new KeyboardEvent('keyup', { key: 'a', bubbles: true }));
    };
    const changed: Photo[] = [];
    // A `PhotoEvent` may carry null, which is left out here.
    drawn.component.onPhotoChanged.subscribe(({ photo }) => photo && changed.push(photo));
    /** Answers what was sent; the owner hands the stored photo back. */
    const sent = async () => {
      await settled();
      // Without an id in the address this finds the saves of whichever photo. An empty list is a
      // result, too: the tests use it to show that nothing more was sent.
      const calls = backEnd.pending('PUT', 'updateimage');
      for (const call of calls) call.flush({});
      await settled();
      return calls.map(({ request }) => [request.url, request.body]);
    };
    return { ...backEnd, ...drawn, sidebar, click, type, sent, changed };
  }

  it('turns a picture once, and tells which photo was turned', async () => {
    const [first, second] = [
      Photo.create({ imageid: 1, org_img: 'https://a.test/1?key=x' }),
      Photo.create({ imageid: 2, org_img: 'https://a.test/2' }),
    ];
    const { click, take, set, element, changed } = await edit(first);
    const picture = () => element.querySelector<HTMLElement>('.photo')?.style.backgroundImage;
    // The address has a query already, so the number that gets round the cache is joined with `&`
    // and not with a second question mark.
    expect(picture()).toMatch(/1\?key=x&\d+/);
    await click('photoEditor.rotateLeft');
    // The next photo is shown before the turn is answered. The request and the event must still
    // name photo 1.
    await set({ photo: second });
    await settled();
    const request = take('PUT', 'updateimage/1');
    expect(request.request.body).toMatchObject({ angle: 90 });
    request.flush({ org_img: 'https://a.test/turned' });
    await settled();
    // The answer held nothing but a new address. The id comes from the photo that was turned, and
    // the angle is back at 0, so that a later save doesn't turn it again.
    expect(changed).toMatchObject([{ imageid: 1, org_img: 'https://a.test/turned', angle: 0 }]);
  });

  it('saves a caption after a pause, or at once when the photo changes', async () => {
    const [first, second] = [Photo.create({ imageid: 1 }), Photo.create({ imageid: 2 })];
    const { type, set, sent, changed, pending } = await edit(first);
    vi.useFakeTimers();
    type('D');
    await pass(900);
    // Comes 900 ms after the first key and starts the pause anew. Another 900 ms later 1800 have
    // gone by, but no full second since the last key, so nothing is sent until 100 more have
    // passed.
    type('Dent');
    await pass(900);
    expect(pending('PUT', 'updateimage')).toEqual([]);
    await pass(100);
    vi.useRealTimers();
    expect(await sent()).toMatchObject([
      [expect.stringContaining('/1'), { caption: 'Dent', angle: 0 }],
    ]);

    // The owner's part: the stored photo, with its new caption, goes back in before typing goes
    // on.
    await set({ photo: changed[0] });
    type('Scratch');
    // No time passes here. The change of photo itself sends the caption, and to photo 1, though
    // photo 2 is the one shown by then.
    await set({ photo: second });
    expect(await sent()).toMatchObject([[expect.stringContaining('/1'), { caption: 'Scratch' }]]);
    expect(second.caption).toBeNull();
  });

  it('takes a photo away that a colleague has deleted, and says so', async () => {
    const [gone, left] = [Photo.create({ imageid: 1 }), Photo.create({ imageid: 2 })];
    const { type, set, take, errors } = await edit(gone);
    // The failed save is logged on purpose; this keeps what reaches `console.error` out of the
    // test's output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const store = TestBed.inject(AppraisalStore);
    store.setState({ appraisal: appraisalOf(5, { vehicle_images: [gone, left] }) });
    // The appraisal as the back end has it now, without the photo that the editor still shows.
    const latest = appraisalOf(5, { vehicle_images: [left] });
    vi.spyOn(TestBed.inject(AppraisalApi), 'fetchLatest').mockResolvedValue(latest);
    await set({ ownerId: 5 });
    type('Dent');
    // Leaving the photo sends the caption, which is then answered with a 404.
    await set({ photo: left });
    await settled();
    take('PUT', 'updateimage/1').flush(null, { status: 404, statusText: 'Gone' });
    await settled();
    expect(errors).toEqual(['photoGone']);
    expect(store.getAppraisal().vehicle_images).toEqual([left]);
  });

  it('saves the caption before the photo may go, not afterwards', async () => {
    const { type, click, set, sent } = await edit(Photo.create({ imageid: 1 }));
    type('Dent');
    await click('photoEditor.delete');
    expect(await sent()).toMatchObject([[expect.stringContaining('/1'), { caption: 'Dent' }]]);
    // The change of photo asks for a save again. Deleting has already sent the caption and
    // forgotten whose it was, so no second request may follow.
    await set({ photo: Photo.create({ imageid: 2 }) });
    expect(await sent()).toEqual([]);
  });

  it('steps with the arrow keys, but not while the user types', async () => {
    const { component, element } = await edit(Photo.create({ imageid: 1 }));
    const steps = vi.fn();
    component.onSelectNextPhoto.subscribe(steps);
    const arrow = () => new KeyboardEvent('keyup', { key: 'ArrowRight', bubbles: true });
    // The editor listens on the window, and a key event bubbles up there only from an element that
    // is part of the document.
    document.body.append(element);
    element.querySelector('input')?.dispatchEvent(arrow());
    expect(steps).not.toHaveBeenCalled();
    element.dispatchEvent(arrow());
    expect(steps).toHaveBeenCalledOnce();
  });

  it('says of a bare picture, too, that it is only to look at', async () => {
    const { set, element } = await edit(Photo.create({ imageid: 1 }));
    const controls = () => element.querySelector('.controls')?.textContent?.trim();
    expect(controls()).toBe('makeCoverPhoto');
    // With an address in place of a photo there is no record, so the note must not depend on one.
    await set({ photo: 'https://a.test/1', readOnly: true });
    expect(controls()).toBe('viewOnly');
  });

  it('gives the sidebar back when it closes in full screen', async () => {
    const { component, set, fixture, sidebar, element } = await edit(Photo.create());
    await set({ fullscreenSelectEnabled: true });
    element.querySelector<HTMLElement>('.photo')?.click();
    expect(sidebar.hide).toHaveBeenCalledOnce();
    // Destroyed while still in full screen, without the way through `leaveFullScreen`. The sidebar
    // would stay hidden if the editor didn't see to it.
    fixture.destroy();
    expect(sidebar.show).toHaveBeenCalledOnce();
    expect(component).toBeTruthy();
  });
});

// Destroys what a test has left open, together with its listeners on the window, which would
// otherwise hear the keys of the next test.
afterEach(() => TestBed.resetTestingModule());
