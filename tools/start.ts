// Builds the app and serves it together with the local platform.
import { startPlatform } from '../local-platform/server.ts';
import { chosenBrand } from './deployment.ts';
import { run } from './run.ts';

// The platform first: when its port is taken, nobody has to wait for the build to hear of it.
const platform = await startPlatform({ port: Number(process.env['PORT'] ?? 4200), brand: chosenBrand() });
// In a process of its own: what a build needs of memory would be kept as long as the app is served.
if (await run(['node', 'tools/build-app.ts'])) process.exit(1);

console.log(`
  The app:             ${platform.address}   (made for a phone: open it at 390 × 844)
  Demo guest:          +7 (999) 123-45-67, any other number can register
  Confirmation code:   1234
  Other kinds of café: ${platform.address}/local-platform/scenario
`);
