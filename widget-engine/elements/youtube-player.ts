import type { VideoProps } from './video-address.ts';

interface Player {
  playVideo(): void;
}

interface YouTube {
  Player: new (
    frame: HTMLIFrameElement,
    options: { events: { onStateChange(event: { data: number; target: Player }): void } },
  ) => Player;
}

const page = window as { YT?: YouTube; onYouTubeIframeAPIReady?: () => void };

const ended = 0;
const paused = 2;

let loading: Promise<YouTube> | undefined;

/** The service calls one function of the page when its script is ready: whoever else waits for it is still called. */
const youtube = () =>
  (loading ??= new Promise((resolve) => {
    if (page.YT?.Player) return resolve(page.YT);
    const others = page.onYouTubeIframeAPIReady;
    page.onYouTubeIframeAPIReady = () => {
      others?.();
      if (page.YT) resolve(page.YT);
    };
    const script = document.createElement('script');
    script.src = 'https://www.youtube.com/iframe_api';
    document.head.append(script);
  }));

/** Lets a video start anew at its end, or go on where the guest would stop it. */
export async function keepPlaying(frame: HTMLIFrameElement, { repeat, playerDisabled }: VideoProps) {
  if (!repeat && !playerDisabled) return;
  const { Player } = await youtube();
  if (!frame.isConnected) return;
  new Player(frame, {
    events: {
      onStateChange({ data, target }) {
        if ((data === ended && repeat) || (data === paused && playerDisabled)) target.playVideo();
      },
    },
  });
}
