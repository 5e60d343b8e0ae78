/*
 * Checks the functions that clean and judge VINs, addresses and typed texts, mostly by tables of
 * inputs and expected results. A VIN row follows the order in which callers combine the functions:
 * the raw text is cleaned first, and the result is then judged by its form and by its check digit.
 */
import { cssUrl, isInvalidImageUrl } from './image-url';
import { isValidUrl, safeUrl } from './safe-url';
import { cleanNoteText, cleanPhone } from './typed-text';
import { cleanVin, isOfferCode, isValidVin, vinFromScanResult } from './vin';

describe('VIN', () => {
  // The check digit is the ninth character. For 1HGCM82633A004352 the weighted sum is 311, and 311
  // % 11 = 3, which matches; with a 3 at the end the sum is 313 and the remainder 5, so only the
  // strict test fails. 1M8GDM9AXKP042788 gives 351 with remainder 10, written as X. The row with
  // the letter O has the right length but fails the form.
  it.each([
    // typed or scanned, cleaned, is a VIN, has the right check digit
    [' 1hgcm82633a004352 ', '1HGCM82633A004352', true, true],
    ['I1HGCM82633A004352', '1HGCM82633A004352', true, true],
    ['1HGCM82633A004353', '1HGCM82633A004353', true, false],
    ['1M8GDM9AXKP042788', '1M8GDM9AXKP042788', true, true],
    ['1HGCM82633A00435', '1HGCM82633A00435', false, false],
    ['1HGCM82633AO04352', '1HGCM82633AO04352', false, false],
    ['-- ', '', false, false],
    ['VIN: 1HGCM82633A004352, thanks', '1HGCM82633A004352', true, true],
    ['VIN 1HGCM 82633 A004352', '1HGCM82633A004352', true, true],
  ])('%j', (text, vin, isVin, isStrictlyVin) => {
    expect(cleanVin(text)).toBe(vin);
    expect(isValidVin(vin)).toBe(isVin);
    expect(isValidVin(vin, true)).toBe(isStrictlyVin);
  });

  it('tells an offer code from a VIN, in whatever form the scanner answers', () => {
    expect(vinFromScanResult({ text: 'I1HGCM82633A004352' })).toBe('1HGCM82633A004352');
    // What is no VIN comes back trimmed but in its own case, although `cleanVin` works in
    // capitals.
    expect(vinFromScanResult('offer-77 ')).toBe('offer-77');
    expect(vinFromScanResult(undefined)).toBe('');
    expect(['offer-77', '1HGCM82633A004352', ''].map(isOfferCode)).toEqual([true, false, false]);
  });
});

describe('addresses', () => {
  it.each([
    ['https://example.com/a?b=1', true],
    ['tel:5550142', true],
    ['/appraisal/12', true],
    ['javascript:alert(1)', false],
    [' JaVaScript:alert(1)', false],
    ['java\nscript:alert(1)', false],
    ['data:text/html,<script>', false],
    ['', false],
    [null, false],
  ])('%j may be opened: %j', (address, isSafe) => {
    // An accepted address comes back as given. The URL parser drops line breaks, so the broken
    // "java\nscript:" still counts as a script address, while a bare path takes the protocol of
    // the page.
    expect(safeUrl(address)).toBe(isSafe ? address : null);
  });

  it('takes complete web addresses only as typed ones', () => {
    const typed = ['https://example.com', 'example.com', '/path', 'ftp://example.com', 'http://'];
    expect(typed.map(isValidUrl)).toEqual([true, false, false, false, false]);
  });

  it('knows where a picture has no address', () => {
    const addresses = [
      '',
      null,
      'null',
      'javascript:1',
      '/photos/1.jpg',
      'data:image/png;base64,A',
    ];
    expect(addresses.map(isInvalidImageUrl)).toEqual([true, true, true, true, false, false]);
    expect(addresses.map(cssUrl).slice(3, 5)).toEqual([null, 'url("/photos/1.jpg")']);
    // A quote inside the address would end the CSS string early, so it becomes `\22 `, whose blank
    // closes the escape.
    expect(cssUrl('a b(1).jpg")')).toBe('url("a b(1).jpg\\22 )")');
  });
});

describe('typed texts', () => {
  it('leaves a note as it is being typed', () => {
    expect(cleanNoteText('New tires \r\n and\u0007 brakes ')).toBe('New tires \n and brakes ');
  });

  it('brings phone numbers into the stored form', () => {
    const typed = ['+1 (555) 010-1234', '555.010.1234', '15', null];
    // The leading 1 goes only from eleven digits: '15' keeps it.
    expect(typed.map(cleanPhone)).toEqual(['5550101234', '5550101234', '15', '']);
  });
});
