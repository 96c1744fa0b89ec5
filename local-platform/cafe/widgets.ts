/*
 * Builds the settings of the café's widgets anew on each call, in the colours of the brand it is
 * given, and lists the builders by hash. A widget is a list of pages and one flat list of
 * elements, tied together by page ids: an id has to be the same in `pages`, in the elements and in
 * the actions that lead there. Later elements lie over earlier ones, which is why a card opens
 * each page's share of the list.
 */
import type { CheckboxProps } from '../../widget-engine/elements/checkbox-element.ts';
import type { PhoneTextProps } from '../../widget-engine/elements/phone-text-element.ts';
import type { StarRatingProps } from '../../widget-engine/elements/star-rating-element.ts';
import type { TextAreaProps } from '../../widget-engine/elements/text-area-element.ts';
import type { TextProps } from '../../widget-engine/elements/text-element.ts';
import type { TmqButtonProps } from '../../widget-engine/model/button-props.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { survey } from './survey.ts';
import { colors } from './theme.ts';
import { buttonLook, fieldLook, kit, placed, popUp, type Settings } from './widget-kit.ts';

/** A code for the first order. */
function welcome(origin: string, brand: CafeBrand): Settings {
  // The first button only turns the page, and the second one submits. The code shown on the second
  // page has to be a key of the promo code table, where it takes ten per cent off an order of any
  // size, so the texts here and that table must change together.
  const { card, picture, heading, text, button, cross } = kit(brand);
  return {
    ...popUp,
    pages: [{ id: 'present' }, { id: 'code' }],
    elementsProps: [
      card('present', 392),
      picture('present', [0, 0, 320, 196], storedPicture(origin, 'widgets/present')),
      heading('present', [8, 208, 304, 44], 'Подарок за знакомство'),
      text('present', [16, 244, 288, 72], 'Скидка 10 % на первый заказ — просто введите промокод в корзине.'),
      button('present', 320, 'Узнать промокод', { type: 'page', pageId: 'code' }),
      // The picture is light under every brand.
      { ...cross('present'), iconColor: colors.coffee },
      card('code', 256),
      text('code', [16, 44, 288, 38], 'Ваш промокод'),
      heading('code', [16, 76, 288, 44], 'ФЕНЕК10'),
      text('code', [16, 116, 288, 72], 'Действует во всех кафе и при доставке'),
      button('code', 184, 'Спасибо', { type: 'submit' }),
      cross('code'),
    ],
  };
}

