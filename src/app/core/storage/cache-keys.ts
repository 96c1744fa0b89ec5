import { endpoints, type Endpoint } from '../api/endpoints';

/** The key of a cached reply, without the organisation's prefix. Without a body the request counts as `{}`. */
export function cacheKey(endpoint: Endpoint, request: unknown = {}): string {
  return `${endpoint}_${typeof request === 'string' ? request : JSON.stringify(request)}`;
}

/**
 * The endpoint whose reply is cached under a key of the device store; nothing for every other key. Older versions kept
 * some replies once more, under the bare name of the endpoint.
 */
export function cachedEndpointOf(key: string, prefix: string): Endpoint | undefined {
  if (!key.startsWith(prefix)) return undefined;
  const [endpoint = ''] = key.slice(prefix.length).split('_', 1);
  return Object.hasOwn(endpoints, endpoint) ? (endpoint as Endpoint) : undefined;
}
