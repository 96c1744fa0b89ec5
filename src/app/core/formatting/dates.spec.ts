import { readDate, showDate } from './dates';
import { GroupByHelper } from './group-by-helper';

describe('readDate', () => {
  it.each([
    ['2024-01-31', new Date(2024, 0, 31)],
    ['20240131', new Date(2024, 0, 31)],
    ['2024-01-31 10:30', new Date(2024, 0, 31, 10, 30)],
    [' 2024-01-31T10:30:15.1234 ', new Date(2024, 0, 31, 10, 30, 15, 123)],
    ['2024-01-31T10:30:59.9996', new Date(2024, 0, 31, 10, 31)],
    ['2024-01-31T10Z', new Date('2024-01-31T10:00:00Z')],
    ['2024-01-31T10:30:15.5+03:00', new Date('2024-01-31T07:30:15.500Z')],
    ['2024-01-31T1030-0330', new Date('2024-01-31T14:00:00Z')],
    ['2024-01-01T01:00+03:00', new Date('2023-12-31T22:00:00Z')],
  ])('reads %s', (text, date) => {
    expect(readDate(text)).toEqual(date);
  });
});

it('shows nothing for a date that can not be read', () => {
  expect([null, undefined, '', 'soon', '0000-00-00x'].map((value) => showDate(value, 'dd.MM.yyyy'))).toEqual(
    Array(5).fill(''),
  );
});

describe('GroupByHelper', () => {
  it('puts messages of the same local day together', () => {
    const messages = ['2024-01-31 23:59', '2024-02-01 00:00', '2024-01-31'].map((date) => ({ date }));
    const groups = new GroupByHelper().transform(messages, 'date', true);
    expect(groups).toEqual([
      { key: '2024-01-31 23:59', data: [messages[0], messages[2]] },
      { key: '2024-02-01 00:00', data: [messages[1]] },
    ]);
  });

  it('puts items with the same value together', () => {
    const items = [{ type: 1 }, { type: 2 }, { type: 1 }];
    expect(new GroupByHelper().transform(items, 'type').map(({ data }) => data.length)).toEqual([2, 1]);
  });
});
