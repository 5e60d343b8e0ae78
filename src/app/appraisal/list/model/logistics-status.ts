/** Where the transport of a bought vehicle stands. */
export const LogisticsStatus = {
  OPEN: 10,
  VERIFIED: 15,
  ASSIGNED: 20,
  PENDING: 30,
  DISPATCHED: 40,
  PICKED_UP: 50,
  DELIVERED: 60,
  HOLD: 70,
  CANCELLED: 80,
} as const;
/**
 * The union of the numbers above, so 25 doesn't type-check. It shares its name with the constant,
 * and one import brings both.
 */
export type LogisticsStatus = (typeof LogisticsStatus)[keyof typeof LogisticsStatus];

/**
 * Keyed by plain number, so a status that is typed only as a number needs no cast; a number that
 * isn't listed, such as 25, finds undefined.
 */
export const LogisticsStatusLabel: Record<number, string> = {
  [LogisticsStatus.OPEN]: 'logisticsStatus.open',
  [LogisticsStatus.VERIFIED]: 'logisticsStatus.verified',
  [LogisticsStatus.ASSIGNED]: 'logisticsStatus.assigned',
  [LogisticsStatus.PENDING]: 'logisticsStatus.pending',
  [LogisticsStatus.DISPATCHED]: 'logisticsStatus.dispatched',
  [LogisticsStatus.PICKED_UP]: 'logisticsStatus.pickedUp',
  [LogisticsStatus.DELIVERED]: 'logisticsStatus.delivered',
  [LogisticsStatus.HOLD]: 'logisticsStatus.hold',
  [LogisticsStatus.CANCELLED]: 'logisticsStatus.cancelled',
};
