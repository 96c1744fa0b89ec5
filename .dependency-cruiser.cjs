/** Imports point one way: core ← order ← actions ← ui ← features ← shell. Every other folder is a feature. */
const feature = '^src/app/(?!(?:core|order|actions|ui|shell)/)([^/]+)/';

/** Features meet in core and order. Where one must import another, the direction stands here, and never turns round. */
const neighbours = {
  'brand-profiles': ['loyalty', 'profile'],
  catalog: ['table-service'],
  checkout: ['table-service'],
  'main-page': ['brand-cards', 'loyalty', 'places'],
  profile: ['loyalty'],
};

const layer = (name, from, ...to) => ({ name, severity: 'error', from: { path: from }, to: { path: to } });

const knowsOnlyItsNeighbours = ([name, others]) => ({
  name: `${name}-knows-only-its-neighbours`,
  severity: 'error',
  from: { path: `^src/app/${name}/` },
  to: { path: feature, pathNot: `^src/app/(${[name, ...others].join('|')})/` },
});

module.exports = {
  forbidden: [
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true } },
    layer('core-stands-alone', '^src/app/core/', '^src/app/(order|actions|ui|shell)/', feature),
    layer('order-knows-no-screens', '^src/app/order/', '^src/app/(actions|ui|shell)/', feature),
    layer('actions-know-no-screens', '^src/app/actions/', '^src/app/(ui|shell)/', feature),
    layer('ui-knows-no-screens', '^src/app/ui/', '^src/app/shell/', feature),
    layer('features-do-not-know-the-shell', feature, '^src/app/shell/'),
    {
      name: 'features-meet-in-core-and-order',
      severity: 'error',
      from: { path: feature, pathNot: `^src/app/(${Object.keys(neighbours).join('|')})/` },
      to: { path: feature, pathNot: '^src/app/$1/' },
    },
    ...Object.entries(neighbours).map(knowsOnlyItsNeighbours),
    {
      name: 'the-widget-engine-stands-alone',
      severity: 'error',
      from: { path: '^widget-engine/', pathNot: '^widget-engine/(build|vitest\\.config|styles/icons)\\.ts$' },
      // What comes from outside passes the same doors as in the app; they need no framework.
      to: { pathNot: ['^widget-engine/', '^src/app/core/outside/(addresses|clean-html)\\.ts$'] },
    },
    {
      name: 'the-app-does-not-need-its-tools',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^(tools|local-platform|e2e|widget-engine)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.js', '.json'] },
  },
};
