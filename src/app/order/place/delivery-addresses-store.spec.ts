/*
 * Checks that the store keeps the buyer's address list right when replies come late, out of order
 * or not at all. The API, the forget hook and the texts are replaced, while titles run through the
 * real DeliveryAddressService. Some tests hold a request open with nextRequest and answer it at a
 * chosen moment; the deletion test works with fake timers instead.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../core/api/api-service';
import type { DeliveryAddress } from '../../core/records/places';
import { ForgetService } from '../../core/storage/forget-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { DeliveryAddressesStore } from './delivery-addresses-store';

describe('DeliveryAddressesStore', () => {
  const shippingAddressList = vi.fn();
  const shippingAddressDelete = vi.fn();
  let forgetBuyer: () => void;
  let store: DeliveryAddressesStore;

  // The deletion test switches to fake timers. Left in place, they would keep the setTimeout
  // inside an answer of nextRequest from firing.
  afterEach(() => vi.useRealTimers());

  beforeEach(() => {
    shippingAddressList.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { shippingAddressList, shippingAddressDelete } },
        {
          provide: ForgetService,
          useValue: { onForgetBuyer: (forget: () => void) => (forgetBuyer = forget) },
        },
        {
          provide: VariablesStateService,
          useValue: { getVariable: (key: string) => `<${key.split('.')[1]}>` },
        },
      ],
    });
    // Creating the store registers its forget callback, which the fake service keeps in
    // forgetBuyer: before this line there is nothing to call.
    store = TestBed.inject(DeliveryAddressesStore);
  });

  /** The next request stays open until the returned function gives its answer. */
  function nextRequest() {
    // A Promise runs its executor at once, so this is set by the time it is returned.
    let answer!: (list: DeliveryAddress[]) => Promise<void>;
    shippingAddressList.mockReturnValueOnce(
      new Promise((resolve) => {
        answer = async (list) => {
          resolve({ list });
          // Lets one timer turn pass, so that the store has taken the reply in before the test
          // looks.
          await new Promise((done) => setTimeout(done));
        };
      }),
    );
    return answer;
  }

  it.each<[DeliveryAddress, string]>([
    [{ id: 1, city: 'Тула', street: 'Ленина', house: '5' }, 'Тула, Ленина 5'],
    [
      { id: 1, city: 'Тула', street: 'Ленина', house: '5', bld: '2', str: '1', apartment: '10', porch: '3' },
      'Тула, Ленина 5<buildingShort>2<streetShort>1, <apartmentShort>\u00a010',
    ],
    [{ id: 1, city: 'Тула', building: '3' }, 'Тула, <building>\u00a03'],
    [{ id: 1, city: 'Тула', street: 'Ленина', str: '1' }, 'Тула, Ленина <streetShort>1'],
  ])('writes %j as "%s"', async (address, title) => {
    const answer = nextRequest();
    store.load();
    expect(store.getTitle(1)).toBe('');
    await answer([address]);
    expect(store.getTitle('1')).toBe(title);
  });

  it('asks once, and again when the list has changed meanwhile', async () => {
    // Replies are queued in this order: the first load gets answerFirst, the forced one
    // answerSecond. The second load() joins the request that is still open.
    const [answerFirst, answerSecond] = [nextRequest(), nextRequest()];
    store.load();
    store.load();
    expect(shippingAddressList).toHaveBeenCalledTimes(1);
    store.load(true);
    await answerSecond([{ id: 2, city: 'Орёл' }]);
    // The older request answers last and must not replace the newer list, so address 1 stays
    // unknown.
    await answerFirst([{ id: 1 }]);
    expect(shippingAddressList).toHaveBeenCalledTimes(2);
    expect([store.getTitle(1), store.getTitle(2)]).toEqual(['', 'Орёл']);
    store.load();
    expect(shippingAddressList).toHaveBeenCalledTimes(2);
  });

  it('is told by the list whether an address whose deletion seems to have failed is still there', async () => {
    const lost = new Error('offline');
    shippingAddressDelete.mockRejectedValue(lost);
    shippingAddressList.mockResolvedValue({ list: [{ id: 1, city: 'Тула' }] });
    await store.load();
    await expect(store.delete(1)).rejects.toBe(lost);

    vi.useFakeTimers();
    // setTimeout hands its third argument to resolve, so an empty list arrives after 5000 ms. The
    // deletion waits for this reload and then succeeds despite the error, because address 1 is no
    // longer listed.
    const onSlowLine = () => new Promise((resolve) => setTimeout(resolve, 5000, { list: [] }));
    shippingAddressList.mockImplementation(onSlowLine);
    const deletion = store.delete(1);
    await vi.advanceTimersByTimeAsync(5000);
    await deletion;
    expect(store.list).toEqual([]);
  });

  it('loses one address by a reply without a list', async () => {
    shippingAddressList.mockResolvedValue({ list: [{ id: 1 }, { id: 2 }] });
    shippingAddressDelete.mockResolvedValue({ list: [] });
    await store.load();
    // The empty list in the reply isn't taken over: only the address with this id goes, and the
    // text '1' matches the number 1.
    await store.delete('1');
    expect(store.list).toEqual([{ id: 2 }]);
  });

  it('knows nothing of a buyer who has left', async () => {
    const [answerFirst, answerSecond] = [nextRequest(), nextRequest()];
    store.load();
    await answerFirst([{ id: 1, city: 'Тула' }]);
    store.load(true);
    // The buyer leaves while the forced load is open. Its late reply must not bring the address
    // back.
    forgetBuyer();
    await answerSecond([{ id: 1, city: 'Тула' }]);
    expect(store.getTitle(1)).toBe('');
  });
});
