import type { VexaUser } from '@app/core/session/model/user';
import { settled } from '@app/core/testing/settled';
import { Subject, filter, firstValueFrom, of } from 'rxjs';
import { FirebasePathType, FirebaseService } from './firebase.service';

const userOf = (dealer: string, uuid: string) =>
  ({ profile: { uuid, dealer: { uuid: dealer } } }) as VexaUser;

it('builds each path from its scope and the present user', () => {
  const firebase = new FirebaseService();
  const paths = () => [
    firebase.object('profile', FirebasePathType.USER).path,
    firebase.object('configuration').path,
    firebase.object('metadata', FirebasePathType.PUBLIC).path,
  ];
  firebase.setUp(userOf('d1', 'u1'));
  expect(paths()).toEqual([
    'dealers/d1/users/u1/profile',
    'dealers/d1/configuration',
    'public/metadata',
  ]);
  firebase.setUp(userOf('d2', 'u2'));
  expect(paths()[0]).toBe('dealers/d2/users/u2/profile');
  expect(() => firebase.object('x', 'team' as FirebasePathType)).toThrow(
    'Firebase path x cannot be stored under path type team',
  );
});

it('reads nothing until whoever is logged in now is signed in, however late others were', async () => {
  const answers = new Subject<string>();
  let signedIn = '';
  class TestedService extends FirebaseService {
    protected override readonly loadClient = async () => ({
      signIn: async (token: string, isWanted: () => boolean) => {
        await firstValueFrom(answers.pipe(filter((answered) => answered === token)));
        if (isWanted()) signedIn = token;
      },
      valueChanges: <T>() => of(signedIn as T),
      updateFields: async () => undefined,
    });
  }
  const firebase = new TestedService();
  const readers: unknown[] = [];
  const read = () =>
    firebase
      .object('news')
      .valueChanges()
      .subscribe((value) => readers.push(value));
  const answer = async (token: string) => {
    answers.next(token);
    await settled();
  };
  void firebase.signIn('former');
  read();
  await answer('');
  firebase.tearDown();
  void firebase.signIn('present');
  read();
  await answer('');
  await answer('former');
  expect(readers).toEqual([]);
  await answer('present');
  expect(readers).toEqual(['present']);
});
