/** Where guards send a user they refuse; from there everybody is led to a landing page of their own. */
export const DEFAULT_ROUTE = '/dashboard';
