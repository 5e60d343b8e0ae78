/*
 * Checks the shared helpers for validation, flags, roles, choices, counted texts, matching, year
 * ranges and permissions by calling them directly with sample values. The document's language is
 * the one piece of shared state that a test changes and puts back. The permission tests look
 * methods up by name, so a newly added one is covered by the check for a missing user without
 * being listed.
 */
import type { UserProfile } from '@app/core/session/model/user';
import { ChoiceUtils } from './choices';
import { CountSensitiveText, countSensitiveTranslatable } from './count-text';
import { numericToBoolean } from './flags';
import { StringMatcher } from './matching';
import { isValidPhone, isValidZipForCountry } from './patterns';
import { isManagerRole, userRoleKey, userTypeKey } from './roles';
import { Translatable } from './translatable';
import { UserPermissions } from './user-permissions';
import { ValidationResult } from './validation-result';
import { YearRange } from './year-range';

describe('checks', () => {
  // The same code can pass in one country and fail in another: `K1A 0B1` fits country 2 but not 1,
  // and `12345` fits 3 but not 2. An empty code or a missing country fails.
  it.each([
    ['12345-6789', 1, true],
    ['K1A 0B1', 2, true],
    ['k1a0b1', 2, true],
    ['K1A 0B1', 1, false],
    ['12345', 2, false],
    ['12345', 3, true],
    ['', 1, false],
    ['12345', null, false],
  ])('postal code %s in country %s: %s', (code, country, expected) =>
    expect(isValidZipForCountry(code, country)).toBe(expected),
  );

  // The extension may have two digits here but not three, and the area code 123 is refused
  // although its length is right.
  it.each([
    ['(416) 555-1234', true],
    ['+1 (416) 555-1234', true],
    ['(416) 555-1234 ext 12', true],
    ['(416) 555-1234 ext 123', false],
    ['(123) 555-1234', false],
  ])('phone %s: %s', (phone, expected) => expect(isValidPhone(phone)).toBe(expected));

  it('chains failures', () => {
    const result = new ValidationResult().fail('a', { x: 1 }).fail(new Translatable('b'));
    expect(result.isValid).toBe(false);
    expect(result.messages.map(({ key }) => key)).toEqual(['a', 'b']);
    // A new result has a list of its own, so the failures collected above don't show up in it.
    expect(new ValidationResult().messages).toEqual([]);
  });

  it('reads flags in every form', () => {
    // There are three answers, not two: whatever is neither a clear yes nor a clear no, such as 2
    // or undefined, gives null.
    expect([0, '0', '', false, 1, '1', true, null, undefined, 2].map(numericToBoolean)).toEqual([
      false,
      false,
      false,
      false,
      true,
      true,
      true,
      null,
      null,
      null,
    ]);
  });

  it('names roles and types, and knows the managers', () => {
    // Roles 3, 6 and 9 drop out from between the managers, so the role numbers can't be compared
    // with a threshold.
    expect([1, 2, 3, 4, 5, 6, 7, 8, 9].filter((role) => isManagerRole(role))).toEqual([
      1, 2, 4, 5, 7, 8,
    ]);
    // A number without a name gives an empty text, not null.
    expect([userRoleKey(1), userRoleKey(0), userTypeKey(8)]).toEqual(['SUPER_ADMIN', '', '']);
  });
});

