/*
 * Feeds readOrientation small photos built from bytes. The first two hold the value in opposite
 * byte orders; the others must all come out as 1, being a header that points beyond its end, a
 * file of another kind and an empty one.
 */
import { readOrientation } from './exif-orientation';

describe('readOrientation', () => {
  const photo = (...bytes: number[]) => new Blob([Uint8Array.from(bytes)]);
  // Ends exactly where the directory's offsets start to count, so the bytes that a case appends
  // can use offsets relative to their own beginning.
  const header = [
    0xff, 0xd8, 0xff, 0xe0, 0, 4, 0, 0, 0xff, 0xe1, 0, 40, 0x45, 0x78, 0x69, 0x66, 0, 0,
  ];

  it.each([
    [
      6,
      photo(
        ...header,
        0x4d,
        0x4d,
        0,
        42,
        0,
        0,
        0,
        8,
        0,
        1,
        0x01,
        0x12,
        0,
        3,
        0,
        0,
        0,
        1,
        0,
        6,
        0,
        0,
      ),
    ],
    [
      8,
      photo(
        ...header,
        0x49,
        0x49,
        42,
        0,
        8,
        0,
        0,
        0,
        1,
        0,
        0x12,
        0x01,
        3,
        0,
        1,
        0,
        0,
        0,
        8,
        0,
        0,
        0,
      ),
    ],
    [1, photo(...header, 0x4d, 0x4d, 0, 42, 0, 0, 0xff, 8)],
    [1, photo(0x89, 0x50, 0x4e, 0x47)],
    [1, photo()],
  ])('finds %s', async (expected, blob) => expect(await readOrientation(blob)).toBe(expected));
});
