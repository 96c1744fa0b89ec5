import { PageData } from './page-data';

describe('PageData', () => {
  it('keeps what it shows when a reload fails, and can be reloaded again', async () => {
    let reply = () => Promise.resolve({ name: 'first' });
    const page = new PageData({ name: '' }, () => reply());
    await page.load();

    reply = () => Promise.reject(new Error('offline'));
    await expect(page.reload()).rejects.toThrow('offline');
    expect(page.content().name).toBe('first');

    reply = () => Promise.resolve({ name: 'third' });
    await page.reload();
    expect(page.content().name).toBe('third');
  });

  it('takes the first of two answers when the second one fails, and says that it has', async () => {
    const loads = [() => Promise.resolve({ name: 'first' }), () => Promise.reject(new Error('offline'))];
    const page = new PageData({ name: '' }, () => (loads.shift() ?? Promise.reject)());
    const second = [page.reload(), page.reload()][1];
    await expect(second).rejects.toThrow('offline');
    expect([page.content().name, page.hasFailed()]).toEqual(['first', true]);
    page.fill({ name: 'stored' });
    expect(page.hasFailed()).toBe(false);
  });

  it('asks once for all who want it refreshed in the same moment, and again later', async () => {
    const request = vi.fn(async () => ({ name: 'newer' }));
    const page = new PageData({ name: '' }, request);
    await Promise.all([page.refresh(), page.refresh()]);
    expect([page.content().name, request.mock.calls.length]).toEqual(['newer', 1]);
    await page.refresh();
    expect(request).toHaveBeenCalledTimes(2);
  });

  it('lets the newest of overlapping loads decide', async () => {
    const answers: ((content: { name: string }) => void)[] = [];
    const page = new PageData({ name: '' }, () => new Promise((resolve) => answers.push(resolve)));
    const loads = [page.load(), page.reload()];

    answers[1]({ name: 'newer' });
    answers[0]({ name: 'older' });
    await Promise.all(loads);

    expect(page.content().name).toBe('newer');
  });
});
