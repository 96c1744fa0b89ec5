/*
 * Runs the base class through a small component whose only CSS source is an input, and reads the
 * resulting style element from the DOM. The helper renders once before it looks anything up; tests
 * then push new CSS through the function it returns.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InlineCssComponentBase } from './inline-css-component-base';

@Component({ selector: 'app-block', template: '@if (true) {<p>Text</p>}' })
class Block extends InlineCssComponentBase {
  readonly customCss = input.required<string | null>();

  protected inlineCss() {
    return this.customCss();
  }
}

function createBlock(css: string | null) {
  const block = TestBed.createComponent(Block);
  const show = (changed: string | null) => {
    block.componentRef.setInput('customCss', changed);
    // Change detection runs the effect that fills the style element. Without it the old CSS would
    // still stand there.
    block.detectChanges();
  };
  // Has to come before the lookup below: the style element is attached only when the effect first
  // runs.
  show(css);
  const host: HTMLElement = block.nativeElement;
  return { show, host, style: host.querySelector('style')!, className: block.componentInstance.className };
}

describe('InlineCssComponentBase', () => {
  it('styles its own element and follows the CSS', () => {
    const { show, host, style, className } = createBlock(
      '<style>.element p, .elements, h2 { top: 0 }</style>',
    );
    expect(host.lastElementChild).toBe(style);
    expect(host.classList).toContain(className);
    // The replacement is plain text, so ".elements" turns into the class name plus "s" and,
    // holding the scope's name, gets no prefix. "h2" lacks that name and is put under the element.
    expect(style.textContent).toBe(`.${className} p, .${className}s, .${className} h2 { top: 0 }`);

    show('.element { left: 0 }');
    expect(style.textContent).toBe(`.${className} { left: 0 }`);
    show(null);
    expect(style.textContent).toBe('');
  });

  it('takes the CSS as text, never as markup', () => {
    const { host } = createBlock('a{}</STYLE><img src=x onerror=alert(1)>');
    expect(host.querySelector('img')).toBeNull();
  });

  it('gives each component a class of its own', () => {
    expect(createBlock('').className).not.toBe(createBlock('').className);
  });
});
