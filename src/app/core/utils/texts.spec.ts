/*
 * Holds the text helpers to a table of calls and results. The calls run while the table is built,
 * so a helper that throws stops the tests before a single row is compared.
 */
import {
  cityStateZipDisplay,
  digitsOnly,
  isValidEmail,
  joinNonEmpty,
  phoneDisplay,
  plainLine,
  textDistance,
  textSimilarity,
  toDisplayCase,
} from './texts';

describe('texts', () => {
  // Each result is a text, number, boolean or null, as `toBe` compares by identity. The last row
  // stays a formula, 3 edits over the longer length 7, to match the floating-point result exactly.
  it.each([
    [phoneDisplay('4165551234'), '(416) 555-1234'],
    [phoneDisplay('+1 (416) 555-1234'), '1 (416) 555-1234'],
    [phoneDisplay('416.555.1234 ext 12'), '(416) 555-1234 ext 12'],
    [phoneDisplay('41655'), '(416) 55'],
    [phoneDisplay(''), null],
    [digitsOnly('40px'), '40'],
    [joinNonEmpty([null, 'a', '', 'b', 0], ', '), 'a, b, 0'],
    [joinNonEmpty([], ', '), ''],
    [cityStateZipDisplay('Toronto', null, 'M5V 1A1'), 'Toronto, M5V 1A1'],
    [toDisplayCase('MERCEDES-BENZ sprinter'), 'Mercedes-Benz Sprinter'],
    [toDisplayCase('Winnipeg BMW'), 'Winnipeg BMW'],
    [toDisplayCase(null), null],
    [plainLine('\u202a+1\u00a0614\u2011555\u20110100\u202c\t'), '+1 614-555-0100'],
    [isValidEmail('jo.x+y@mail.dealer.example'), true],
    [isValidEmail('jo@dealer'), false],
    [textDistance('Civic', 'civil'), 1],
    [textDistance('', 'abc'), 3],
    [textDistance('abc', ''), 3],
    [textSimilarity('kitten', 'sitting'), 1 - 3 / 7],
  ])('%j is %j', (actual, expected) => expect(actual).toBe(expected));
});
