// The same app with live reload: the build watches the sources, the page reloads after each build.
import { startPlatform } from '../local-platform/server.ts';
import { buildWidgetEngine } from '../widget-engine/build.ts';
import { chosenBrand } from './deployment.ts';
import { run } from './run.ts';

const platform = await startPlatform({
  port: Number(process.env['PORT'] ?? 4200),
  brand: chosenBrand(),
  reloadAfterBuild: true,
});
await buildWidgetEngine();
console.log(`The app: ${platform.address} (after the first build)`);
process.exit(await run(['ng', 'build', '--watch', '--configuration', 'development']));
