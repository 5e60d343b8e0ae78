import type { UserRoles } from '@app/core/common/roles';
import { jobTitleLabel, type JobTitle } from '@app/core/session/model/user-codes';
import { joinNonEmpty, safeTrim } from '@app/core/utils/texts';

/** The lines that stand in the header of a detail panel while its form is being edited. */
export interface ContactPreview {
  lineOne: string | null;
  lineTwo: string | null;
}

interface Named {
  id: number | string;
  name?: string | null;
}

/** What a form edits about one person in a detail panel. */
export class ContactFormValue {
  firstName: string | null = null;
  lastName: string | null = null;
  jobTitle: JobTitle | null = null;
  groupName: string | null = null;
  email: string | null = null;
  phone: string | null = null;
  role: UserRoles | null = null;
  regions: Named[] | null = null;
  regionIds: string[] | null = null;
  dealerships: Named[] | null = null;
  dealershipIds: string[] | null = null;
  dealer: Record<string, unknown> | null = null;
  _preview: ContactPreview | null = null;

  static create(partial?: Partial<ContactFormValue> | null): ContactFormValue {
    return Object.assign(new ContactFormValue(), partial);
  }

  static getPreview(value?: Partial<ContactFormValue> | null): ContactPreview | null {
    if (!value) return null;
    return {
      lineOne: joinNonEmpty([safeTrim(value.firstName), safeTrim(value.lastName)], ' '),
      lineTwo: jobTitleLabel(value.jobTitle),
    };
  }
}
