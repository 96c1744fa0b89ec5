/*
 * Checks which events share a request, on a clock that the test moves by hand. Each case compares
 * the names of the sent batches with the expected ones; events still kept at the end appear in
 * none.
 */
import { OrvikEventDispatcher } from './orvik-event-dispatcher';

/** Dispatches an event at each of the times and tells which ones left together. */
function requestsFor(events: [time: number, name: string][]) {
  const requests: string[][] = [];
  let time = 0;
  const dispatcher = new OrvikEventDispatcher(
    (sent) => requests.push(sent.map((event) => event.ecom_event_name)),
    () => new Date(time),
  );
  for (const [at, name] of events) {
    // The dispatcher reads the clock while it dispatches, so the time is set first.
    time = at;
    dispatcher.dispatch({ ecom_event_name: name });
  }
  return requests;
}

// In the last case the pop-up leaves before the clock is read: `c` counts 1400 - 300 = 1100 from
// `b` and releases both. Counted from the pop-up, the gap of 200 would keep them.
it.each<{ rule: string; events: [number, string][]; requests: string[][] }>([
  {
    rule: 'the first event leaves at once, a burst with the first one after a pause',
    events: [
      [0, 'a'],
      [300, 'b'],
      [1800, 'c'],
    ],
    requests: [['a'], ['b', 'c']],
  },
  {
    rule: 'a gap of exactly a second is no pause',
    events: [
      [0, 'a'],
      [1000, 'b'],
    ],
    requests: [['a']],
  },
  {
    rule: 'the gap counts from the last event, not from the last request',
    events: [
      [0, 'a'],
      [900, 'b'],
      [1800, 'c'],
      [2700, 'd'],
      [3701, 'e'],
    ],
    requests: [['a'], ['b', 'c', 'd', 'e']],
  },
  {
    rule: 'a filled-in pop-up leaves alone and neither sends nor delays the others',
    events: [
      [0, 'a'],
      [300, 'b'],
      [1200, 'ecom_popup_submit'],
      [1400, 'c'],
    ],
    requests: [['a'], ['ecom_popup_submit'], ['b', 'c']],
  },
])('$rule', ({ events, requests }) => {
  expect(requestsFor(events)).toEqual(requests);
});
