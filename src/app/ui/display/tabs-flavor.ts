/** The looks of a tab bar; the values are also class names of its container. */
export const TabsFlavor = {
  ORIGINAL: 'original',
  ICON_TILES: 'icon-tiles',
  UNDERLINE_SELECT: 'underline-select',
} as const;
export type TabsFlavor = (typeof TabsFlavor)[keyof typeof TabsFlavor];
