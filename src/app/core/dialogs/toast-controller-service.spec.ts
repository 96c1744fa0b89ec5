import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { Overlays } from '../sheets/overlays';
import { ToastControllerService } from './toast-controller-service';

it('shows names with signs of markup as they are', async () => {
  const create = vi.fn(async () => ({ present: async () => {}, onWillDismiss: async () => ({}) }));
  const notices = async () => ({ getTop: async () => undefined, create });
  TestBed.configureTestingModule({
    providers: [provideAppStores(), { provide: Overlays, useValue: { notices } }],
  });
  TestBed.inject(ToastControllerService).showNotice('Сет <Mix> добавлен в корзину');
  await vi.waitUntil(() => create.mock.calls.length);
  expect(create).toHaveBeenCalledWith(
    expect.objectContaining({ message: 'Сет &lt;Mix&gt; добавлен в корзину' }),
  );
});
