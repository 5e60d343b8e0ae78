/*
 * Runs the damage list against a real store with a fake back end: openAppraisal gives the store,
 * the expected requests, the toasts and the questions put to the user. The tests follow a change
 * from the service into the list, the prices and the photos, and then through the answer of the
 * back end. Deletions show at once and are taken back on a refusal, so most steps wait for
 * settled() before and after they answer a request.
 */
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { appraisalOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { Subject, take } from 'rxjs';
import { openAppraisal } from '../testing/open-appraisal';
import { DefectListService } from './defect-list.service';

/**
 * A new object for each call, so that no test sees another's changes. Its photo 7 is the one that
 * the tests also put among the vehicle_images.
 */
const dent = (): DefectRecord => ({
  type: 'Ext',
  defect: { type: 'doors', pics: [{ key: { imageid: 7 } }] },
  issue: 'dent',
  location: 'Door left',
  amt: -100,
});

describe('DefectListService', () => {
  it('tells of each change once, with its prices', async () => {
    const damage = dent();
    const test = openAppraisal({ vehicle_images: [{ imageid: 7 }] });
    const { store, disclosures } = test;
    const defects = TestBed.inject(DefectListService);
    const told: [number | undefined, number][] = [];
    store.state$.subscribe(({ appraisal, pricing }) =>
      told.push([appraisal?.defect_list?.length, pricing.targetTrade ?? NaN]),
    );
    // Subscribing reports the present state at once. That entry is taken out here, and its price
    // is what the later ones are measured against.
    const [before] = told.splice(0);
    const pricesAfter = (step: () => void) => {
      step();
      // The splice empties the log, so each step sees only what it caused itself; a result with
      // one row proves that the step was told once.
      return told.splice(0).map(([count, price]) => [count, price - before![1]]);
    };

    expect(pricesAfter(() => defects.add(damage))).toEqual([[1, -100]]);
    // Measured from the price before any damage, so the new amount gives -250 and not the -150
    // between the two amounts.
    expect(pricesAfter(() => defects.change(damage, { amt: -250 }))).toEqual([[1, -250]]);
    // Whoever holds the damage as it came in still means this one.
    expect(pricesAfter(() => defects.change(damage, { comment: 'Cart' }))).toEqual([[1, -250]]);
    // Removal writes the list and then deletes the photos, so more than one state may be told.
    // Only the last one has to be right.
    expect(pricesAfter(() => defects.remove(damage)).at(-1)).toEqual([0, 0]);
    expect(disclosures.getState().body.damages).toEqual([]);
    expect(store.getAppraisal().vehicle_images).toEqual([]);
    await settled();
    test.take('DELETE', 'removeimage/7');
  });

  it('brings back a photo that the back end refuses to delete, unless its appraisal is closed', async () => {
    const { store, take, toasts } = openAppraisal({
      defect_list: [dent()],
      vehicle_images: [{ imageid: 7 }, { imageid: 8 }],
    });
    // Waits until the request has gone out, refuses it, and waits again until the store has dealt
    // with the refusal.
    const refuse = async (id: number) => {
      await settled();
      take('DELETE', `removeimage/${id}`).flush(null, { status: 500, statusText: 'Broken' });
      await settled();
    };
    const shown = () => store.getAppraisal().vehicle_images?.map(({ imageid }) => imageid);
    vi.spyOn(console, 'error').mockImplementation(() => undefined);

    TestBed.inject(DefectListService).remove(store.getAppraisal().defect_list![0]!);
    expect(shown()).toEqual([8]);
    await refuse(7);
    // The refused photo returns at the end of the list, hence 8 before 7.
    expect(shown()).toEqual([8, 7]);
    store.deletePhotos([8]);
    // Another appraisal opens while the deletion of photo 8 is still unanswered. The refusal must
    // not put that photo into appraisal 2, but the user is still told, which makes the second
    // toast.
    store.setAppraisal(appraisalOf(2, { vehicle_images: [] }));
    await refuse(8);
    expect(shown()).toEqual([]);
    expect(toasts).toEqual(['appraisal.photoNotDeleted', 'appraisal.photoNotDeleted']);
  });

  it('turns and deletes a photo with its damage and panel, which get it back when it stays', async () => {
    const photos = [7, 8].map((imageid) => ({ imageid, thum_img: `/${imageid}.png` }));
    const panel = { desc: 'Hood', amount: 90, imageid: 8, thumb_img: '/8.png' };
    const { store, take } = openAppraisal({
      defect_list: [dent()],
      repairedPanels: [panel],
      vehicle_images: photos,
    });
    const shown = () => {
      const { defect_list, repairedPanels } = store.getAppraisal();
      const pictures = defect_list?.[0]?.defect.pics.map(({ key }) => key.thum_img);
      return [pictures, repairedPanels?.[0]?.thumb_img];
    };
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const save = vi.spyOn(store, 'saveAppraisalDebounced');

    const turned = [7, 8].map((imageid) => ({ imageid, thum_img: `/${imageid}.png?turned` }));
    for (const photo of turned) TestBed.inject(PhotoService).photoUpdated$.next(photo);
    expect(shown()).toEqual([['/7.png?turned'], '/8.png?turned']);
    // One save for each of the two turned photos.
    expect(save).toHaveBeenCalledTimes(2);

    // One id is text and the other a number; both must find their photo.
    store.deletePhotos(['7', 8]);
    expect(shown()).toEqual([[], undefined]);
    // The appraisal was read again before the answer.
    store.addPhotos(turned);
    await settled();
    for (const id of [7, 8]) {
      take('DELETE', `removeimage/${id}`).flush(null, { status: 403, statusText: 'x' });
    }
    await settled();
    expect(shown()).toEqual([['/7.png?turned'], '/8.png?turned']);
    // The photos were already back when the refusals came, so they must not be listed twice.
    expect(store.getAppraisal().vehicle_images).toEqual(turned);
  });

  it('chooses another cover for the appraisal when the damage with the cover goes', async () => {
    // Photo 9 stands before this one in the list, yet the new cover has to be 8, the one with the
    // imageType gallery.
    const gallery = { imageid: 8, imageType: 'gallery', coverImage: 0 } as const;
    const { store, take } = openAppraisal({
      defect_list: [dent()],
      vehicle_images: [{ imageid: 7, coverImage: 1 }, { imageid: 9 }, gallery],
    });
    TestBed.inject(DefectListService).remove(store.getAppraisal().defect_list![0]!);
    await settled();
    take('PUT', 'updateimage/8').flush({});
    await settled();
    const photos = store.getAppraisal().vehicle_images;
    expect(photos?.find(({ coverImage }) => coverImage)?.imageid).toBe(8);
  });

  it('asks once before an amount of one’s own, and never takes it for another appraisal', () => {
    const damage = dent();
    const { store, asked, user } = openAppraisal({ defect_list: [damage] });
    const answer = new Subject<boolean | undefined>();
    // Each question ends after one answer, so the same Subject can serve several questions in
    // turn.
    user.answer = () => answer.pipe(take(1));
    const stored = () => store.getAppraisal().defect_list?.[0]?.amt;
    const price = (amount: number) => {
      TestBed.inject(DefectListService).setAmount(damage, amount);
      return stored();
    };

    // The question is still open, so the old amount stands.
    expect(price(-500)).toBe(-100);
    // Closing the question without an answer changes nothing, and the next amount asks again.
    answer.next(undefined);
    expect(price(-500)).toBe(-100);
    const first = store.getAppraisal();
    store.setAppraisal(appraisalOf(2));
    // The yes arrives while appraisal 2 is open. The first appraisal is then put back to show that
    // its amount did not change either.
    answer.next(true);

    store.setAppraisal(first);
    expect(stored()).toBe(-100);
    price(-500);
    answer.next(true);
    expect(stored()).toBe(-500);
    // Three questions came from the three tries with -500. After the yes, -600 is stored straight
    // away and the count stays at 3.
    expect([price(-600), asked.length]).toEqual([-600, 3]);
  });
});
