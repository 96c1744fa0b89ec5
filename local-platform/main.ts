// Serves the built app with the local platform: node local-platform/main.ts [--port 4200] [--brand fennick]
import { parseArgs } from 'node:util';
import { chosenBrand } from '../tools/deployment.ts';
import { startPlatform } from './server.ts';

const { values } = parseArgs({
  options: { port: { type: 'string', default: '4200' }, brand: { type: 'string' } },
});
const brand = values.brand ? chosenBrand({ BRAND: values.brand }) : chosenBrand();
const { address } = await startPlatform({ port: Number(values.port), brand });
console.log(address);
