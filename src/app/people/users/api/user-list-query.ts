const SEARCHED_FIELDS = ['account.user.first_name', 'account.user.last_name', 'account.user.email'];

export interface UserListQuery {
  defaultAggregator: 'or';
  filters: { operator: 'contains'; value: string; field: string }[];
}

/** Users match when a name or the e-mail holds one of the words. Whoever types on begins with a blank. */
export function userListQuery(searchTerm?: string | null): UserListQuery {
  const term = searchTerm?.trim();
  const words = term ? term.split(' ') : [];
  return {
    defaultAggregator: 'or',
    filters: words.flatMap((value) =>
      SEARCHED_FIELDS.map((field) => ({ operator: 'contains' as const, value, field })),
    ),
  };
}
