/*
 * Checks that stepping wraps at both ends of the list.
 */
import { ImageModalService } from './image-modal.service';

it('steps round the images, from the one set', () => {
  const service = new ImageModalService();
  ['A', 'B', 'C'].forEach((image) => service.addImage(image));
  service.setImage('B');
  expect([service.getNextImage(), service.getNextImage(), service.getPreviousImage()]).toEqual([
    'C',
    'A',
    'C',
  ]);
  service.setImage('elsewhere');
  // The unknown address has set the index to -1, so one step on gives 0, the first image.
  expect(service.getNextImage()).toBe('A');
  service.reset();
  expect(service.getNextImage()).toBeUndefined();
});
