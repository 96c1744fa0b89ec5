/** Imports point one way: core ← order ← ui ← features ← shell. */
const features =
  'auth|places|catalog|table-service|loyalty|checkout|content|profile|main-page|brand-cards|brand-profiles';

const layer = (name, from, to) => ({
  name,
  severity: 'error',
  from: { path: `^src/app/(${from})/` },
  to: { path: `^src/app/(${to})/`, dependencyTypesNot: ['type-only'] },
});

module.exports = {
  forbidden: [
    {
      name: 'no-cycles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    layer('core-stands-alone', 'core', `order|ui|shell|${features}`),
    layer('order-knows-no-screens', 'order', `ui|shell|${features}`),
    layer('ui-knows-no-screens', 'ui', `shell|${features}`),
    layer('features-do-not-know-the-shell', features, 'shell'),
    {
      name: 'features-meet-in-core-and-order',
      comment:
        'The pairs that may import each other stand here, in one direction each: main-page shows brand cards.',
      severity: 'error',
      from: { path: `^src/app/(${features})/`, pathNot: '^src/app/main-page/' },
      to: { path: `^src/app/(${features})/`, pathNot: '^src/app/$1/', dependencyTypesNot: ['type-only'] },
    },
    {
      name: 'the-app-does-not-need-its-tools',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^(tools|local-platform|e2e)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.js', '.json'] },
  },
};
