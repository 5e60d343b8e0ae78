import { Injectable } from '@angular/core';
import type { VexaUser } from '@app/core/session/model/user';
import { BehaviorSubject, Observable, defer, filter, firstValueFrom, switchMap } from 'rxjs';

/** The scope of a path in the realtime database. */
export const FirebasePathType = { PUBLIC: 'public', DEALER: 'dealer', USER: 'user' } as const;
export type FirebasePathType = (typeof FirebasePathType)[keyof typeof FirebasePathType];

export interface FirebaseObject<T> {
  readonly path: string;
  /** The current value first, then each change; null for a node that doesn't exist. */
  valueChanges(): Observable<T | null>;
  /** Changes the given members only; null removes one. */
  update(part: Partial<T>): Promise<void>;
}

const loadClient = () => import('./firebase-client');

@Injectable({ providedIn: 'root' })
export class FirebaseService {
  private user: VexaUser | null = null;
  /** The database refuses whoever isn't signed in, or as somebody else: readers and writers wait. */
  private readonly isSignedIn = new BehaviorSubject(false);

  setUp(user: VexaUser): void {
    this.user = user;
  }

  /** Keeps the user: watches that end after the logout may still build paths. */
  tearDown(): void {
    this.isSignedIn.next(false);
  }

  async signIn(customToken: string): Promise<unknown> {
    const user = await (await loadClient()).signIn(customToken);
    this.isSignedIn.next(true);
    return user;
  }

  object<T>(
    relativePath: string,
    type: FirebasePathType = FirebasePathType.DEALER,
  ): FirebaseObject<T> {
    const path = `${this.basePath(relativePath, type)}/${relativePath}`;
    return {
      path,
      valueChanges: () =>
        defer(() => this.client()).pipe(switchMap((client) => client.valueChanges<T>(path))),
      update: async (part) => (await this.client()).updateFields(path, part),
    };
  }

  private async client() {
    await firstValueFrom(this.isSignedIn.pipe(filter(Boolean)));
    return loadClient();
  }

  private basePath(relativePath: string, type: FirebasePathType): string {
    const profile = this.user?.profile;
    switch (type) {
      case FirebasePathType.USER:
        return `dealers/${profile?.dealer.uuid}/users/${profile?.uuid}`;
      case FirebasePathType.DEALER:
        return `dealers/${profile?.dealer.uuid}`;
      case FirebasePathType.PUBLIC:
        return 'public';
      default:
        throw new Error(
          `Firebase path ${relativePath} cannot be stored under path type ${String(type)}`,
        );
    }
  }
}
