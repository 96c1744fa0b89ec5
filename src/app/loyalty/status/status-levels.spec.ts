/*
 * Checks what StatusLevels renders for a buyer at the top level: the missing amounts, a picture of
 * the brand's own, and the brand's CSS. A small host component passes the inputs through the
 * default selector, and open() builds it with stubbed services and returns its element for the
 * tests to search.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OrgService } from '../../core/brands/org-service';
import type { BrandName } from '../../core/deployment/organizations';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import type { StatusDataInfo } from '../../core/records/buyer';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { StatusLevels } from './status-levels';

@Component({
  imports: [StatusLevels],
  template: `<tmq-default-profile-status-modal [data]="top" [statusDataInfo]="info" group="10% Золотой" />`,
})
class Sheet {
  readonly top = { transition_up: [], max_level_achieved: true };
  info: StatusDataInfo = {};
}

describe('StatusLevels', () => {
  // The stub answers with the last part of a key, so an expected 'maxStatusText' is the end of a
  // key and not a text that buyers see.
  function open(info: StatusDataInfo = {}, brand?: BrandName): HTMLElement {
    TestBed.configureTestingModule({
      providers: [
        { provide: NavService, useValue: {} },
        { provide: OrgService, useValue: { brand } },
        { provide: OrvikIntegrationService, useValue: { getEvents: () => ({ visit: vi.fn() }) } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key.split('.').pop() } },
      ],
    });
    const sheet = TestBed.createComponent(Sheet);
    // Has to be set before the first detectChanges, which hands the value on to the component
    // under test.
    sheet.componentInstance.info = info;
    sheet.detectChanges();
    return sheet.nativeElement;
  }

  it('says what is missing for the next level; some brands only that there is none', () => {
    const leftover = (brand?: BrandName) => {
      // The helper runs twice in one test, and TestBed refuses a new configuration once a
      // component has been created.
      TestBed.resetTestingModule();
      const texts = open({}, brand).querySelectorAll('.leftover b');
      return Array.from(texts, ({ textContent }) => textContent);
    };
    expect(leftover()).toEqual([' - ', 'maxStatusText']);
    expect(leftover('galvoria')).toEqual(['Максимальный статус']);
  });

  // Both the onclick and the script contain 'broken', so one search of the markup shows whether
  // either got through.
  const picture = {
    header_text: '<b onclick="broken()">Больше</b>',
    chain_image_url: 'https://store/levels.png',
    additional_info_text: '<script>broken()</script>Узнайте как',
  };

  it('shows the brand’s own picture, when all of it is there', () => {
    const element = open(picture);
    expect(element.querySelector('.leftover')).toBeNull();
    expect(element.querySelector('img')?.src).toBe(picture.chain_image_url);
    expect(element.innerHTML).not.toContain('broken');
    TestBed.resetTestingModule();
    // An empty image address is enough to bring the usual leftover texts back.
    expect(open({ ...picture, chain_image_url: '' }).querySelector('.leftover')).not.toBeNull();
  });

  it('keeps the brand’s CSS to itself', () => {
    const css = { header_custom_css: '.a,.b{top:0}', additional_info_custom_css: '@media print{.c{top:0}}' };
    const tag = 'tmq-default-profile-status-modal';
    expect(open(css).querySelector('style')?.textContent).toBe(
      `${tag} .a,${tag} .b{top:0}@media print{${tag} .c{top:0}}`,
    );
  });
});
