// Switches of the build: features that exist and aren't offered yet.

/** Opens the address book to everybody, whatever their marketplace rights. */
export const ADDRESS_BOOK_ENABLED_FOR_ALL: boolean = false;

/** Offers the tab with other dealers' requests to be added. */
export const ADDRESS_BOOK_REQUESTS_ENABLED: boolean = false;

/** Dealers in the USA connect Carfax by a login on the provider's side. */
export const EXTERNAL_CARFAX_AUTH: boolean = true;
