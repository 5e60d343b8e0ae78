/*
 * Runs the copying service against a real appraisal store with faked requests, so that each test
 * decides when and how a request is answered. The helper starts a copy at once and hands back the
 * open requests, the store's photos, the visits to the gallery and the errors shown. Tests let
 * things settle first, then answer, and await the result last, as it comes only after the final
 * answer.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { settled } from '@app/core/testing/settled';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { AppraisalImageUploadService } from './appraisal-image-upload.service';

describe('AppraisalImageUploadService', () => {
  function copy(urls: string[]) {
    const visits: string[] = [];
    const nav = {
      // With no way back in the URL, a first success leads to the gallery just as a first failure
      // does.
      hasBackUrlInQueryParams: () => false,
      url: '/appraisal/1/history/VIN',
      goToGallery: () => visits.push('gallery'),
    };
    const { pending, errors } = setUpAppraisal([{ provide: NavService, useValue: nav }]);
    const store = TestBed.inject(AppraisalStore);
    store.setState({ appraisal: appraisalOf(1) });
    // A new one each time, as after a reload.
    const again = () =>
      TestBed.runInInjectionContext(() => new AppraisalImageUploadService()).copyImagesToAppraisal(
        urls,
        true,
      );
    const done = again();
    const photos = () => store.getAppraisal().vehicle_images?.map(({ org_img }) => org_img) ?? [];
    return {
      requests: () => pending('POST', 'clone/images'),
      store,
      done,
      again,
      photos,
      visits,
      errors,
      nav,
    };
  }

  it('copies four at a time, goes on after a failure and tells of it', async () => {
    const { requests, done, photos, visits, errors } = copy(['a', 'b', 'c', 'd', 'e']);
    await settled();
    // Kept in hand, because the next call is expected to begin with the request for e, which
    // starts only once one of these four is done.
    const running = requests();
    expect(running).toHaveLength(4);
    running[0]?.flush(null, { status: 500, statusText: 'Down' });
    await vi.waitFor(() => expect(visits).toEqual(['gallery']));
    await settled();
    requests()[0]?.flush([{ org_img: 'e' }]);
    for (const request of running.slice(1))
      request.flush([{ org_img: request.request.body.urls[0] }]);
    expect(await done).toEqual(['a']);
    // Photos stand in the order of the answers, not of the URLs: e was answered before b, c and d.
    expect(photos()).toEqual(['e', 'b', 'c', 'd']);
    expect(errors).toMatchObject([{ params: { count: '1' } }]);
  });

  it('tells refused photos from those that nobody knows of, and copies again only what is missing', async () => {
    const { requests, done, again, photos, errors } = copy(['a', 'b', 'c']);
    await settled();
    const [a, b, c] = requests();
    // Three outcomes: a is copied, b ends without any answer, and c is answered with an empty
    // list, which counts as not copied.
    a?.flush([{ org_img: 'a' }]);
    b?.error(new ProgressEvent('error'));
    c?.flush([]);
    await done;
    expect(errors).toMatchObject([{ key: 'photos.notCopied' }, { key: UNANSWERED }]);

    // The new service finds b and c in the persisted last try. Had it sent a as well, a would
    // stand twice in the photos.
    const next = again();
    await vi.waitFor(() => {
      for (const request of requests()) request.flush([{ org_img: request.request.body.urls[0] }]);
      expect(photos().toSorted()).toEqual(['a', 'b', 'c']);
    });
    expect(await next).toEqual([]);
  });

  it('lets a user stay who has gone on to another page', async () => {
    const { requests, done, nav, visits, errors } = copy(['a', 'b']);
    // The batch noted its URL when the copy began, so this counts as having left. Failures are
    // still reported, but nobody is led to the gallery.
    nav.url = '/appraisal/1';
    await settled();
    const [first, second] = requests();
    first?.flush([{ org_img: 'a' }]);
    second?.flush(null, { status: 500, statusText: 'Down' });
    await done;
    expect(visits).toEqual([]);
    expect(errors).toHaveLength(1);
  });

  it('leaves another appraisal alone that was opened meanwhile', async () => {
    const { requests, done, store, photos } = copy(['a']);
    // The batch keeps id 1, so its photos don't go into appraisal 2, which is the one that
    // photos() now reads.
    store.setState({ appraisal: appraisalOf(2) });
    await settled();
    requests()[0]?.flush([{ org_img: 'a' }]);
    await done;
    expect(photos()).toEqual([]);
  });
});
