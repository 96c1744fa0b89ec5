/*
 * Overlaps two loads, the older one good and the newer one refused, in both orders of arrival. The
 * answer counts each time, as nothing newer has been shown.
 */
import type { ApiError } from '../records/common';
import { Loaded } from './loaded';

it('shows the good one of two answers, whichever comes first', async () => {
  const offline: ApiError = { error_description: 'offline' };
  for (const isGoodFirst of [true, false]) {
    let answer!: (value: string) => void;
    const requests = [new Promise<string>((resolve) => (answer = resolve)), Promise.reject(offline)];
    const list = new Loaded(() => requests.shift()!);
    const [good, bad] = [list.load(), list.load()];
    if (!isGoodFirst) await bad;
    answer('dishes');
    await Promise.all([good, bad]);
    expect(list.value()).toBe('dishes');
  }
});
