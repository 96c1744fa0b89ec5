import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { organizations, type Brand } from '../src/app/core/deployment/organizations.ts';
import { answerApi, endpointAt } from './api/api.ts';
import { chooseScenarios } from './api/scenarios.ts';
import { serveApp } from './app-files.ts';
import { servePicture } from './pictures/serve.ts';

export interface PlatformOptions {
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
    server.once('error', reject);
    server.listen(options.port, resolve);
  });
  return {
    address: `http://localhost:${options.port}`,
    close: () => new Promise((resolve) => server.close(() => resolve())),
  };
}

async function answer(request: IncomingMessage, response: ServerResponse, options: PlatformOptions) {
  const origin = `http://${request.headers.host}`;
  const url = new URL(request.url ?? '/', origin);
  if (url.pathname === '/local-platform/scenario') return chooseScenarios(url, response);
  const endpoint = endpointAt(url.pathname);
  if (endpoint) return answerApi(endpoint, request, response);
  if (servePicture(url, response)) return;
  await serveApp(url, response, { ...options, organizationId: organizations[options.brand] });
}
