import { type FirebaseApp, initializeApp } from 'firebase/app';
import {
  type Auth,
  connectAuthEmulator,
  inMemoryPersistence,
  initializeAuth,
  signInWithCustomToken,
  updateCurrentUser,
} from 'firebase/auth';
import { forceWebSockets, getDatabase, onValue, ref, update } from 'firebase/database';
import { Observable } from 'rxjs';
import { environment } from './environment';

// Loaded on first use, so that the vendor's code doesn't weigh on the login page.

const app = initializeApp(environment.firebase);
const auth = authOf(app);
// Asks only who somebody is: the database keeps its user until that is certain.
const entrance = authOf(initializeApp(environment.firebase, 'entrance'));
if (environment.firebaseSignInUrl) {
  // After a lost connection the client would go on polling, which the local server doesn't know.
  forceWebSockets();
}
const database = getDatabase(app);

/** An answer that is no longer wanted, since somebody else is logged in by now, changes nothing. */
export async function signIn(customToken: string, isWanted: () => boolean): Promise<unknown> {
  const { user } = await signInWithCustomToken(entrance, customToken);
  if (isWanted()) await updateCurrentUser(auth, user);
  return user;
}

function authOf(app: FirebaseApp): Auth {
  // The session keeps the token itself: the vendor's own storage would outlive a logout.
  const auth = initializeAuth(app, { persistence: inMemoryPersistence });
  const { firebaseSignInUrl } = environment;
  if (firebaseSignInUrl) connectAuthEmulator(auth, firebaseSignInUrl, { disableWarnings: true });
  return auth;
}

export function valueChanges<T>(path: string): Observable<T | null> {
  return new Observable((observer) =>
    onValue(
      ref(database, path),
      (snapshot) => observer.next(snapshot.val()),
      (error) => observer.error(error),
    ),
  );
}

export function updateFields(path: string, fields: object): Promise<void> {
  return update(ref(database, path), fields);
}
