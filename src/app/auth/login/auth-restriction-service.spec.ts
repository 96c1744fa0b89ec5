/*
 * Checks how long a stored code request counts and in what form it is written. The clock stands
 * still and the storage is a stub, so the remaining seconds depend only on the age given to each
 * request.
 */
import { TestBed } from '@angular/core/testing';
import { CLOCK } from '../../core/platform/clock';
import { StorageService } from '../../core/storage/storage-service';
import { AuthRestrictionService } from './auth-restriction-service';

const now = 1_700_000_000_000;

/**
 * Here stored is the raw text that the storage returns, or null when nothing was kept.
 */
function service(stored: string | null) {
  const storage = { get: async () => ({ value: stored }), set: vi.fn(async () => {}) };
  TestBed.configureTestingModule({
    providers: [
      { provide: StorageService, useValue: storage },
      { provide: CLOCK, useValue: () => new Date(now) },
    ],
  });
  return { storage, restriction: TestBed.inject(AuthRestrictionService) };
}

/**
 * A request of the given age, with its time as text. A negative age lies in the future: -3600 is
 * an hour ahead.
 */
const request = (seconds: number) =>
  JSON.stringify({ phone: '79991234567', authTimeMs: String(now - seconds * 1000) });

describe('AuthRestrictionService', () => {
  // Elapsed time is rounded up: 20.1 s count as 21 and leave 39, and 5 ms already count as one
  // second. At exactly 60 s the answer is 0, still a number; at 61 s it is undefined.
  it.each([
    ['a moment ago', request(0.005), 59],
    ['20 s ago', request(20), 40],
    ['a little more than 20 s ago', request(20.1), 39],
    ['60 s ago', request(60), 0],
    ['61 s ago', request(61), undefined],
    ['before the clock was set back', request(-3600), undefined],
    ['without a time', '{"phone":"79991234567"}', undefined],
    ['unreadably', '{"phone', undefined],
    ['never', null, undefined],
  ])('returns to a code that was asked for %s', async (_, stored, secondsLeft) => {
    const { restriction } = service(stored);
    const current = await restriction.current();
    // An entry that is dropped stays undefined here instead of reaching secondsLeft.
    expect(current && restriction.secondsLeft(current.authTimeMs)).toBe(secondsLeft);
  });

  it('keeps the time of a request as text', () => {
    const { restriction, storage } = service(null);
    restriction.start('79991234567');
    const entry = { phone: '79991234567', authTimeMs: String(now) };
    expect(storage.set).toHaveBeenCalledExactlyOnceWith('authRestriction', entry);
  });
});
