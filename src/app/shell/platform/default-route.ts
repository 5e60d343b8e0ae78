/** Where guards send a user they refuse, and where a login lands without a saved address. */
export const DEFAULT_ROUTE = '/report/active';
