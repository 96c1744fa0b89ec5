/*
 * Feeds the widget block two replies with the same hash and watches a fake widget service: each
 * reply has to cause a drawing, while closing has to wait until the component is destroyed.
 */
import { TestBed } from '@angular/core/testing';
import { WidgetService } from '../../core/marketing/widget-service';
import { MainPageBlockWidgetComponent } from './main-page-block-widget-component';

it('draws its widget anew with every reply of the platform, and takes none away before it leaves', () => {
  const widgets = { callEmbed: { next: vi.fn() }, close: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: WidgetService, useValue: widgets }] });
  const block = TestBed.createComponent(MainPageBlockWidgetComponent);
  block.componentRef.setInput('index', 3);
  for (const reply of [1, 2]) {
    // A new object with an equal hash: the effect that reads the block runs again, the one that
    // depends on the hash alone does not.
    block.componentRef.setInput('block', { type: 'widget', widget_hash: 'autumn' });
    block.detectChanges();
    expect(widgets.callEmbed.next).toHaveBeenCalledTimes(reply);
  }
  expect(widgets.callEmbed.next).toHaveBeenLastCalledWith(['autumn', 'main-page-block-widget3']);
  expect(widgets.close).not.toHaveBeenCalled();
  block.destroy();
  expect(widgets.close.mock.calls).toEqual([['autumn']]);
});
