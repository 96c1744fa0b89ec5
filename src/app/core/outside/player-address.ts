import { isForFrame } from './addresses';

/**
 * The address of the player in a video's embed code. Only this is taken of the code: the app shows it in a frame of its
 * own, so that the code can neither run in the app nor choose what the player may do.
 */
export function playerAddress(embedCode: string | undefined): string | undefined {
  if (!embedCode) return undefined;
  const code = new DOMParser().parseFromString(embedCode, 'text/html');
  const player = code.querySelector('iframe[src], video[src], source[src], embed[src]');
  // Many codes leave the protocol to the page, and that of a phone's web view is no web protocol.
  const address = player?.getAttribute('src')?.replace(/^\/\//, 'https://') ?? '';
  // A frame with a page of the app's own origin could reach out of its frame.
  return isForFrame(address) && new URL(address).origin !== location.origin ? address : undefined;
}
