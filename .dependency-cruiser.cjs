/* Which folder may import which. Types and import() are free: they are the ways out of a circle. */
const areas = '^src/app/(?!(shell|session|appraisal|ui|forms|grid)/)[^/]+/';
const outOfCircle = ['type-only', 'dynamic-import'];

module.exports = {
  forbidden: [
    {
      name: 'no-circle',
      severity: 'error',
      from: { path: '^src/' },
      to: { circular: true, viaOnly: { dependencyTypesNot: outOfCircle } },
    },
    {
      name: 'foundations-know-no-area',
      severity: 'error',
      from: { path: '^src/app/(shell|session|appraisal|ui|forms|grid)/' },
      to: { path: areas, dependencyTypesNot: outOfCircle },
    },
    {
      name: 'ground-floor-stands-alone',
      comment: 'Bases, codes and functions import nothing from above them.',
      severity: 'error',
      from: { path: '^src/app/shell/(base|common|utils)/', pathNot: '[.]spec[.]ts$' },
      to: {
        path: '^src/app/',
        pathNot: '^src/app/(shell/(base|common|utils|state|platform|translation)|session/model)/',
        dependencyTypesNot: outOfCircle,
      },
    },
    {
      name: 'session-draws-nothing',
      comment: 'Only the pages of the session use controls.',
      severity: 'error',
      from: { path: '^src/app/session/', pathNot: '^src/app/session/pages/|[.]spec[.]ts$' },
      to: {
        path: '^src/app/(ui|forms|grid|appraisal|shell/(frame|sidebar|app|navigation|guards))/',
        pathNot: '^src/app/shell/navigation/(active-route|session-navigation)[.]ts$',
        dependencyTypesNot: outOfCircle,
      },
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
