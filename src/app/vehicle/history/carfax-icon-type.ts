/** What a Carfax report says in short. This file imports nothing. */
export const CarfaxIconType = {
  GRAY: 'CF_GRAY',
  CLEAN: 'CF_CLEAN',
  CLEAN_SINGLE: 'CF_CLEAN_SINGLE',
  CLEAN_MANY: 'CF_CLEAN_MANY',
  MINOR: 'CF_MINOR',
  MINOR_SINGLE: 'CF_MINOR_SINGLE',
  MINOR_MANY: 'CF_MINOR_MANY',
  SEVERE: 'CF_SEVERE',
  SEVERE_SINGLE: 'CF_SEVERE_SINGLE',
  SEVERE_MANY: 'CF_SEVERE_MANY',
} as const;
/**
 * The union of the string values above. It shares the constant's name, so one import serves as
 * value and as type.
 */
export type CarfaxIconType = (typeof CarfaxIconType)[keyof typeof CarfaxIconType];

type MaybeIcon = string | null | undefined;

/**
 * Takes plain strings, so codes outside the list can be asked about too; they give false, as do
 * null and an empty string.
 */
const isOneOf = (icon: MaybeIcon, icons: readonly string[]) => !!icon && icons.includes(icon);

/**
 * Damage and number of owners are read from the same code but independently: `CF_MINOR_SINGLE` is
 * minor and single, while `CF_CLEAN` is clean and answers false to both owner checks.
 */
export class CarfaxIconUtils {
  /**
   * Any non-empty code but gray counts, even an unknown one that none of the damage checks below
   * recognises.
   */
  static hasReport(icon: MaybeIcon): boolean {
    return !!icon && icon !== CarfaxIconType.GRAY;
  }

  static hasCleanReport(icon: MaybeIcon): boolean {
    const { CLEAN, CLEAN_SINGLE, CLEAN_MANY } = CarfaxIconType;
    return isOneOf(icon, [CLEAN, CLEAN_SINGLE, CLEAN_MANY]);
  }

  static hasMinorDamage(icon: MaybeIcon): boolean {
    const { MINOR, MINOR_SINGLE, MINOR_MANY } = CarfaxIconType;
    return isOneOf(icon, [MINOR, MINOR_SINGLE, MINOR_MANY]);
  }

  static hasSevereDamage(icon: MaybeIcon): boolean {
    const { SEVERE, SEVERE_SINGLE, SEVERE_MANY } = CarfaxIconType;
    return isOneOf(icon, [SEVERE, SEVERE_SINGLE, SEVERE_MANY]);
  }

  static hasSingleOwner(icon: MaybeIcon): boolean {
    const { CLEAN_SINGLE, MINOR_SINGLE, SEVERE_SINGLE } = CarfaxIconType;
    return isOneOf(icon, [CLEAN_SINGLE, MINOR_SINGLE, SEVERE_SINGLE]);
  }

  static hasMultipleOwners(icon: MaybeIcon): boolean {
    const { CLEAN_MANY, MINOR_MANY, SEVERE_MANY } = CarfaxIconType;
    return isOneOf(icon, [CLEAN_MANY, MINOR_MANY, SEVERE_MANY]);
  }
}
