/*
 * Serves a guest's inbox, and keeps ratings and table bookings in it as well. A rating is a
 * message with `rating` set, which ratingList later picks out again, so removing a message would
 * also remove its rating. Whatever is added here goes to the front, newest first.
 */
import { readMoment, localText } from '../cafe/time.ts';
import { venues } from '../cafe/places.ts';
import { newMessage } from '../guests/messages.ts';
import { storedPicture } from '../pictures/store.ts';
import { buyerOf, Refusal, textOf, type Call, type Handlers } from './call.ts';

function markAsRead(call: Call) {
  const { ids } = call.body;
  // Anything but an array counts as an empty list, so such a request marks nothing and still
  // succeeds.
  const read = Array.isArray(ids) ? ids : [];
  // `||=` leaves a read message read, whether or not its id was sent. The ids are compared
  // strictly, so they must have the same type as `message.id`.
  for (const message of buyerOf(call).messages) message.read ||= read.includes(message.id);
  return {};
}

function addRating(call: Call) {
  const { body, now, origin } = call;
  const rating = Number(body['rating']);
  // A missing rating becomes NaN and an empty one 0; both are refused here, as is 4.5. The text
  // "5" passes, as Number has already turned it into 5.
  if (!Number.isInteger(rating) || rating < 1 || rating > 5) throw new Refusal('Поставьте оценку от 1 до 5');
  // An unknown café doesn't stop the rating: it is kept without a name, and ratingList then sends
  // an empty one.
  const venue = venues.find(({ id }) => String(id) === textOf(body, 'sale_point_id'));
  const photos = Array.isArray(body['images']) ? body['images'] : [];
  buyerOf(call).messages.unshift(
    newMessage(textOf(body, 'message'), now, {
      rating,
      read: true,
      ratedVenue: venue?.name,
      images: JSON.stringify(photos.map(() => standIn(origin))),
    }),
  );
  return {};
}

/** Photos of guests aren't kept here. */
const standIn = (origin: string) => ({
  src: storedPicture(origin, 'dishes/syrniki'),
  width: 800,
  height: 640,
});

function ratingList(call: Call) {
  // Ratings start at 1, so testing for truth doesn't lose any of them.
  const rated = buyerOf(call).messages.filter(({ rating }) => rating);
  return {
    rating_list: rated.map(({ created_at, rating, message, ratedVenue }) => ({
      date: created_at,
      sale_poin_name: ratedVenue ?? '',
      rating,
      message,
    })),
  };
}

/** A request for a table: the café answers in the messages. */
function signUp(call: Call) {
  const at = readMoment(textOf(call.body, 'sign_up_at'));
  // Must come before localText, which would otherwise be given an invalid date to write into the
  // answer.
  if (isNaN(at.getTime())) throw new Refusal('Выберите дату и время');
  const answer = `Ждём вас ${localText(at).slice(0, 16)}. Столик держим пятнадцать минут.`;
  buyerOf(call).messages.unshift(newMessage(answer, call.now));
  return {};
}

/**
 * 'unread-messages' reads `device.loggedIn` itself, so it answers 0 when nobody is logged in. The
 * push device and the feedback to the store are acknowledged with an empty record and kept
 * nowhere.
 */
export const messageEndpoints = {
  'push-notification-list': (call) => ({ list: buyerOf(call).messages }),
  'push-notifications-read': markAsRead,
  'unread-messages': ({ device }) => ({
    num_of_messages: device.loggedIn?.messages.filter(({ read }) => !read).length ?? 0,
  }),
  'add-push-device': () => ({}),
  'get-brand-rating-list': ratingList,
  'send-brand-rating-with-image': addRating,
  'send-feedback-to-store': () => ({}),
  'upload-image': ({ now }) => ({ imageId: `photo-${now.getTime()}` }),
  'sign-up': signUp,
  'signup-page': () => ({
    service_list: ['Столик у окна', 'Столик в зале', 'Место за стойкой'],
    time_from: '10:00',
    time_till: '21:00',
    time_step: 30,
    is_address_required: true,
  }),
} satisfies Handlers;
