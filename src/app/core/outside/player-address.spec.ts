import { playerAddress } from './player-address';

describe('playerAddress', () => {
  it.each([
    [
      '<iframe width="560" src="https://video.example/embed/7?a=1&amp;b=2"></iframe>',
      'https://video.example/embed/7?a=1&b=2',
    ],
    ['<p><IFRAME SRC=//video.example/7></IFRAME></p>', 'https://video.example/7'],
    ['<video width="320"><source src="https://video.example/7.mp4"></video>', 'https://video.example/7.mp4'],
    ['<iframe src="javascript:alert(1)"></iframe>', undefined],
    ['<iframe srcdoc="<script>alert(1)</script>"></iframe>', undefined],
    ['<iframe src="http://video.example/7"></iframe>', undefined],
    ['<img src="https://video.example/7">', undefined],
    [`<iframe src="${location.origin}/#/main"></iframe>`, undefined],
    ['', undefined],
  ])('of %s is %s', (embedCode, address) => {
    expect(playerAddress(embedCode)).toBe(address);
  });
});
