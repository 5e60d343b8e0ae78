/*
 * Describes the data of a profile display; picture, person and dealership may each be absent or
 * null, and so may the details within them.
 */
import type { UiText } from '../ui-text';

/** A person, with their dealership where it matters. */
export interface SidebarProfile {
  imageUrl?: string | null;
  person?: {
    label?: UiText;
    name?: string | null;
    email?: string | null;
    phoneDisplay?: string | null;
  } | null;
  dealership?: {
    label?: UiText;
    name?: string | null;
    phoneDisplay?: string | null;
    addressStreet?: string | null;
    addressCityStateZip?: string | null;
  } | null;
}
