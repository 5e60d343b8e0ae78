const PLACEHOLDER = 'assets/images/car-placeholder2.svg';

let count = 0;

/** Images are told apart by their address, so each one that is missing gets its own. */
export const placeholderUrl = (): string => `${PLACEHOLDER}?${++count}`;

export const isPlaceholder = (url: string): boolean => url.includes(PLACEHOLDER);
