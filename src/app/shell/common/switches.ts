/** Opens the address book to everybody, whatever their marketplace rights. */
export const ADDRESS_BOOK_ENABLED_FOR_ALL: boolean = false;