/** Makes a buyer of a guest who is not one yet. */
function club(_origin: string, brand: CafeBrand): Settings {
  // The origin is needed for pictures alone, and there are none here. The parameter stays so that
  // the function fits the table of widgets.
  const { card, heading, text, button, cross } = kit(brand);
  // The fields and the button are made before the card, so their ids are lower than the card's,
  // though it comes first in the list. The order on the page follows the list, not the ids.
  const name: TextProps = {
    ...placed('form', [24, 120, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'textInput',
    name: 'firstName',
    placeholder: 'Имя',
    required: { use: true, message: 'Как к вам обращаться?' },
  };
  // The rows of the form stand 68 apart, 48 of field and 20 of gap: 120, 188, 256. A new field has
  // to move what is below it and make the card taller.
  const phone: PhoneTextProps = {
    ...placed('form', [24, 188, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'phoneInput',
    name: 'phone',
    label: 'Телефон',
    required: { use: true, message: 'Нужен номер телефона' },
  };
  // The words the guest sees are a text of their own that starts at 56: 24 of margin, 24 of box
  // and 8 of gap. A change of the box's size or place has to move that text too.
  const consent: CheckboxProps = {
    ...placed('form', [24, 256, 272, 44]),
    elementType: 'checkbox',
    name: 'allowPersonal',
    label: 'Согласен на обработку персональных данных',
    checkbox: { size: 24, color: brand.ash, checkedColor: brand.accent },
    required: { use: true, message: 'Нужно ваше согласие' },
  };
  // The answer decides the page: a new buyer's form is submitted and leads to 'joined', while a
  // known one just gets to see 'known', with no submit.
  const join: TmqButtonProps = {
    ...placed('form', [24, 316, 272, 48], 24),
    ...buttonLook(brand, 'Вступить'),
    elementType: 'tmqButton',
    buyerGroup: { id: 1 },
    registrationChannel: { id: 1 },
    tmqButtonActionRegistered: { type: 'submitAndPage', pageId: 'joined' },
    tmqButtonActionExists: { type: 'page', pageId: 'known' },
  };
  // Only the form has a cross. The other two pages end with a button of type 'cancel', as the form
  // has been submitted by then or isn't to be.
  return {
    ...popUp,
    pages: [{ id: 'form' }, { id: 'joined' }, { id: 'known' }],
    elementsProps: [
      card('form', 388),
      heading('form', [16, 28, 288, 44], 'Клуб «Фенек»'),
      text('form', [16, 68, 288, 44], 'Бонусы с каждого заказа'),
      name,
      phone,
      { ...text('form', [56, 259, 240, 44], 'Согласен на обработку данных'), textAlign: 'left' },
      // Over its text, which is to be tapped as well.
      consent,
      join,
      cross('form'),
      card('joined', 220),
      heading('joined', [16, 32, 288, 44], 'Вы в клубе!'),
      text('joined', [16, 76, 288, 60], 'Войдите в приложение с этим номером — бонусная карта уже ждёт.'),
      button('joined', 148, 'Отлично', { type: 'cancel' }),
      card('known', 220),
      heading('known', [16, 32, 288, 44], 'Мы уже знакомы'),
      text('known', [16, 76, 288, 60], 'С этим номером карта у вас уже есть. Войдите, чтобы её увидеть.'),
      button('known', 148, 'Хорошо', { type: 'cancel' }),
    ],
  };
}

/** Part of the main page: stars, and a few words where they are few. */
function rating(_origin: string, brand: CafeBrand): Settings {
  // There are two ways to 'thanks': at once from the stars, or through 'words'. No page has a
  // cross or a button to close it.
  const { card, heading, text, button } = kit(brand);
  // The kit's card is 320 wide, and this widget needs 358. `size` is replaced as a whole, so the
  // height has to be given again.
  const wide = (page: string, height: number) => ({ ...card(page, height), size: { width: 358, height } });
  // One to three stars open 'words' and submit nothing yet; four or five submit at once. A low
  // mark is thus sent only with the button under the words. The row is centred: 35 + 288 + 35 =
  // 358.
  const stars: StarRatingProps = {
    ...placed('stars', [35, 52, 288, 56]),
    elementType: 'star-rating',
    name: 'customNumber',
    starsCount: 5,
    fontSize: 48,
    activeStarColor: brand.accent,
    unActiveStarColor: brand.ash,
    starActions: [1, 2, 3, 4, 5].map((star) =>
      star < 4
        ? { star, actionType: 'page', pageId: 'words' }
        : { star, actionType: 'submitAndPage', pageId: 'thanks' },
    ),
  };
  // Its own paddings come after the look of a field, which has none at the top and bottom, and the
  // text of several lines would touch the border.
  const words: TextAreaProps = {
    ...placed('words', [24, 60, 310, 88], 12),
    ...fieldLook(brand),
    elementType: 'textArea',
    name: 'customText',
    color: brand.ink,
    placeholder: 'Что нам исправить?',
    paddingsProps: { top: 12, right: 12, bottom: 12, left: 12 },
    required: { use: true, message: 'Напишите пару слов' },
  };
  // The kit puts its button at 24, right for a width of 320. Here it is moved to 43 when listed,
  // as 43 + 272 + 43 = 358, and the top is repeated because the whole position is replaced.
  const send = button('words', 168, 'Отправить', { type: 'submitAndPage', pageId: 'thanks' });
  // These fields must follow the spread of `popUp` to replace its own. A nested object isn't
  // merged, so the animation is spread once more to keep its durations and delays.
  return {
    ...popUp,
    overlay: { use: false, color: '', clickable: false },
    margins: { top: 8, right: 16, bottom: 8, left: 16 },
    animation: { ...popUp.animation, appearance: 'fade' },
    pages: [{ id: 'stars' }, { id: 'words' }, { id: 'thanks' }],
    elementsProps: [
      wide('stars', 128),
      heading('stars', [16, 8, 326, 44], 'Как вам у нас?'),
      stars,
      wide('words', 236),
      heading('words', [16, 8, 326, 44], 'Нам жаль'),
      words,
      { ...send, position: { left: 43, top: 168 } },
      wide('thanks', 128),
      heading('thanks', [16, 20, 326, 44], 'Спасибо!'),
      text('thanks', [16, 60, 326, 44], 'Ваша оценка делает нас лучше'),
    ],
  };
}

/** What the café has set up at the marketing service, by hash. */
export const widgets: Record<string, (origin: string, brand: CafeBrand) => Settings> = {
  club,
  rating,
  survey,
  welcome,
};