describe('choices and texts', () => {
  it('finds ids whether they are texts or numbers', () => {
    const choices = ChoiceUtils.fromNumbers([5, 6]);
    expect(ChoiceUtils.includesId('5', choices)).toBe(true);
    // An empty list of ids isn't met, whereas no list at all is.
    expect(ChoiceUtils.includesAllIds([], choices)).toBe(false);
    expect(ChoiceUtils.includesAllIds(null, choices)).toBe(true);
    // `'5'` finds the number 5, but 7 is missing, and one missing id is enough to fail.
    expect(ChoiceUtils.includesAllIds(['5', 7], choices)).toBe(false);
  });

  it('chooses the text by count', () => {
    const pair = new CountSensitiveText('one', 'many');
    // The text `'1'` counts as one, just as the number would.
    expect(CountSensitiveText.toTranslation('1', pair)).toMatchObject({ key: 'one' });
    expect(CountSensitiveText.toTranslation(1500, pair)).toMatchObject({
      key: 'many',
      params: { count: '1,500' },
    });
    // The fourth argument turns off the thousands separator, giving 1500 instead of 1,500, and the
    // fifth renames the parameter from `count` to `n`.
    expect(CountSensitiveText.toTranslation(1500, pair, {}, false, 'n')?.params).toEqual({
      n: '1500',
    });
    expect(countSensitiveTranslatable('one', 'many', null)).toBeNull();
    // French uses the singular for 0. The language is read from the document, so it is put back
    // afterwards for the tests that follow.
    document.documentElement.lang = 'fr';
    expect(countSensitiveTranslatable('un', 'plusieurs', 0)?.key).toBe('un');
    document.documentElement.lang = '';
  });

  it('matches word by word', () => {
    const options = { ignoreCase: true, matchEachWordIfMultiWord: true };
    // Each word of the search has to find an entry; an entry left over, such as `2015`, does no
    // harm.
    expect(StringMatcher.matchesAny('honda civic', ['2015', 'Honda', 'Civic'], options)).toBe(true);
    expect(StringMatcher.matchesAny('honda civic', ['Honda'], options)).toBe(false);
    // Without matching by word the whole phrase has to equal one entry, and neither `Honda` nor
    // `Civic` does.
    expect(StringMatcher.matchesAny('honda civic', ['Honda', 'Civic'], { ignoreCase: true })).toBe(
      false,
    );
    expect(StringMatcher.isMatch('civ', 'Civic', { ignoreCase: true, allowPartial: true })).toBe(
      true,
    );
    // A number and a text aren't converted to each other here, unlike the ids of choices.
    expect(StringMatcher.isMatch(5, '5')).toBe(false);
  });

  it('reads year ranges from texts and numbers', () => {
    // Both ends belong to the range, and a text end works like a number.
    expect(YearRange.toArray({ min: '2018', max: 2020 })).toEqual([2018, 2019, 2020]);
    expect(YearRange.toArray(null)).toEqual([]);
    // 2015 and `'2015'` count as the same year, and a missing end as the same as null.
    expect(YearRange.didChange({ min: 2015 }, { min: '2015', max: null })).toBe(false);
    // A minimum of 0 is a real end of the range; only a missing end leads to null, as in the next
    // case.
    expect(YearRange.toCommaSeparatedRangeDisplay({ min: 0, max: 25000 })).toBe('0 - 25,000');
    expect(YearRange.toCommaSeparatedRangeDisplay({ min: 10 })).toBeNull();
  });
});

describe('UserPermissions', () => {
  // The cast lets each case name only the fields it depends on, with those of the dealer nested
  // inside.
  const profile = (fields: object, dealer: object = {}) => ({ ...fields, dealer }) as UserProfile;

  it('refuses everything to nobody', () => {
    const allowedWithout = ['canAccessDealerProfile', 'hasNoMarketplaceAccess'];
    // `getOwnPropertyNames` also lists members that aren't enumerable, such as the static methods
    // of a class, which `Object.keys` would leave out.
    const tests = Object.getOwnPropertyNames(UserPermissions).filter(
      (name) => typeof UserPermissions[name as 'isUsaUser'] === 'function',
    );
    expect(tests.length).toBeGreaterThan(20);
    // Any truthy answer counts as passed, so a method that answers an id is held to the same rule
    // as one that answers a boolean.
    const passed = tests.filter((name) => UserPermissions[name as 'isUsaUser'](null));
    // `hasNoMarketplaceAccess` states a lack, so it holds for nobody as well.
    expect(passed).toEqual(allowedWithout.slice(1));
  });

  // The pairs differ in what decides: the same `carfax_connected` passes with country 1 and fails
  // with 2, and marketplace access of 25 allows selling while 20 doesn't. Where both ids are
  // present, `nimbrelOrPvId` answers the `partner_id` 5 for source 12, not 6.
  it.each([
    ['isCarfaxConnected', profile({ carfax_connected: 1 }, { country: 2 }), false],
    ['isCarfaxConnected', profile({ carfax_connected: 1 }, { country: 1 }), true],
    ['userCanSellOnMarketplace', profile({ quorvane_marketplace_access: 25 }), true],
    ['userCanSellOnMarketplace', profile({ quorvane_marketplace_access: 20 }), false],
    ['hasNoMarketplaceAccess', profile({ quorvane_marketplace_access: 10 }), true],
    ['nimbrelOrPvId', profile({ inventory_source: 12, partner_id: 5, nimbrel_dealer_id: 6 }), 5],
    [
      'canAccessRulesEngine',
      profile({ user_role: 2 }, { enable_dealer_marketplace_automation: 10 }),
      true,
    ],
    [
      'canAccessRulesEngine',
      profile({ user_role: 4 }, { enable_dealer_marketplace_automation: 18 }),
      false,
    ],
  ] as const)('%s', (name, user, expected) => expect(UserPermissions[name](user)).toBe(expected));
});
