/*
 * Records what the text area holds whenever copying falls back to `execCommand`: one real text
 * gets that far, the empty one doesn't.
 */
import { copyToClipboard } from './open';

it('copies by selection what the clipboard refuses, and nothing where there is no text', async () => {
  const copied: string[] = [];
  document.execCommand = () => {
    copied.push(document.querySelector('textarea')?.value ?? '');
    return true;
  };
  expect(await copyToClipboard(Promise.resolve('a link'))).toBe(true);
  expect(await copyToClipboard(Promise.resolve(''))).toBe(false);
  expect(copied).toEqual(['a link']);
});
