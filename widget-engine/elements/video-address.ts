export interface VideoProps {
  /** As the marketer has copied it. */
  link: string;
  autoplay?: boolean;
  /** The guest can neither stop the video nor move in it. */
  playerDisabled?: boolean;
  repeat?: boolean;
}

const hosts = (...places: string[]) =>
  places.flatMap((place) => [`https://www.${place}`, `https://${place}`, `www.${place}`, place]);

const services = [
  {
    names: ['youtube.com', 'youtu.be'],
    prefixes: hosts('youtube.com/watch?v=', 'youtube.com/embed/', 'youtu.be/'),
    player: 'https://www.youtube.com/embed/',
  },
  {
    names: ['vimeo.com'],
    prefixes: hosts('vimeo.com/', 'player.vimeo.com/video/'),
    player: 'https://player.vimeo.com/video/',
  },
];

const serviceOf = (link: string) => services.find(({ names }) => names.some((name) => link.includes(name)));

export const isYoutube = ({ link }: VideoProps) => serviceOf(link) === services[0];

/** The address of the player. Nothing for a video of another service. */
export function getVideoSrc({ link, autoplay, playerDisabled, repeat }: VideoProps): string | undefined {
  const service = serviceOf(link);
  const prefix = service?.prefixes.find((start) => link.startsWith(start) && start.length < link.length);
  if (!service || !prefix) return undefined;
  const [id = ''] = link.slice(prefix.length).split(/[#?&]/);
  const settings = { enablejsapi: 1, autoplay: +!!autoplay, controls: +!playerDisabled, loop: +!!repeat };
  const query = Object.entries(settings).map(([name, value]) => `${name}=${value}`);
  return `${service.player}${id}?${query.join('&')}`;
}
