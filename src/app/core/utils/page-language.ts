/** What numbers and dates are written in. */
export function pageLanguage(): string {
  return document.documentElement.lang || 'en';
}

export const isFrench = (): boolean => pageLanguage().startsWith('fr');
