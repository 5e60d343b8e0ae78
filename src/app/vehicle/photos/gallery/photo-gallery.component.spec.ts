/*
 * Tests the gallery together with the editor and the uploader inside it. The tests emit the
 * outputs of these children instead of clicking, and answer the requests by hand, so they decide
 * in which order the answers come and what happens before them. `show` opens appraisal 5 and
 * records the lists and covers that the gallery emits, as ids. These records show what the parent
 * is told, also where a change is first made and then taken back.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { SidebarCalls } from '@app/core/navigation/sidebar-calls';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { FileUploaderComponent } from '@app/ui/inputs/file-uploader.component';
import { draw } from '@app/ui/testing/draw';
import { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { of } from 'rxjs';
import { PhotoEditorComponent } from './photo-editor.component';
import { PhotoGalleryComponent } from './photo-gallery.component';

/**
 * Photos of the type `gallery` are the first choice for a new cover; the test of deletions passes
 * another type for one that comes last.
 */
const photoOf = (imageid: number, fields: Partial<Photo> = {}) =>
  Photo.create({ imageid, imageType: 'gallery', org_img: `/${imageid}`, ...fields });

describe('photo-gallery', () => {
  /** `stored` are the photos as the back end has them. */
  async function show(photos: Photo[], stored: Photo[] = []) {
    const sidebar = { hide: () => null, show: () => null };
    // Says yes at once, so a deletion has begun by the time the emit returns.
    const confirms = { doBasicYesNoConfirm: () => of(true) };
    const services = [
      { provide: SidebarCalls, useValue: sidebar },
      { provide: ConfirmService, useValue: confirms },
    ];
    // What a fresh look at the record finds. After a deletion the gallery reads the cover from
    // there; without `stored` it finds none.
    const backEnd = setUpAppraisal(services, () => Promise.resolve({ vehicle_images: stored }));
    // The same id as `uploadId` below. A photo that arrives late goes into the store only if its
    // appraisal is the open one.
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(5) });
    const drawn = await draw(PhotoGalleryComponent, {
      uploadId: 5,
      photos,
      options: { navHidden: true, tagsHidden: true },
    });
    const lists: unknown[] = [];
    const covers: unknown[] = [];
    // Subscribed after the first drawing, so the records begin with what a test does. The ids are
    // taken at once and show each list as it was when emitted.
    drawn.component.onPhotosUpdated.subscribe((list) => lists.push(idsOf(list)));
    drawn.component.onCoverPhotoChanged.subscribe(({ photo }) =>
      covers.push(photo?.imageid ?? null),
    );
    // Looked up anew at each call, and with `?.`, since an empty gallery needn't have an editor.
    const editor = () =>
      drawn.fixture.debugElement.query(By.directive(PhotoEditorComponent))
        ?.componentInstance as PhotoEditorComponent;
    const shown = () => (editor()?.photo() as Photo | undefined)?.imageid;
    // Deletes the photo shown and answers the request. A status such as 403 plays a refusal. The
    // waits at the end give the search for a new cover time to finish.
    const remove = async (status = 200) => {
      editor().onDeletePhoto.emit({ photo: editor().photo() as Photo });
      await drawn.fixture.whenStable();
      backEnd.take('DELETE', 'removeimage').flush({}, { status, statusText: 'x' });
      await settled();
      await drawn.fixture.whenStable();
    };
    return { ...backEnd, ...drawn, lists, covers, editor, shown, remove };
  }

  it('gives the cover to the first of several photos and keeps their order', async () => {
    const { fixture, pending, lists, covers } = await show([]);
    const uploader = fixture.debugElement.query(By.directive(FileUploaderComponent));
    // Both are handed over before either is answered, as when the user picks two files at once.
    for (const previewUrl of ['blob:1', 'blob:2']) {
      const file = { formData: new FormData(), previewUrl };
      (uploader.componentInstance as FileUploaderComponent).uploadReady.emit(file);
    }
    await settled();
    const [first, second] = pending('POST', 'postimage');
    // The first finds no upload under way: place 0, and with a count of 1 it may become the cover.
    // The second finds one: place 0 + 1 = 1, and a count of 2 rules the cover out.
    expect(first?.request.urlWithParams).toMatch(/coverimage=1.*order_id=0/);
    expect(second?.request.urlWithParams).toMatch(/coverimage=0.*order_id=1/);
    // Answered in reverse. Photo 2 stands alone at first, then photo 1 goes in before it by its
    // `order_id`. The cover is told once, for the upload that carried the flag.
    second?.flush(photoOf(2, { order_id: 1 }));
    await settled();
    first?.flush(photoOf(1, { order_id: 0 }));
    await settled();
    expect(lists).toEqual([[2], [1, 2]]);
    expect(covers).toEqual([1]);
  });

  it('tells of photos that failed, and sends them again once there is a connection', async () => {
    const { fixture, element, take } = await show([]);
    const uploader = fixture.debugElement.query(By.directive(FileUploaderComponent));
    const file = { formData: new FormData(), previewUrl: null };
    (uploader.componentInstance as FileUploaderComponent).uploadReady.emit(file);
    await settled();
    // The file is kept for its vehicle. As the gallery is still open, a note in it tells of the
    // failure.
    take('POST', 'postimage').flush(null, { status: 503, statusText: 'x' });
    // Also when the vehicle has been closed to changes meanwhile.
    fixture.componentRef.setInput('options', { navHidden: true, readOnly: true });
    await fixture.whenStable();
    expect(element.textContent).toContain('photoNotUploaded');
    // What the browser sends when the connection is back; the gallery listens for it on the
    // window.
    dispatchEvent(new Event('online'));
    await settled();
    // Taking a second request shows that the kept file went out again.
    take('POST', 'postimage').flush(photoOf(1));
  });

  // Each row holds the rest of the title, the answer to the first request and how many requests
  // must follow once the user is back.
  it.each([
    ['sends it again that was refused', { status: 401, statusText: 'x' }, 1],
    ['has it once that arrived', {}, 0],
  ])('of a photo whose session ended while it was sent, %s', async (_, answer, sends) => {
    const { fixture, take, pending, lists } = await show([]);
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    const uploader = fixture.debugElement.query(By.directive(FileUploaderComponent));
    const file = { formData: new FormData(), previewUrl: null };
    (uploader.componentInstance as FileUploaderComponent).uploadReady.emit(file);
    await settled();
    const request = take('POST', 'postimage');
    scope.end();
    // The same user at another dealer. The answer arrives during this session, though the photo
    // belongs to the one before.
    scope.begin({ ...user, dealerId: 2 });
    request.flush(photoOf(1), answer);
    scope.begin(user);
    dispatchEvent(new Event('online'));
    await settled();
    const again = pending('POST', 'postimage');
    expect(again).toHaveLength(sends);
    // Without a second request there is nothing to answer here. Either way the photo must be
    // listed once.
    again[0]?.flush(photoOf(1));
    await settled();
    expect(lists).toEqual([[1]]);
  });

  // Each row holds the rest of the title, the appraisal open when the photo arrives and the photos
  // it must have afterwards.
  it.each([
    ['joins the appraisal', 5, [1]],
    ['stays away from another appraisal', 6, []],
  ])('a photo that arrives after the gallery has closed %s', async (_, openId, photos) => {
    const { fixture, take } = await show([]);
    const uploader = fixture.debugElement.query(By.directive(FileUploaderComponent));
    const file = { formData: new FormData(), previewUrl: null };
    (uploader.componentInstance as FileUploaderComponent).uploadReady.emit(file);
    // Closed before the answer, so the photo can't go through the gallery's own list any more.
    fixture.destroy();
    const store = TestBed.inject(AppraisalStore);
    // In the first row appraisal 5 is still open from `show`.
    if (openId !== 5) store.setState({ appraisal: appraisalOf(openId) });
    await settled();
    take('POST', 'postimage').flush(photoOf(1));
    await settled();
    expect(idsOf(store.getAppraisal().vehicle_images ?? [])).toEqual(photos);
  });

  it('sends a photo that was still being made smaller when the gallery closed', async () => {
    const { fixture, take } = await show([]);
    const uploader = fixture.debugElement.query(By.directive(FileUploaderComponent));
    // Fetched while the uploader still exists and called after the gallery has gone, just as a
    // picture would come in whose resizing took longer.
    const takeLate = (uploader.componentInstance as FileUploaderComponent).takeLate();
    fixture.destroy();
    takeLate?.({ formData: new FormData(), previewUrl: null });
    await settled();
    take('POST', 'postimage').flush(photoOf(1));
    await settled();
    const { vehicle_images = [] } = TestBed.inject(AppraisalStore).getAppraisal();
    expect(idsOf(vehicle_images ?? [])).toEqual([1]);
  });

  it('shows the photo before a deleted one, and finds a new cover', async () => {
    // No gallery photo, so it becomes the cover only when nothing else is left.
    const damage = photoOf(1, { imageType: 'exteriorDamage' });
    const cover = photoOf(3, { coverImage: 1 });
    const { editor, fixture, shown, remove, covers, lists, take } = await show([
      damage,
      photoOf(2),
      cover,
    ]);
    expect(shown()).toBe(1);
    // Backwards from the first photo lies the last.
    editor().onSelectPreviousPhoto.emit();
    await fixture.whenStable();
    expect(shown()).toBe(3);

    // One that may not be deleted stays the cover.
    await remove(403);
    expect(covers).toEqual([]);
    // The refused deletion had moved the selection from 3 to 2, and it stayed there when 3 came
    // back. One step back leads to 1, the next one round to 3.
    editor().onSelectPreviousPhoto.emit();
    await fixture.whenStable();
    expect(shown()).toBe(1);
    editor().onSelectPreviousPhoto.emit();
    await fixture.whenStable();

    await remove();
    expect(shown()).toBe(2);
    // The cover has gone and the back end names no other. Photo 1 comes first in the list, but 2
    // is the first gallery photo.
    expect(covers).toEqual([2]);
    take('PUT', 'updateimage/2').flush({});
    await settled();
    await remove();
    // Now only the damage photo is left, and it has to do.
    expect(covers).toEqual([2, 1]);
    take('PUT', 'updateimage/1').flush({});
    await settled();
    await remove();
    expect(covers).toEqual([2, 1, null]);
    // The first two lists are the refused deletion and its return, the last three the deletions
    // that went through.
    expect(lists).toEqual([[1, 2], [1, 2, 3], [1, 2], [1], []]);
  });

  it('shows a photo once that may not be deleted, also when a look has brought it back', async () => {
    const photos = [photoOf(1), photoOf(2)];
    const { editor, fixture, lists, take } = await show(photos);
    const store = TestBed.inject(AppraisalStore);
    store.setPartialAppraisal({ damagePanels: [{ amount: 90, imageid: 1 }] });
    const panelPhoto = () => store.getAppraisal().damagePanels?.[0]?.imageid;
    editor().onDeletePhoto.emit({ photo: photos[0]! });
    // No answer has come yet: the panel lets go of its photo as soon as the deletion begins.
    expect(panelPhoto()).toBe(-1);
    // A new array with the same photos, as after reading the record again. It replaces the
    // gallery's own list and so brings photo 1 back while its deletion is still under way.
    fixture.componentRef.setInput('photos', [...photos]);
    await fixture.whenStable();
    take('DELETE', 'removeimage').flush({}, { status: 403, statusText: 'x' });
    await settled();
    // Putting it back must not add it a second time, which would give 1, 1, 2.
    expect(lists).toEqual([[2], [1, 2]]);
    expect(panelPhoto()).toBe(1);
  });

  // Each row holds the rest of the title, the photo to delete, the photo in the back end, the
  // covers told and the number of requests that change a photo. In the first row nothing stored is
  // marked as the cover, so 1 is marked again. In the second others have marked 3, which is merely
  // shown.
  it.each([
    ['stores the cover shown when theirs was deleted', 3, photoOf(1), [1], 1],
    ['keeps the one that they have chosen', 1, photoOf(3, { coverImage: 1 }), [3], 0],
  ])('after a change of the cover by others %s', async (_, deleted, stored, covers, changes) => {
    const photos = [photoOf(1, { coverImage: 1 }), photoOf(3)];
    const gallery = await show(photos, [stored]);
    // Photo 1 is shown at first, so the row that deletes 3 has to step on.
    if (gallery.shown() !== deleted) gallery.editor().onSelectNextPhoto.emit();
    await gallery.fixture.whenStable();
    await gallery.remove();
    expect(gallery.covers).toEqual(covers);
    expect(gallery.pending('PUT', 'updateimage')).toHaveLength(changes);
  });
});

const idsOf = (photos: readonly Photo[]) => photos.map(({ imageid }) => imageid);
