import { forbidden } from './answers.ts';
import type { Call } from './call.ts';

/** Refuses who has no right to a feature: menus hide it, but an address can be typed. */

export function askInventory({ user, dealer }: Call): void {
  const { enable_account_inventory } = user.profile;
  if (!enable_account_inventory || !dealer.enable_dealer_inventory) throw forbidden();
}

export function askImport({ user }: Call): void {
  if (!user.profile.allow_appraisal_import_export) throw forbidden();
}
