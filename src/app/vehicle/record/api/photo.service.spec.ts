/*
 * Exercises the photo service against a faked back end: what it sends, in which order, and what
 * its callers get when replies fail or get lost. Each test calls `setUp`, starts changes, lets
 * pending promises run out with `settled`, then inspects or answers the requests by hand. `stored`
 * is the shared state: it stands for the back end's list, and a test reassigns it to show what has
 * happened there in the meantime.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { firstValueFrom } from 'rxjs';
import { Photo } from '../model/photo';
import { appraisalOf, setUpAppraisal } from '../testing/appraisal-test-bed';
import { AppraisalApi } from './appraisal.api';
import { PhotoService } from './photo.service';

describe('PhotoService', () => {
  /** The photos that the appraisal has on the back end. */
  let stored: Photo[];

  // The loader reads `stored` anew on each call, so a test may assign it after `setUp`. It hands
  // out a copy of the array, so that nothing done to a loaded list changes what the back end has.
  function setUp() {
    stored = [];
    // Some tests let requests fail on purpose; what is logged of them would only clutter the
    // output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const backEnd = setUpAppraisal([], () => Promise.resolve({ vehicle_images: [...stored] }));
    const service = TestBed.inject(PhotoService);
    // Subscribes at once and swallows the error, so that a request failed on purpose doesn't end
    // the test as an unhandled one.
    const update = (photo: Photo, fields: Partial<Photo>) =>
      service.updatePhoto(photo, () => fields, 1).subscribe({ error: () => undefined });
    return { ...backEnd, service, update };
  }

  it('marks the one cover, whatever form the id has', () => {
    const { service } = setUp();
    const photos = [Photo.create({ imageid: 12 }), Photo.create({ imageid: 13, coverImage: 1 })];
    // The id comes as text while the photos have numbers: '12' must still match 12. The former
    // cover, 13, falls back to 0.
    const covers = service.setCoverPhotoForImageId('12', photos);
    expect(covers.map(({ coverImage }) => coverImage)).toEqual([1, 0]);
    expect(service.setCoverPhotoForImageId(12, null)).toEqual([]);
  });

  it('deletes the photos of one kind, last one first, and takes them out of the list', async () => {
    const { service, pending } = setUp();
    const told: unknown[] = [];
    service.$photoDeleted.subscribe(({ imageid }) => told.push(imageid));
    const photos: Photo[] = [
      { imageid: 1, imageType: 'brakes' },
      { imageid: 2, imageType: 'gallery' },
      { imageid: 3, imageType: 'brakes' },
    ];
    service.deletePhotosWithImageType(photos, 'brakes', 1);
    expect(photos.map(({ imageid }) => imageid)).toEqual([2]);
    // The list is walked from its end, so 3 is announced before 1. This holds before any request
    // is answered.
    expect(told).toEqual([3, 1]);
    await settled();
    expect(pending('DELETE', 'removeimage/')).toHaveLength(2);
  });

  it('leaves the caption that somebody else has written meanwhile', async () => {
    const { update, take } = setUp();
    // The page still has 'Dent' and changes the cover alone. The request must be built on the back
    // end's photo, or it would write the old caption back over 'Rust'.
    stored = [{ imageid: 7, caption: 'Rust' }];
    update(Photo.create({ imageid: '7', caption: 'Dent' }), { coverImage: 1 });
    await settled();
    const { request } = take('PUT', 'updateimage/7');
    expect(request.body).toMatchObject({ caption: 'Rust', coverImage: 1 });
    // The id belongs in the path, not among the fields to be stored.
    expect(request.body).not.toHaveProperty('imageid');
  });

  it('sends the changes of one photo one after another', async () => {
    const { service, update, pending } = setUp();
    const photo = Photo.create({ imageid: 7 });
    // Three changes of photo 7 queue up, while photo 8 has no reason to wait for them. So two PUTs
    // are expected at first, one for each photo, and nothing in `tooEarly`.
    update(photo, { tags: [3] });
    update(photo, { caption: 'Dent' });
    service.deletePhoto(photo, 1).subscribe({ error: () => undefined });
    update(Photo.create({ imageid: 8 }), {});
    await settled();
    const [first, other, ...tooEarly] = pending('PUT', 'updateimage');
    expect([first?.request.body, other?.request.url, tooEarly]).toMatchObject([
      { tags: [3] },
      expect.stringContaining('/8'),
      [],
    ]);
    first?.flush(null, { status: 500, statusText: 'Failed' });
    await settled();
    const [second] = pending('PUT', 'updateimage/7');
    // The failed change neither blocks the queue nor leaks into the next one: the caption goes out
    // with `tags` empty, without the 3 that was refused.
    expect(second?.request.body).toMatchObject({ caption: 'Dent', tags: [] });
    // The deletion still waits here, as the second PUT has no answer yet. Sent too early, it could
    // be overtaken by a change of a photo that is gone.
    expect(pending('DELETE', 'removeimage')).toEqual([]);
    second?.flush({});
    await settled();
    expect(pending('DELETE', 'removeimage/7')).toHaveLength(1);
  });

  it('changes no photo of an appraisal that was closed meanwhile, and has its page look again', async () => {
    const { service, pending } = setUp();
    const api = TestBed.inject(AppraisalApi);
    vi.mocked(api.fetchLatest).mockResolvedValue(appraisalOf(1, { archived: 1 }));
    // With its mock taken off, `fetchOpen` does its own check and meets the archived appraisal
    // that `fetchLatest` now returns.
    vi.mocked(api.fetchOpen).mockRestore();
    const outdated: unknown[] = [];
    api.outdated$.subscribe((id) => outdated.push(id));
    const photo = Photo.create({ imageid: 7 });
    for (const change$ of [
      service.uploadPhoto(1, 'gallery', new FormData()),
      service.updatePhoto(photo, () => ({ coverImage: 1 }), 1),
      service.deletePhoto(photo, 1),
    ]) {
      await expect(firstValueFrom(change$)).rejects.toEqual({ text: 'appraisal.changesNotTaken' });
    }
    expect(outdated).toEqual([1, 1, 1]);
    // 'image' is part of all three paths, `postimage`, `updateimage` and `removeimage`, so one
    // search covers them.
    expect(['POST', 'PUT', 'DELETE'].flatMap((method) => pending(method, 'image'))).toEqual([]);
  });

  const hide = () => {
    // The property can't be assigned, so its getter is replaced. That fires no event by itself,
    // hence the one sent by hand.
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  };
  it.each([
    { event: 'the user logs out', happen: () => TestBed.inject(UserScope).leave() },
    { event: 'the page is hidden', happen: hide },
  ])('has no change undo another when $event before they are answered', async ({ happen }) => {
    const { update, pending } = setUp();
    const photo = Photo.create({ imageid: 7 });
    stored = [photo];
    update(photo, { tags: [3] });
    update(photo, { caption: 'Dent' });
    update(photo, { coverImage: 1 });
    await settled();
    // Two changes are still waiting for the first when the user leaves.
    expect(pending('PUT', 'updateimage')).toHaveLength(1);
    happen();
    await settled();
    // Once nobody waits for answers, the requests may arrive in any order. Each of the two
    // therefore carries all three fields, and whichever comes last leaves the same photo.
    const all = { tags: [3], caption: 'Dent', coverImage: 1 };
    expect(pending('PUT', 'updateimage').map(({ request }) => request.body)).toMatchObject([
      all,
      all,
    ]);
  });

  it('finds each photo whose reply got lost, and takes none for another', async () => {
    const { service, pending } = setUp();
    stored = [{ imageid: 1 }];
    const uploads = [1, 2].map(() =>
      firstValueFrom(service.uploadPhoto(1, 'gallery', new FormData())),
    );
    await settled();
    const [lost, answered] = pending('POST', 'postimage');
    // Photo 1 was there before, and 2 turns out to be the answer to the other upload. That leaves
    // 3 for the one whose reply got lost, which can be told only once the other has been answered.
    stored = [{ imageid: 1 }, { imageid: 2 }, { imageid: 3 }];
    lost?.error(new ProgressEvent('error'));
    await settled();
    answered?.flush({ imageid: 2 });
    expect(await Promise.all(uploads)).toMatchObject([{ imageid: 3 }, { imageid: 2 }]);
  });

  it('takes no photo for another when the line drops and only some have arrived', async () => {
    const { service, pending } = setUp();
    const uploads = ['front', 'rear'].map((name) => {
      const file = new FormData();
      file.set('file', new File(['x'], name));
      return firstValueFrom(service.uploadPhoto(1, 'gallery', file));
    });
    await settled();
    // One new photo faces two uploads without an answer. Either could be its owner, so both have
    // to fail rather than one of them taking a photo of the wrong side.
    stored = [{ imageid: 7 }];
    for (const request of pending('POST', 'postimage')) request.error(new ProgressEvent('error'));
    const ends = await Promise.allSettled(uploads);
    expect(ends.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  });

  it('uploads again only what has not arrived', async () => {
    const { service, pending } = setUp();
    const file = new FormData();
    file.set('file', new File(['x'], 'front.jpg'));
    const upload = () => firstValueFrom(service.uploadPhoto(1, 'gallery', file));
    const first = upload();
    await settled();
    pending('POST', 'postimage')[0]?.error(new ProgressEvent('error'));
    await expect(first).rejects.toBeTruthy();
    // The photo shows up only after the first try has failed. The second try with the same file
    // finds it and resolves with id 4, without another POST.
    stored = [{ imageid: 4 }];
    expect(await upload()).toMatchObject({ imageid: 4 });
    expect(pending('POST', 'postimage')).toEqual([]);
  });

  it('takes a photo for deleted that is gone after a lost reply', async () => {
    const { service, take } = setUp();
    const deletion = firstValueFrom(service.deletePhoto({ imageid: 7 }, 1));
    take('DELETE', 'removeimage/7').error(new ProgressEvent('error'));
    await settled();
    // The first DELETE did its work though its reply got lost, so the repeated one finds nothing.
    // That 404 counts as success.
    take('DELETE', 'removeimage/7').flush(null, { status: 404, statusText: 'Gone' });
    expect(await deletion).toEqual({});
  });
});
