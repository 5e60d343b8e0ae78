import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settled } from '@app/core/testing/settled';
import type { Photo } from '@app/vehicle/record/model/photo';
import { appraisalOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal } from '../testing/open-appraisal';
import { PhotoUploadService } from './photo-upload.service';

describe('PhotoUploadService', () => {
  it('is ready again after a failure, and keeps no photo of an appraisal that was left', async () => {
    const { take, toasts, store } = openAppraisal();
    const uploads = TestBed.runInInjectionContext(() => new PhotoUploadService());
    const kept: Photo[] = [];
    const upload = () => uploads.start('abs', new FormData(), (photo) => kept.push(photo));

    upload();
    upload();
    const answer = async (...reply: Parameters<TestRequest['flush']>) => {
      await settled();
      take('POST', 'postimage').flush(...reply);
      await settled();
    };
    await answer(null, { status: 500, statusText: 'Broken' });
    expect([uploads.isRunning(), toasts]).toEqual([false, ['conditionPhotoNotSaved']]);

    upload();
    await answer({ imageid: 7 });
    upload();
    store.setAppraisal(appraisalOf(2));
    await answer({ imageid: 8 });
    expect(kept).toEqual([{ imageid: 7 }]);
    expect(toasts, 'nothing to be sent again').toEqual([]);
  });
});
