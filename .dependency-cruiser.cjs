/*
 * The house, from the top floor down: an area imports only what stands below it. A new area is a
 * new line. Types and import() are free: they are the ways out of a circle.
 */
const floors = [
  'demo',

  'dashboards',

  'automation',
  'automation/rules',
  'automation/frame',

  'inventory/pricing',
  'inventory/list',
  'inventory',

  'appraisal/condition-report',
  'appraisal/page',
  'appraisal/widgets',
  'appraisal/new',
  'appraisal/list',
  'appraisal/reports',

  'trade/offers',
  'trade/marketplace',
  'trade/auctions',
  'trade/actions',
  'trade/automated-offers',

  'people/user-management',
  'people/account',
  'people/credentials',
  'people/users',
  'people/customers',
  'people/address-book',
  'people/chat',

  'shell',

  'vehicle/printing',
  'vehicle/market',
  'vehicle/inventory-item',
  'vehicle/panels',
  'vehicle/photos',
  'vehicle/guidebooks',
  'vehicle/condition',
  'vehicle/rows',
  'vehicle/history',
  'vehicle/scanner',
  'vehicle/tags',
  'vehicle/frame',
  'vehicle/record',

  'ui/records',
  'ui/grid',
  'ui/forms',
  'ui',

  'core/embedding',
  'core/navigation',
  'core/session',
  'core/translation',
  'core/platform',
  'core/state',
  'core/base',
  'core',
];
const outOfCircle = ['type-only', 'dynamic-import'];

/** The files of an area, without those of areas that have a folder in it. */
const filesOf = (area) => {
  const inner = floors.filter((other) => other.startsWith(`${area}/`));
  const names = inner.map((other) => other.slice(area.length + 1)).join('|');
  return `^src/app/${area}/${names && `(?!(${names})/)`}`;
};

const onlyDownwards = floors.slice(1).map((area, index) => ({
  name: `below-${area.replace('/', '-')}`,
  severity: 'error',
  from: { path: filesOf(area), pathNot: '[.]spec[.]ts$|/testing/' },
  to: { path: floors.slice(0, index + 1).map(filesOf), dependencyTypesNot: outOfCircle },
}));

module.exports = {
  forbidden: [
    {
      name: 'no-circle',
      severity: 'error',
      from: { path: '^src/' },
      to: { circular: true, viaOnly: { dependencyTypesNot: outOfCircle } },
    },
    ...onlyDownwards,
    {
      name: 'every-area-has-its-floor',
      severity: 'error',
      from: { path: '^src/app/.+/', pathNot: floors.map(filesOf) },
      to: {},
    },
    {
      name: 'sandbox-stays-outside',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^(sandbox|e2e|scripts)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: 'specify',
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: {
      exportsFields: ['exports'],
      conditionNames: ['import', 'default'],
      extensions: ['.ts', '.js'],
    },
  },
};
