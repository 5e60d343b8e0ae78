/*
 * Pins down how the two pipes write single cells. Neither has dependencies, so they are created
 * directly, without Angular's test setup. The cases with null and undefined show where the formats
 * differ on missing values.
 */
import { describe, expect, it } from 'vitest';
import { FigureFormat, FigurePipe } from './figure.pipe';
import { StartCasePipe } from './start-case.pipe';

describe('figures of the action center', () => {
  it.each<[unknown, FigureFormat, string]>([
    [1234.5678, 'count', '1,234.568'],
    [undefined, 'count', ''],
    [33.3333, 'percent', '33.333%'],
    [33.3333, 'rawPercent', '33.3333%'],
    [undefined, 'rawPercent', '%'],
    [-1250.4, 'dollars', '$1,250'],
    [null, 'dollars', '$0'],
    [undefined, 'dollars', ''],
  ])('%s as %s', (value, format, expected) => {
    expect(new FigurePipe().transform(value, format)).toBe(expected);
  });

  // CRM stays whole because a word is split only between a small letter and a capital.
  it.each([
    ['service_drive', 'Service Drive'],
    ['thirdParty lead-provider', 'Third Party Lead Provider'],
    ['CRM', 'CRM'],
    [undefined, ''],
  ])('%s in start case', (text, expected) => {
    expect(new StartCasePipe().transform(text)).toBe(expected);
  });
});
