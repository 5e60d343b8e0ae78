import type { VexaUser } from '@app/core/session/model/user';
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
