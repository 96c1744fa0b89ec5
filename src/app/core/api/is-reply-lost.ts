import type { ApiError } from '../records/common';

/** Whoever says no has got the request. Without any answer it may have arrived. */
export function isReplyLost(error: unknown): boolean {
  return (error as ApiError).success === undefined;
}
