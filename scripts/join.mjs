// Joins the many small scripts of a build, so that the pages that people open most come in few files.
import { readFile, readdir, rm, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';

/**
 * In the order in which people reach them. Each file holds the scripts named here and all that they
 * import, but for what a file above it holds. Other pages keep scripts of their own, and share one
 * for small parts.
 */
const files = {
  login: ['auth.routes', 'login.component'],
  firebase: ['firebase-client'],
  'signed-in': ['signed-in', 'side-navigation.component', 'dialog-kit', 'tooltip'],
  dashboard: [
    'dashboards.routes',
    'dashboard-view.component',
    'sidebar-secondary-nav-dashboard.component',
  ],
  list: ['appraisal-list.routes'],
  chat: [
    'user-notifications.service',
    'chat.service',
    'chat-frame.service',
    'local-push-client',
    'socket-client',
  ],
  appraisal: [
    'appraisal-page.routes',
    'additional-images-state.service',
    'marketplace.service',
    'market-check.service',
    'normalize-vehicle',
  ],
  // What the page of an appraisal draws last: tools, widgets and actions.
  'appraisal-column': [
    'dynamic-actions-navigation.component',
    'appraisal-actions-tab-link.component',
    'adjustments-content.component',
    'tools-menu.component',
    'widget-area.component',
    'instant-offer.store',
    'ineligible-offer.service',
    'automation-sale.service',
    'inventory-push.service',
    'ma-manual-bid-state.service',
    'click-outside.directive',
  ],
};

const folder = process.argv[2];
const built = await readdir(folder);
/** `chat.service` for `chat.service-4KQ2WZ7A.js`. */
const nameOf = (path) => basename(path, '.js').replace(/-[A-Z0-9]{8}$/, '');
const known = new Set(built.map(nameOf));
const unknown = Object.values(files)
  .flat()
  .filter((name) => !known.has(name));
if (unknown.length) throw new Error(`The build has no script ${unknown.join(', ')}.`);

const main = built.find((name) => nameOf(name) === 'main');
const bundle = await rolldown({
  input: { main: join(folder, main) },
  preserveEntrySignatures: 'allow-extension',
});
const { output } = await bundle.generate({
  minify: { mangle: true, compress: false },
  comments: false,
  entryFileNames: '[name]-[hash].js',
  chunkFileNames: ({ name }) => `${nameOf(name)}-[hash].js`,
  codeSplitting: {
    groups: [
      { name: 'main', tags: ['$initial'], priority: 100 },
      ...Object.entries(files).map(([name, scripts], index) => ({
        name,
        priority: 99 - index,
        test: (id) => scripts.includes(nameOf(id)),
      })),
      // Small parts that at least four other pages share.
      { name: 'parts', priority: 1, minShareCount: 4, maxModuleSize: 6000, test: /chunk-/ },
    ],
  },
});
await bundle.close();

const joined = output.flatMap((file) => file.moduleIds).map((id) => basename(id));
await Promise.all(
  built.filter((name) => joined.includes(name)).map((name) => rm(join(folder, name))),
);
await Promise.all(output.map((file) => writeFile(join(folder, file.fileName), file.code)));

// The login page loads beside the main script, instead of after it.
const entry = output.find((file) => file.isEntry).fileName;
const login = output.find((file) => file.name === 'login');
const preloads = [login.fileName, ...login.imports]
  .filter((name) => name !== entry)
  .map((name) => `<link rel="modulepreload" href="${name}">`);
const page = join(folder, 'index.html');
const html = (await readFile(page, 'utf8')).replace(/<link rel="modulepreload"[^>]*>/g, '');
await writeFile(page, html.replace(main, entry).replace('</head>', `${preloads.join('')}</head>`));
