import { TestBed } from '@angular/core/testing';
import type { Photo } from '@app/vehicle/record/model/photo';
import { appraisalOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal } from '../testing/open-appraisal';
import { PhotoUploadService } from './photo-upload.service';

describe('PhotoUploadService', () => {
  it('is ready again after a failure, and keeps no photo of an appraisal that was left', () => {
    const { take, toasts, store } = openAppraisal();
    const uploads = TestBed.runInInjectionContext(() => new PhotoUploadService());
    const kept: Photo[] = [];
    const upload = () => uploads.start('abs', new FormData(), (photo) => kept.push(photo));

    upload();
    upload();
    take('POST', 'postimage').flush(null, { status: 500, statusText: 'Broken' });
    expect([uploads.isRunning(), toasts]).toEqual([false, ['conditionPhotoNotSaved']]);

    upload();
    take('POST', 'postimage').flush({ imageid: 7 });
    upload();
    store.setAppraisal(appraisalOf(2));
    take('POST', 'postimage').flush({ imageid: 8 });
    expect(kept).toEqual([{ imageid: 7 }]);
    expect(toasts, 'nothing to be sent again').toEqual([]);
  });
});
