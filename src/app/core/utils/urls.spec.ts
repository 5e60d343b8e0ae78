/*
 * Checks the address helpers: queries written and read back, a picture's address that changes
 * without gathering parameters, a website named by its host, and hashes that differ for similar
 * texts.
 */
import { cacheBustUrl, hashText, toQueryString, urlQueryParams, websiteDisplay } from './urls';

describe('urls', () => {
  it('writes and reads queries', () => {
    const params = { model: 'Town & Country', year: 2020, trim: null };
    expect(toQueryString(params)).toBe('model=Town & Country&year=2020');
    // Reading back needs the encoded form, as the bare & in the model would split it into two
    // pairs. The year comes back as a text, and the null trim was never written.
    expect(urlQueryParams('/list?' + toQueryString(params, true))).toEqual({
      model: 'Town & Country',
      year: '2020',
    });
    expect(urlQueryParams('a=1&b=2')).toEqual({ a: '1', b: '2' });
    expect(urlQueryParams('/list')).toEqual({});
  });

  it('changes the address of a picture each time, without growing it', () => {
    const first = cacheBustUrl('https://photos.example/1.jpg?size=2');
    const second = cacheBustUrl(first);
    expect(second).not.toBe(first);
    expect(second).toMatch(/^https:\/\/photos\.example\/1\.jpg\?size=2&refresh=\d+$/);
  });

  it('names a website by its host', () => {
    expect(websiteDisplay('https://www.dealer.example/cars?x=1')).toBe('dealer.example');
  });

  it('tells texts apart that differ in one letter', () => {
    const texts = Array.from({ length: 5000 }, (_, index) => `{"vin":"1FTEW1EP5K${index}"}`);
    expect(new Set(texts.map(hashText)).size).toBe(texts.length);
    expect(hashText('a')).toBe(hashText('a'));
  });
});
