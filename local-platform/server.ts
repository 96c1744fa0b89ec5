import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { organizations, type Brand } from '../src/app/core/deployment/organizations.ts';
import { answerApi, endpointAt } from './api/api.ts';
import { chooseScenarios } from './api/scenarios.ts';
import { serveApp } from './app-files.ts';
import { takeEvents } from './marketing.ts';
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
 * port. Nothing leaves this machine, and its state is gone when it stops.
 */
export async function startPlatform(options: PlatformOptions): Promise<Platform> {
  const server = createServer((request, response) => {
    answer(request, response, options).catch((error: unknown) => {
      console.error(request.method, request.url, error);
      if (!response.headersSent) response.writeHead(500);
      response.end();
    });
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') return reject(error);
      console.error(`Port ${options.port} is taken. Choose another one, such as 4300 (see the README).`);
      process.exit(1);
    });
    server.listen(options.port, resolve);
  });
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: () => new Promise((resolve) => server.close(() => resolve())),
  };
}

async function answer(request: IncomingMessage, response: ServerResponse, options: PlatformOptions) {
  const origin = `http://${request.headers.host}`;
  const url = new URL(request.url ?? '/', origin);
  if (url.pathname === '/local-platform/scenario') return chooseScenarios(url, request, response);
  const endpoint = endpointAt(url.pathname);
  if (endpoint) return answerApi(endpoint, request, response);
  if (url.pathname.startsWith('/api/public/')) return answerPublicApi(url, request, response);
  if (url.pathname === '/marketing/events') return takeEvents(request, response);
  if (url.pathname.startsWith('/outside/')) return serveOutside(url, request, response);
  if (isPicture(url)) return servePicture(url, request, response);
  await serveApp(url, request, response, { ...options, organizationId: organizations[options.brand] });
}
