/*
 * Checks where a photo ends up when its upload doesn't go smoothly: after a server error, after a
 * session that ended and after a change of appraisal. Each test starts an upload, changes the
 * state around it while the request is open and answers afterwards. The results are read from the
 * store, the `keep` callback or the request that saves the damage.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { appraisalOf, vehicleOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal } from '../testing/open-appraisal';
import { PhotoUploadService } from './photo-upload.service';

/**
 * `pics` starts empty, so a photo found there later came from the upload.
 */
const damage: DefectRecord = {
  type: 'Ext',
  defect: { type: 'doors', pics: [] },
  issue: 'dent',
  location: 'Door left',
  amt: null,
};

describe('PhotoUploadService', () => {
  it('goes on by itself after a failure, and keeps no photo of an appraisal that was left', async () => {
    const { take, toasts, store } = openAppraisal();
    // Made by hand, as the service isn't provided in root; the injection context lets its `inject`
    // calls work.
    const uploads = TestBed.runInInjectionContext(() => new PhotoUploadService());
    const kept: Photo[] = [];
    const upload = () => uploads.start('abs', new FormData(), (photo) => kept.push(photo));

    upload();
    // Returns at once, since the first upload is still running.
    upload();
    const answer = async (...reply: Parameters<TestRequest['flush']>) => {
      await settled();
      take('POST', 'postimage').flush(...reply);
      await settled();
    };
    await answer(null, { status: 500, statusText: 'Broken' });
    expect([uploads.isRunning(), toasts]).toEqual([false, ['conditionPhotoNotSaved']]);

    // Stands in for a click on the notice: the service listens for this event, closes the notice
    // and sends the same file again.
    dispatchEvent(new Event('online'));
    await answer({ imageid: 7 });
    upload();
    // Photo 8 is answered when appraisal 2 is open, so `keep` isn't called, and without an owner
    // it goes nowhere else.
    store.setAppraisal(appraisalOf(2));
    await answer({ imageid: 8 });
    expect(kept).toEqual([{ imageid: 7 }]);
    expect(toasts, 'nothing to be sent again').toEqual([]);
  });

  it('sends the photo of a damage again after the login, once its appraisal is open', async () => {
    const { store, take } = openAppraisal({ defect_list: [damage] });
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    const { id } = store.getAppraisal();
    TestBed.runInInjectionContext(() => new PhotoUploadService()).start(
      'exteriorDamage',
      new FormData(),
      (photo) => store.addPhotos([photo]),
      damage,
    );
    await settled();
    const refused = take('POST', 'postimage');
    // The session ends before the refusal arrives, so the photo waits for its appraisal to be open
    // again instead of being lost.
    scope.end();
    refused.flush(null, { status: 401, statusText: 'x' });
    scope.begin(user);
    // The damage returns as a clone, so the photo has to find it without relying on the identity
    // of the object given at the start.
    store.setAppraisal(appraisalOf(id ?? 0, { defect_list: [structuredClone(damage)] }));
    await settled();
    take('POST', 'postimage').flush({ imageid: 7 });
    await settled();
    const { defect_list, vehicle_images } = store.getAppraisal();
    expect(defect_list?.[0]?.defect.pics).toMatchObject([{ key: { imageid: 7 } }]);
    expect(vehicle_images).toEqual([{ imageid: 7 }]);
  });

  it('gives a damage its photo also when the appraisal was left meanwhile', async () => {
    const { store, take } = openAppraisal({ defect_list: [damage] });
    // The comment differs from the one on the screen, to show that the photo is added to the
    // latest stored record.
    const stored = appraisalOf(1, { defect_list: [{ ...damage, comment: 'Newer' }] });
    vi.spyOn(TestBed.inject(AppraisalApi), 'fetchLatest').mockResolvedValue(stored);
    const keep = vi.fn();
    TestBed.runInInjectionContext(() => new PhotoUploadService()).start(
      'exteriorDamage',
      new FormData(),
      keep,
      damage,
    );
    await settled();
    store.setAppraisal(appraisalOf(2));
    take('POST', 'postimage').flush({ imageid: 7 });
    // The save appears only after the vehicle has been answered, so each request is awaited in
    // turn.
    const vehicle = await vi.waitFor(() => take('GET', 'vehicle/100'));
    vehicle.flush(vehicleOf(100));
    const save = await vi.waitFor(() => take('PUT', 'quorprice/appraisal/1'));
    const { body } = save.request;
    const pics = [expect.objectContaining({ key: { imageid: 7 } })];
    expect(body).toMatchObject({ defect_list: [{ comment: 'Newer', defect: { pics } }] });
    expect(keep).not.toHaveBeenCalled();
  });
});
