/*
 * Checks that links in platform HTML and in plain text open outside the app. Page puts both pipes
 * into `[innerHTML]`; `show` fills it and hands back the first link, and `tap` clicks it and
 * reports whether the default was left alone. OutsideLinks runs for real on the document, while
 * NavService is a mock, so an opened address shows up as a call of `externalUrl`.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '../../core/navigation/nav-service';
import { OutsideLinks } from '../../core/navigation/outside-links';
import { LinkyHtmlExtPipe } from './linky-html-ext-pipe';
import { LinkyTextExtPipe } from './linky-text-ext-pipe';

@Component({
  imports: [LinkyHtmlExtPipe, LinkyTextExtPipe],
  template: `
    <div [innerHTML]="html() | linkyHtmlExt"></div>
    <p [innerHTML]="text() | linkyTextExt"></p>
  `,
})
class Page {
  readonly html = signal('');
  readonly text = signal('');
}

describe('links in texts', () => {
  const externalUrl = vi.fn();
  let page: Page;
  let element: HTMLElement;

  beforeEach(() => {
    // The mock is shared by all tests here, so calls left from one would spoil the counts of the
    // next.
    externalUrl.mockReset();
    TestBed.configureTestingModule({
      providers: [{ provide: NavService, useValue: { externalUrl } }],
    });
    // Creating the service is enough, since its constructor starts listening to clicks on the
    // document. The providers have to be configured before this, because the first inject fixes
    // them.
    TestBed.inject(OutsideLinks);
    const fixture = TestBed.createComponent(Page);
    page = fixture.componentInstance;
    element = fixture.nativeElement;
    document.body.append(element);
  });

  // Both signals are set each time, so a field left out empties its element and `querySelector`
  // can't find a link from an earlier call. Where the content gives no link the result is null in
  // spite of the `!`; the last test relies on that.
  function show(content: { html?: string; text?: string }) {
    page.html.set(content.html ?? '');
    page.text.set(content.text ?? '');
    TestBed.tick();
    return element.querySelector('a')!;
  }

  /** Whether the web view would follow the link itself. */
  function tap(target: Element) {
    // `dispatchEvent` returns false once a listener has prevented the default. That only works
    // with `cancelable`; without it the result would be true whatever the listeners do.
    return target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  }

  it('open outside the app, and the page still hears of the tap', () => {
    const link = show({ html: '<A  class="b" href="https://cafe.ru/menu"><b>Меню</b></A>' });
    const hearTap = vi.fn();
    element.addEventListener('click', hearTap);
    // The tap lands on the `<b>` inside the link, as a finger's would, so the link has to be
    // looked up from the target.
    expect(tap(link.firstElementChild!)).toBe(false);
    expect(externalUrl).toHaveBeenCalledExactlyOnceWith('https://cafe.ru/menu');
    expect(hearTap).toHaveBeenCalledOnce();
  });

  it('lead nowhere without an address, or where the page does something else', () => {
    expect(tap(show({ html: '<a>' }))).toBe(false);
    const link = show({ html: '<a class="route" href="https://cafe.ru/way"><b>Дорога</b></a>' });
    const links = TestBed.inject(OutsideLinks);
    element.addEventListener('click', (event) => links.take(event), { once: true });
    expect(tap(link.firstElementChild!)).toBe(false);
    expect(externalUrl).not.toHaveBeenCalled();
  });

  it('run no code of the platform’s HTML', () => {
    const link = show({ html: '<a href="javascript:alert(1)" onclick="alert(2)">Приз</a><abbr>КБЖУ</abbr>' });
    expect(link.outerHTML).toBe('<a class="outside-link">Приз</a>');
  });

  it.each([
    ['Меню: WWW.cafe.ru/a?x=1).', 'http://WWW.cafe.ru/a?x=1', 'WWW.cafe.ru/a?x=1', 'Меню: ', ').'],
    ['(https://cafe.ru/a_(b)c), ', 'https://cafe.ru/a_(b)c', 'https://cafe.ru/a_(b)c', '(', '), '],
    ['mailto:anna@cafe.ru; ', 'mailto:anna@cafe.ru', 'anna@cafe.ru', '', '; '],
    ['пишите на anna+1@cafe.ru', 'mailto:anna+1@cafe.ru', 'anna+1@cafe.ru', 'пишите на ', ''],
    [
      '<b>!</b> https://a.ru/"onclick="x',
      'https://a.ru/"onclick="x',
      'https://a.ru/"onclick="x',
      '<b>!</b> ',
      '',
    ],
  ])('are found in "%s"', (text, href, shown, before, after) => {
    const link = show({ text });
    expect(link.getAttribute('href')).toBe(href);
    // In the last row the address contains a quote: unescaped, it would end the href and turn
    // `onclick` into an attribute of its own.
    expect(link.getAttributeNames()).toHaveLength(2);
    expect([
      link.previousSibling?.textContent ?? '',
      link.textContent,
      link.nextSibling?.textContent ?? '',
    ]).toEqual([before, shown, after]);
  });

  it('are not found in half an address, and line breaks are kept', () => {
    expect(show({ text: 'www. и http://\r\nи & @' })).toBeNull();
    expect(element.querySelector('p')!.innerHTML).toBe('www. и http://<br>и &amp; @');
  });
});
