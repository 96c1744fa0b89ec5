import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { organizations, type Brand } from '../src/app/core/deployment/organizations.ts';
import { answerApi, endpointAt } from './api/api.ts';
import { Refusal } from './api/call.ts';
import { chooseScenarios } from './api/scenarios.ts';
import { serveApp } from './app-files.ts';
import { answerWidgets, leadPath, takeEvents, takeLead } from './marketing.ts';
import { serveOutside } from './outside/serve.ts';
import { isPicture, servePicture } from './pictures/serve.ts';
import { answerPublicApi } from './public-api.ts';

export interface PlatformOptions {
  /** 0 takes any that is free. */
  port: number;
  brand: Brand;
  /** The page reloads by itself when a new build is there. */
  reloadAfterBuild?: boolean;
}

export interface Platform {
  address: string;
  close(): Promise<void>;
}

/**
 * A small stand-in for the platform's servers and the outside services, together with the built app, on one
 * port. Nothing leaves this machine, nobody else reaches it unless `HOST` names an address for them, and its state is
 * gone when it stops.
 */
export async function startPlatform(options: PlatformOptions): Promise<Platform> {
  const host = process.env['HOST'] ?? 'localhost';
  let address = '';
  const server = createServer((request, response) => {
    answer(request, response, address, options).catch((error: unknown) => {
      console.error(request.method, request.url, error);
      if (!response.headersSent) response.writeHead(error instanceof Refusal ? 413 : 500);
      response.end();
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') return reject(error);
      console.error(`Port ${options.port} is taken. Choose another one, such as 4300 (see the README).`);
      process.exit(1);
    });
    server.listen(options.port, host, resolve);
  });
  address = `http://${host}:${(server.address() as AddressInfo).port}`;
  return {
    address,
    close: () => new Promise((resolve) => server.close(() => resolve())),
  };
}

async function answer(
  request: IncomingMessage,
  response: ServerResponse,
  address: string,
  options: PlatformOptions,
) {
  // A request may say anything about where it goes to, and the app would call that address.
  const url = new URL(address + request.url);
  const isElsewhere = request.headers.host !== url.host;
  if (isElsewhere && url.pathname === '/') return response.writeHead(302, { location: url.href }).end();
  if (url.pathname === '/local-platform/scenario') return chooseScenarios(url, request, response);
  if (url.pathname === leadPath) return takeLead(request, response);
  const endpoint = endpointAt(url.pathname);
  if (endpoint) return answerApi(endpoint, url.origin, request, response);
  if (url.pathname.startsWith('/api/public/')) return answerPublicApi(url, request, response);
  if (url.pathname === '/marketing/events') return takeEvents(request, response);
  if (url.pathname.startsWith('/marketing/')) return answerWidgets(url, request, response, options.brand);
  if (url.pathname.startsWith('/outside/')) return serveOutside(url, request, response);
  if (isPicture(url)) return servePicture(url, request, response);
  await serveApp(url, request, response, { ...options, organizationId: organizations[options.brand] });
}
