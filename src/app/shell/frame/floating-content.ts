import { Injectable, Type, signal } from '@angular/core';

/** What floats over every page of a logged-in user. The chat puts itself here once it runs. */
@Injectable({ providedIn: 'root' })
export class FloatingContent {
  readonly component = signal<Type<unknown> | null>(null);
}
