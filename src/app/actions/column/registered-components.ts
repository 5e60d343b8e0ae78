import type { Type } from '@angular/core';

export type LazyComponent = () => Promise<Type<unknown>>;

/** What draws the views of the action column, by the names that `CtaView` gives. A view is a line. */
export const registeredComponents: Readonly<Record<string, LazyComponent>> = {};
