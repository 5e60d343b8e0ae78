/*
 * Tests the text script from outside, as a child process in a temporary folder laid out like the
 * project. A helper writes the given text files, runs the script and hands back its exit code, its
 * error lines and a reader for the joined files. One test covers the fallbacks and the split into
 * parts, the other the messages for faulty texts.
 */
import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test, type TestContext } from 'node:test';

/** Runs the script in a small checkout with the given text files. */
function joinTexts(context: TestContext, files: Record<string, string>) {
  const root = mkdtempSync(join(tmpdir(), 'texts-'));
  context.after(() => rmSync(root, { recursive: true }));
  // The script finds the project from its own place, so the copy works on the temporary folder and
  // leaves the real texts alone.
  cpSync(new URL('texts.ts', import.meta.url), join(root, 'scripts/texts.ts'));
  for (const [path, content] of Object.entries(files)) {
    // The ".." takes off the file name, which leaves the folder to create.
    mkdirSync(join(root, 'src/app', path, '..'), { recursive: true });
    writeFileSync(join(root, 'src/app', path), content);
  }
  const { status, stderr } = spawnSync(process.execPath, [join(root, 'scripts/texts.ts')]);
  const read = (name: string) =>
    JSON.parse(readFileSync(join(root, `src/assets/languages/${name}.json`), 'utf8'));
  // Empty error output splits into one empty string; the filter turns that into no problems.
  return { status, problems: String(stderr).trim().split('\n').filter(Boolean), read };
}

test('joins the areas and fills what a language leaves out', (context) => {
  const { status, problems, read } = joinTexts(context, {
    'ui/grid/texts/en.json': '{ "list.color": "Color", "list.car": "Car" }',
    'ui/grid/texts/fr.json': '{ "list.color": "Couleur", "list.car": "Voiture" }',
    'ui/grid/texts/en_ca.json': '{ "list.color": "Colour" }',
    'chat/texts/en.json': '{ "chat": "Chat" }',
    'chat/texts/fr.json': '{ "chat": "Clavardage" }',
    'shell/sign-in/texts/en.json': '{ "login": "Log in" }',
    'shell/sign-in/texts/fr.json': '{ "login": "Connexion" }',
  });
  assert.deepEqual([status, problems], [0, []]);
  assert.deepEqual(read('fr.start'), { login: 'Connexion' });
  // Canadian English has its own "Colour" and takes "Car" from the English file.
  assert.deepEqual(read('en_ca.first'), { 'list.car': 'Car', 'list.color': 'Colour' });
  assert.deepEqual(read('sp.rest'), { chat: 'spChat' });
});

test('names each key that stands twice or has no French', (context) => {
  const { status, problems } = joinTexts(context, {
    'ui/grid/texts/en.json': '{\n  "save": "Save",\n  "save": "Keep",\n  "list": "List"\n}',
    'ui/grid/texts/fr.json': '{ "save": "Enregistrer" }',
    'chat/texts/en.json': '{ "save": "Save" }',
    'chat/texts/fr.json': '{ "save": "Enregistrer" }',
  });
  assert.equal(status, 1);
  // "save" is doubled inside the grid file and also owned by chat, which is read first, so the
  // grid file gets both messages. Sorting frees the test from the order of reporting.
  assert.deepEqual(problems.sort(), [
    'src/app/ui/grid/texts/en.json: "save" already stands in src/app/chat/texts/en.json',
    'src/app/ui/grid/texts/en.json: "save" stands there twice',
    'src/app/ui/grid/texts/fr.json: "list" is missing',
  ]);
});
