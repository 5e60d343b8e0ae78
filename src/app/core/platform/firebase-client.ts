import { initializeApp } from 'firebase/app';
import {
  connectAuthEmulator,
  inMemoryPersistence,
  initializeAuth,
  signInWithCustomToken,
} from 'firebase/auth';
import { forceWebSockets, getDatabase, onValue, ref, update } from 'firebase/database';
import { Observable } from 'rxjs';
import { environment } from './environment';

// Loaded on first use, so that the vendor's code doesn't weigh on the login page.

const app = initializeApp(environment.firebase);
// The session keeps the token itself: the vendor's own storage would outlive a logout.
const auth = initializeAuth(app, { persistence: inMemoryPersistence });
if (environment.firebaseSignInUrl) {
  connectAuthEmulator(auth, environment.firebaseSignInUrl, { disableWarnings: true });
  // After a lost connection the client would go on polling, which the local server doesn't know.
  forceWebSockets();
}
const database = getDatabase(app);

export async function signIn(customToken: string): Promise<unknown> {
  return signInWithCustomToken(auth, customToken);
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
