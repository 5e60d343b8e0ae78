/*
 * Checks that a reply, be it a value or an error, is heard only while the id stays as it was at
 * subscription. Both replies are asked for under 1; the second comes under 2.
 */
import { Subject } from 'rxjs';
import { whileSame } from './still';

describe('whileSame', () => {
  it.each(['a value', 'an error'])('lets %s through only for the same thing', (kind) => {
    let openId = 1;
    const heard: string[] = [];
    const ask = () => {
      const reply = new Subject<string>();
      reply.pipe(whileSame(() => openId)).subscribe({
        next: (value) => heard.push(value),
        error: (value) => heard.push(value),
      });
      return (text: string) => (kind === 'a value' ? reply.next(text) : reply.error(text));
    };
    const [inTime, late] = [ask(), ask()];
    inTime('in time');
    openId = 2;
    late('late');
    expect(heard).toEqual(['in time']);
  });
});
