/*
 * Turns user records into the flat, read-only settings of a list row. Both factories for records
 * lead through `createRow`, which derives the name and photo, and end in `create`, which lays the
 * given values over the defaults. Overrides are applied last and so win over derived values.
 */
import type { UserProfile } from '@app/core/session/model/user';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { UiText } from '@app/ui/ui-text';

interface Person {
  first_name: string | null;
  last_name: string | null;
  email: string;
}

type Picture = Pick<UserProfile, 'profile_picture_url'>;
type Overrides = Partial<ContactBrowserRowConfig> | null;

/** What one row of a contact browser shows. */
export class ContactBrowserRowConfig {
  readonly firstLastName: string | null = null;
  readonly firstLastNameOrEmail: string | null = null;
  readonly email: string | null = null;
  readonly photoUrl: string | null = null;
  readonly lineOneText: UiText = null;
  readonly lineTwoText: UiText = null;
  readonly showInvited: boolean = false;
  readonly isSelected: boolean = false;
  readonly isChecked: boolean = false;
  readonly showCheckbox: boolean = false;
  readonly showIndicators: boolean = false;
  readonly showRemoveButton: boolean = false;
  readonly hideBorder: boolean = false;

  /**
   * A null `partial` leaves the defaults, but a property present as undefined overwrites its
   * default.
   */
  static create(partial?: Partial<ContactBrowserRowConfig> | null): ContactBrowserRowConfig {
    return Object.assign(new ContactBrowserRowConfig(), partial);
  }

  static createFromVexaUser(
    user: (Person & { profile: Picture & Pick<UserProfile, 'dealer'> }) | null | undefined,
    overrides?: Overrides,
  ): ContactBrowserRowConfig | null {
    if (!user) return null;
    // Without a dealer the second line is empty text; an override can still replace it.
    const lineTwoText = user.profile.dealer?.name ?? '';
    return createRow(user, user.profile, { lineTwoText, ...overrides });
  }

  static createFromManagedAccountDetail(
    record: { user: Person; profile: Picture } | null | undefined,
    overrides?: Overrides,
  ): ContactBrowserRowConfig | null {
    // Sets no second line, so it stays null unless overridden.
    return record ? createRow(record.user, record.profile, overrides) : null;
  }
}

function createRow(
  { first_name, last_name, email }: Person,
  { profile_picture_url }: Picture,
  overrides?: Overrides,
): ContactBrowserRowConfig {
  const firstLastName = joinNonEmpty([first_name, last_name], ' ');
  // A person with neither name is listed by e-mail address.
  const firstLastNameOrEmail = firstLastName || email;
  // Derived before the overrides: overriding `firstLastName` alone leaves `lineOneText` as it was.
  return ContactBrowserRowConfig.create({
    firstLastName,
    firstLastNameOrEmail,
    email,
    lineOneText: firstLastNameOrEmail,
    photoUrl: profile_picture_url ?? null,
    ...overrides,
  });
}
