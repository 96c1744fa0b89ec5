/*
 * Checks which player address getVideoSrc makes of the links people copy, and which links it turns
 * down.
 */
import { getVideoSrc } from './video-address.ts';

/**
 * The order matters, since whole addresses are compared: it is that of the settings object in
 * getVideoSrc.
 */
const settings = '?enablejsapi=1&autoplay=0&controls=1&loop=0';

describe('the player of a video', () => {
  it.each([
    ['https://www.youtube.com/watch?v=abc&t=10', 'https://www.youtube.com/embed/abc'],
    ['youtu.be/abc?si=1', 'https://www.youtube.com/embed/abc'],
    ['https://vimeo.com/123#t=5', 'https://player.vimeo.com/video/123'],
    ['https://player.vimeo.com/video/123', 'https://player.vimeo.com/video/123'],
  ])('of %s is %s', (link, player) => {
    expect(getVideoSrc({ link })).toBe(player + settings);
  });

  it('does as the marketer wants, and shows no other pages', () => {
    const wishes = { autoplay: true, playerDisabled: true, repeat: true };
    expect(getVideoSrc({ link: 'youtu.be/abc', ...wishes })).toMatch(/autoplay=1&controls=0&loop=1$/);
    // This one contains a known name but begins with none of the prefixes; the next matches no
    // service at all.
    expect(getVideoSrc({ link: 'https://evil.example/?youtube.com' })).toBeUndefined();
    expect(getVideoSrc({ link: 'https://cafe.example' })).toBeUndefined();
  });
});
