/** Lets everything end that waits for nothing but promises. */
export const settled = () => new Promise<void>((resolve) => setTimeout(resolve));
