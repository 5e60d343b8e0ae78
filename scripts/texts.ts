// npm run texts: joins the texts of all areas into three files for each language.
import { existsSync, globSync, mkdirSync, readFileSync, watch, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

type Texts = Record<string, string>;

const root = fileURLToPath(new URL('..', import.meta.url));
const areas = join(root, 'src/app');
const target = join(root, 'src/assets/languages');
/** Areas whose texts come early; those of all others load with the first other page. */
const earlyAreas = {
  start: /^(core|shell|ui)[/\\](?!forms|grid|records|error)/,
  first: /^(ui[/\\](forms|grid)|vehicle[/\\]record|appraisal[/\\]list|dashboards)[/\\]/,
};

/**
 * As a set it keeps equal messages once: a key that stands three times in a file is still named in
 * one line.
 */
class Problems extends Set<string> {
  inFile(path: string, message: string): void {
    this.add(`${relative(root, path)}: ${message}`);
  }
}

/**
 * A missing file counts as empty, which makes en_ca.json optional. A file that can't be parsed is
 * reported and then also counts as empty, so the run goes on and finds further problems.
 */
function readTexts(path: string, problems: Problems): Texts {
  if (!existsSync(path)) return {};
  const source = readFileSync(path, 'utf8');
  try {
    const texts = JSON.parse(source) as Texts;
    // The parser takes the last of two equal keys without a word.
    const keys = [...source.matchAll(/^\s*("(?:[^"\\]|\\.)*")\s*:/gm)].map(([, key = '']) => key);
    // Keeps every occurrence after the first. The keys still carry their quotes, which the message
    // uses as they are.
    const twice = keys.filter((key, index) => keys.indexOf(key) !== index);
    for (const key of twice) problems.inFile(path, `${key} stands there twice`);
    return texts;
  } catch (error) {
    problems.inFile(path, (error as Error).message);
    return {};
  }
}

/**
 * The English files lead: a folder is visited for its en.json, and each key there goes into all
 * languages.
 */
function joinTexts(problems: Problems) {
  const owners = new Map<string, string>();
  const en: Texts = {};
  const fr: Texts = {};
  const enCa: Texts = {};

  // Sorted, so that the same file owns a doubled key in every run.
  for (const path of globSync('**/texts/en.json', { cwd: areas }).sort()) {
    const file = join(areas, path);
    const folder = dirname(file);
    const english = readTexts(file, problems);
    const french = readTexts(join(folder, 'fr.json'), problems);
    const canadian = readTexts(join(folder, 'en_ca.json'), problems);

    for (const [key, text] of Object.entries(english)) {
      const owner = owners.get(key);
      if (owner) problems.inFile(file, `"${key}" already stands in ${relative(root, owner)}`);
      if (!(key in french)) problems.inFile(join(folder, 'fr.json'), `"${key}" is missing`);
      // A later file takes over a doubled key, both its text and the part it belongs to.
      owners.set(key, file);
      en[key] = text;
      // Missing French is reported and filled with English; missing Canadian English is filled
      // without a message.
      fr[key] = french[key] ?? text;
      enCa[key] = canadian[key] ?? text;
    }
    // The other way round: a translation whose key English lacks is reported against the English
    // file and not written.
    for (const key of [...Object.keys(french), ...Object.keys(canadian)]) {
      if (!(key in english)) problems.inFile(file, `"${key}" is missing`);
    }
  }
  const sp = Object.fromEntries(Object.entries(en).map(([key, text]) => [key, `sp${text}`]));
  return {
    languages: { en, fr, en_ca: enCa, sp },
    partOf: (key: string) => partOf(owners.get(key)),
  };
}

/**
 * "ui/grid/texts/en.json" is kept out of start by the lookahead and lands in first;
 * "chat/texts/en.json" matches neither and goes to rest.
 */
function partOf(file = ''): string {
  const area = relative(areas, file);
  if (earlyAreas.start.test(area)) return 'start';
  return earlyAreas.first.test(area) ? 'first' : 'rest';
}

function write(name: string, texts: Texts): void {
  const path = join(target, `${name}.json`);
  // A fixed key order makes equal texts give equal content, which the comparison below relies on.
  const sorted = Object.fromEntries(Object.entries(texts).sort(([a], [b]) => (a < b ? -1 : 1)));
  const content = JSON.stringify(sorted);
  // An untouched file doesn't make the development server reload.
  if (existsSync(path) && readFileSync(path, 'utf8') === content) return;
  writeFileSync(path, content);
}

/**
 * Writes the files even when there are problems, and tells by its result whether there were none.
 */
function run(): boolean {
  const problems = new Problems();
  const { languages, partOf } = joinTexts(problems);
  mkdirSync(target, { recursive: true });
  for (const [language, texts] of Object.entries(languages)) {
    for (const part of ['start', 'first', 'rest']) {
      const isInPart = ([key]: [string, string]) => partOf(key) === part;
      write(`${language}.${part}`, Object.fromEntries(Object.entries(texts).filter(isInPart)));
    }
  }
  for (const problem of problems) console.error(problem);
  return problems.size === 0;
}

const isFine = run();
// While watching, problems are printed but don't end the process; a single run reports them by its
// exit code.
if (process.argv.includes('--watch')) {
  let timer: NodeJS.Timeout | undefined;
  // The output lies outside the watched folder, so writing it doesn't start another run.
  watch(areas, { recursive: true }, (_event, name) => {
    if (!name || !/texts[/\\]\w+\.json$/.test(name)) return;
    clearTimeout(timer);
    // Several changes in quick succession become one run, 50 ms after the last.
    timer = setTimeout(run, 50);
  });
} else if (!isFine) {
  process.exitCode = 1;
}
