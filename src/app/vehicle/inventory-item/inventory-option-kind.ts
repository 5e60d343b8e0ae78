/**
 * Names the three kinds of option as string constants and derives the union type from them.
 */
export const InventoryOptionKind = {
  STANDARD: 'standard',
  FACTORY: 'factory',
  CUSTOM: 'custom',
} as const;
export type InventoryOptionKind = (typeof InventoryOptionKind)[keyof typeof InventoryOptionKind];
