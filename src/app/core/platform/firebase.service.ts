import { Injectable } from '@angular/core';
import type { VexaUser } from '@app/core/session/model/user';
import { sameStill } from '@app/core/utils/still';
import { Observable, ReplaySubject, defer, firstValueFrom, switchMap } from 'rxjs';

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

@Injectable({ providedIn: 'root' })
export class FirebaseService {
  protected readonly loadClient = () => import('./firebase-client');
  private user: VexaUser | null = null;
  /**
   * The database refuses whoever isn't signed in, or as somebody else: readers and writers wait for
   * the sign-in of their own login, also in vain. Another one with each login.
   */
  private signedIn = new ReplaySubject<void>(1);

  setUp(user: VexaUser): void {
    this.user = user;
  }

  /** Keeps the user: watches that end after the logout may still build paths. */
  tearDown(): void {
    this.signedIn = new ReplaySubject(1);
  }

  async signIn(customToken: string): Promise<unknown> {
    const isSameLogin = sameStill(() => this.signedIn);
    const client = await this.loadClient();
    const user = await client.signIn(customToken, isSameLogin);
    if (isSameLogin()) this.signedIn.next();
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
    await firstValueFrom(this.signedIn);
    return this.loadClient();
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
