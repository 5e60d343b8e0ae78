import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { FirebasePathType, FirebaseService } from '@app/core/platform/firebase.service';
import type { FirebaseObject } from '@app/core/platform/firebase.service';
import { UserScope } from '@app/core/state/user-scope';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  Subject,
  catchError,
  distinctUntilChanged,
  filter,
  map,
  skip,
  switchMap,
  takeUntil,
} from 'rxjs';
import { logError } from '../http/errors';
import { inTime } from '../http/in-time';
import type { VexaUser } from '../model/user';

export type ConfigurationRecord = Record<string, unknown>;

export interface DealerConfiguration extends ConfigurationRecord {
  crConfig?: { useDisclaimer?: boolean; disclaimer?: string; dealerThumbnailUrl?: string };
}

export interface PublicMetadata extends ConfigurationRecord {
  maintenance_mode?: boolean;
}

/** Stands for settings that haven't come yet: a dealership without any has another empty record. */
export const NOT_YET_KNOWN: DealerConfiguration = Object.freeze({});

const APP_INFO = environment.platform === 'desktop' ? 'brontide_ui' : 'brontide_mobile';

/** What the realtime database tells during a session. */
@Injectable({ providedIn: 'root' })
export class RealtimeSession {
  private readonly firebaseService = inject(FirebaseService);
  private readonly end$ = new Subject<void>();
  private ahead: { token: string; user: Promise<unknown> } | null = null;

  /** The result of the sign-in, null for nobody. */
  firebaseUser: unknown = null;
  /** Emits true after each sign-in. */
  readonly userReady$ = new BehaviorSubject(false);

  readonly userConfigurationValue$ = new BehaviorSubject<ConfigurationRecord>({});
  readonly dealerConfigurationValue$ = new BehaviorSubject(NOT_YET_KNOWN);
  readonly publicMetadataValue$ = new BehaviorSubject<PublicMetadata>({});
  readonly appInfoValue$ = new BehaviorSubject<ConfigurationRecord>({});

  /** Starts anew with each sign-in. */
  readonly maintenanceMode$: Observable<boolean | undefined> = this.userReady$.pipe(
    filter(Boolean),
    switchMap(() => this.values(this.publicMetadata)),
    map((metadata) => metadata?.maintenance_mode),
    distinctUntilChanged(),
  );

  constructor() {
    inject(UserScope).onEnd(() => {
      this.userConfigurationValue$.next({});
      this.dealerConfigurationValue$.next(NOT_YET_KNOWN);
    });
  }

  get userConfiguration(): FirebaseObject<ConfigurationRecord> | null {
    return this.reference('configuration', FirebasePathType.USER);
  }

  get dealerConfiguration(): FirebaseObject<DealerConfiguration> | null {
    return this.reference('configuration', FirebasePathType.DEALER);
  }

  get publicMetadata(): FirebaseObject<PublicMetadata> | null {
    return this.reference('metadata', FirebasePathType.PUBLIC);
  }

  get appInfo(): FirebaseObject<ConfigurationRecord> | null {
    return this.reference(APP_INFO, FirebasePathType.PUBLIC);
  }

  /** Begins with a kept token while the user is on the way; `signIn` takes it up. */
  signInAhead(token: string): void {
    this.ahead = { token, user: this.firebaseService.signIn(token) };
    this.ahead.user.catch(() => undefined);
  }

  async signIn(customToken: string): Promise<void> {
    const { ahead } = this;
    this.ahead = null;
    // Its client has to load first, and a script that hangs would lock the login.
    this.firebaseUser = await inTime(
      ahead?.token === customToken ? ahead.user : this.firebaseService.signIn(customToken),
    );
    this.userReady$.next(true);
  }

  /** Follows the user's nodes until the next call, or until `end`. */
  follow(user: VexaUser, on: { profileChange: () => void; replaced: () => void }): void {
    this.end();
    this.firebaseService.setUp(user);
    if (!this.firebaseUser) return;

    // The first value only says how things stand.
    this.watch(this.reference('profile', FirebasePathType.USER))
      .pipe(skip(1))
      .subscribe(on.profileChange);
    if (user.profile.dealer.single_session) {
      this.watch(this.reference(user.session_id, FirebasePathType.USER))
        .pipe(filter((value) => !value))
        .subscribe(on.replaced);
    }
    this.publish(this.userConfiguration, this.userConfigurationValue$);
    this.publish(this.dealerConfiguration, this.dealerConfigurationValue$);
    this.publish(this.publicMetadata, this.publicMetadataValue$);
    this.publish(this.appInfo, this.appInfoValue$);
  }

  end(): void {
    this.end$.next();
  }

  /** The next user's nodes are refused to the former one. */
  signOut(): void {
    this.end();
    this.firebaseUser = null;
    this.firebaseService.tearDown();
  }

  private publish<T extends object>(
    object: FirebaseObject<T> | null,
    values$: BehaviorSubject<T>,
  ): void {
    this.watch(object).subscribe((value) => values$.next(value ?? ({} as T)));
  }

  private watch<T>(object: FirebaseObject<T> | null): Observable<T | null> {
    return this.values(object).pipe(takeUntil(this.end$));
  }

  private values<T>(object: FirebaseObject<T> | null): Observable<T | null> {
    return (object?.valueChanges() ?? EMPTY).pipe(
      catchError((error) => {
        logError(error);
        return EMPTY;
      }),
    );
  }

  private reference<T>(path: string, type: FirebasePathType): FirebaseObject<T> | null {
    return this.firebaseUser ? this.firebaseService.object<T>(path, type) : null;
  }
}
