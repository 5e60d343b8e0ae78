import { Injectable, Type, signal } from '@angular/core';

/** Parts of the frame that other areas put there once the first page is at rest. */
@Injectable({ providedIn: 'root' })
export class LateParts {
  /** The chat's icon and window, over every page. */
  readonly chat = signal<Type<unknown> | null>(null);
  /** An entry of the sidebar, above the account. */
  readonly notifications = signal<Type<unknown> | null>(null);
}
