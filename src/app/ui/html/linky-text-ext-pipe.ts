import { inject, Pipe, PipeTransform } from '@angular/core';
import { SafeHtml } from '@angular/platform-browser';
import { escapeHtml } from '../../core/outside/clean-html';
import { TrustedHtml } from '../../core/outside/trusted-html';

/** A web or mail address in a text. The punctuation behind it belongs to the sentence. */
const address = /(?:(?:ftp|https?):\/\/|www\.|(?:mailto:)?[a-z0-9._%+-]+@)\S*[^\s.;,(){}<>"\u201d\u2019]/gi;

/**
 * Shows a plain text with its line breaks and with links for the addresses in it, which open outside the app:
 * `[innerHTML]="message.text | linkyTextExt"`.
 */
@Pipe({ name: 'linkyTextExt' })
export class LinkyTextExtPipe implements PipeTransform {
  private readonly trustedHtml = inject(TrustedHtml);

  transform<Value>(text: Value): Value | SafeHtml {
    return typeof text === 'string' && text ? this.trustedHtml.clean(htmlOf(text)) : text;
  }
}

function htmlOf(text: string): string {
  let html = '';
  let end = 0;
  for (const { 0: found, index } of text.matchAll(address)) {
    html += escapeHtml(text.slice(end, index)) + linkTo(found);
    end = index + found.length;
  }
  html += escapeHtml(text.slice(end));
  return html.replaceAll('\r', '').replaceAll('\n', '<br/>');
}

function linkTo(found: string): string {
  const shown = found.replace(/^mailto:/i, '');
  return `<a href="${escapeHtml(schemeFor(found) + found)}">${escapeHtml(shown)}</a>`;
}

function schemeFor(found: string): string {
  if (/^www\./i.test(found)) return 'http://';
  return /^(ftp|https?|mailto):/i.test(found) ? '' : 'mailto:';
}
