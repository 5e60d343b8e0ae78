/*
 * Checks the file validators on bare controls, without a form component or a test bed.
 */
import { FormControl } from '@angular/forms';
import { fileType, maxFileSize } from './photo-overlay-validators';

/**
 * The validators look for the file under 'file', so it has to be stored under that name.
 */
function fieldWith(file: File) {
  const form = new FormData();
  form.append('file', file);
  return new FormControl(form);
}

// One byte on either side of the limit: exactly 5,000,000 passes and 5,000,001 fails.
it.each([
  [5_000_000, null],
  [5_000_001, { key: 'formError.maxFileSizeExceeded', params: { fileSize: '5mb' } }],
])('a file of %i bytes', (size, error) => {
  const field = fieldWith(new File([new Uint8Array(size)], 'a.png'));
  expect(maxFileSize(5)(field)?.['maxFileSizeExceeded'] ?? null).toEqual(error);
});

it('refuses other types by name, and lets files without one pass', () => {
  const test = fileType(['image/png']);
  const gif = fieldWith(new File([], 'a.gif', { type: 'image/gif' }));
  expect(test(gif)).toMatchObject({ invalidFileType: { params: { fileType: 'image/gif' } } });
  // A File made without a type reports an empty string.
  expect(test(fieldWith(new File([], 'a')))).toBeNull();
  expect(test(new FormControl(null))).toBeNull();
});
