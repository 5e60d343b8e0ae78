import { TestBed } from '@angular/core/testing';
import { Photo } from '../model/photo';
import { setUpAppraisal } from '../testing/appraisal-test-bed';
import { PhotoService } from './photo.service';

describe('PhotoService', () => {
  function setUp() {
    const backEnd = setUpAppraisal();
    return { ...backEnd, service: TestBed.inject(PhotoService) };
  }

  it('marks the one cover on the photos themselves, whatever form the id has', () => {
    const { service } = setUp();
    const photos = [Photo.create({ imageid: 12 }), Photo.create({ imageid: 13, coverImage: 1 })];
    expect(service.setCoverPhotoForImageId('12', photos)).not.toBe(photos);
    expect(photos.map(({ coverImage }) => coverImage)).toEqual([1, 0]);
    expect(service.setCoverPhotoForImageId(12, null)).toEqual([]);
  });

  it('deletes the photos of one kind, last one first, and takes them out of the list', () => {
    const { service, pending } = setUp();
    const told: unknown[] = [];
    service.$photoDeleted.subscribe(({ imageid }) => told.push(imageid));
    const photos: Photo[] = [
      { imageid: 1, imageType: 'brakes' },
      { imageid: 2, imageType: 'gallery' },
      { imageid: 3, imageType: 'brakes' },
    ];
    service.deletePhotosWithImageType(photos, 'brakes');
    expect(photos.map(({ imageid }) => imageid)).toEqual([2]);
    expect(told).toEqual([3, 1]);
    expect(pending('DELETE', 'removeimage/')).toHaveLength(2);
  });

  it('names an updated photo in the path alone', () => {
    const { service, take } = setUp();
    const photo = Photo.create({ imageid: 7, caption: 'Dent' });
    service.updatePhoto(photo).subscribe();
    const { request } = take('PUT', 'updateimage/7');
    expect(request.body).toMatchObject({ caption: 'Dent', tags: [] });
    expect(request.body).not.toHaveProperty('imageid');
    expect(photo.imageid).toBe(7);
  });

  it('sends the changes of one photo one after another, without what failed', () => {
    const { service, pending } = setUp();
    const photo = Photo.create({ imageid: 7, tags: [3] });
    service.updatePhoto(photo).subscribe({ error: () => (photo.tags = []) });
    photo.caption = 'Dent';
    service.updatePhoto(photo).subscribe();
    service.deletePhoto(photo).subscribe();
    service.updatePhoto(Photo.create({ imageid: 8 })).subscribe();

    const [first, other, ...tooEarly] = pending('PUT', 'updateimage');
    expect([first?.request.body, other?.request.url, tooEarly]).toMatchObject([
      { tags: [3] },
      expect.stringContaining('/8'),
      [],
    ]);
    first?.flush(null, { status: 500, statusText: 'Failed' });
    const [second] = pending('PUT', 'updateimage/7');
    expect(second?.request.body).toMatchObject({ caption: 'Dent', tags: [] });
    expect(pending('DELETE', 'removeimage')).toEqual([]);
    second?.flush({});
    expect(pending('DELETE', 'removeimage/7')).toHaveLength(1);
  });
});
