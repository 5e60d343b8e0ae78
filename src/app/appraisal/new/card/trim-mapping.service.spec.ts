/*
 * Pins down trim matching by similarity and by distance, regardless of letter case.
 */
import { textDistance } from '@app/core/utils/texts';
import { TrimMappingService } from './trim-mapping.service';

it('finds the trim that is meant, the first of equals', () => {
  const service = new TrimMappingService();
  const trims = ['LE', 'XLE Premium', 'Limited'];
  expect(service.getBestTrimMatchIndex('xle', trims)).toBe(0);
  expect(service.getBestTrimMatchIndex('LIMITED AWD', trims)).toBe(2);
  expect(service.getBestTrimMatchIndex('limitd', trims, textDistance)).toBe(2);
  // Neither candidate resembles the name, so the scores tie and the first index is returned.
  expect(service.getBestTrimMatchIndex('?', ['a', 'b'])).toBe(0);
  expect(() => service.getBestTrimMatchIndex('a', [])).toThrow();
});
