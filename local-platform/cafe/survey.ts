/*
 * Builds a pop-up survey in four pages: about the guest, tastes, the visit and a thank-you.
 * Elements are first made one by one as constants, then listed page by page in the result, where
 * headings, cards and buttons from the shared kit are added. Each element names its page, and
 * buttons lead from one page to the next, with the answers submitted on the way to the last.
 * Colours come from the brand, so the same survey suits any of them.
 */
import type { CheckboxGroupProps } from '../../widget-engine/elements/checkbox-group-element.ts';
import type { DatepickerProps } from '../../widget-engine/elements/datepicker-element.ts';
import type { FileProps } from '../../widget-engine/elements/file-element.ts';
import type { HiddenInputProps } from '../../widget-engine/elements/hidden-input-element.ts';
import type { HTMLInputProps } from '../../widget-engine/elements/html-element.ts';
import type { ImgMultiselectProps } from '../../widget-engine/elements/img-multiselect-element.ts';
import type { LinkProps } from '../../widget-engine/elements/link-element.ts';
import type { LogoProps } from '../../widget-engine/elements/logo-element.ts';
import type { MultiselectProps } from '../../widget-engine/elements/multiselect-element.ts';
import type { NumberProps } from '../../widget-engine/elements/number-element.ts';
import type { PhoneProps } from '../../widget-engine/elements/phone-element.ts';
import type { ProgressbarProps } from '../../widget-engine/elements/progressbar-element.ts';
import type { RadioProps } from '../../widget-engine/elements/radio-element.ts';
import type { TextProps } from '../../widget-engine/elements/text-element.ts';
import type { TimepickerProps } from '../../widget-engine/elements/timepicker-element.ts';
import type { TimerProps } from '../../widget-engine/elements/timer-element.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { fieldLook, kit, placed, popUp, type Settings } from './widget-kit.ts';

/** Asks a guest about everything, with every kind of element that the other pop-ups don't have. */
export function survey(origin: string, brand: CafeBrand): Settings {
  // These helpers are already bound to the brand, so the calls below pass only page, place and
  // content.
  const { card, heading, text, button, cross } = kit(brand);
  const { ink, ash, line, page, accent, onAccent } = brand;
  // Shared by the checkboxes and the radio buttons, so both kinds of choice look alike.
  const optionsLook = { color: ash, backgroundColor: page, checkedColor: accent, spaceBetweenBtn: 16 };
  const writing = { fontSize: 16, textColor: ink };
  // Makes the `required` part of a field, with the message that belongs to it. Fields without it
  // are optional.
  const needed = (message: string) => ({ use: true, message });

  // The percentage is given by hand: 25, 50 and 75 on the three pages with questions. The last
  // page has no bar, so another page of questions means new numbers for all.
  const progress = (pageId: string, percent: number): ProgressbarProps => ({
    ...placed(pageId, [24, 24, 232, 16], 8),
    elementType: 'progressbar',
    progressbar: { percent, backgroundColor: line, lineColor: accent },
    textColor: ink,
    fontSize: 11,
  });

  // Fields on this page are 48 high with a gap of 20, so they start at 104, 172, 240 and 308. One
  // more field would mean moving the button from 380 and raising the card from 448, both by 68.
  const email: TextProps = {
    ...placed('guest', [24, 104, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'emailInput',
    name: 'email',
    placeholder: 'Почта',
    icon: { class: 'orvik-paper-plane-empty', position: 'right' },
    required: needed('Куда прислать подарок?'),
  };
  // Also the base of the field for foreign numbers below: whatever is added here, such as
  // `required`, appears there too unless it is overridden.
  const phone: PhoneProps = {
    ...placed('guest', [24, 172, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'phoneInput',
    elementSubtype: 'homeland',
    name: 'phone',
    label: 'Телефон',
    icon: { class: 'orvik-phone', position: 'right' },
  };
  // Order matters: the copy of `phone` comes first, so that the new place and the properties after
  // it replace the copied ones. The icon has to be set to undefined explicitly, or the one of
  // `phone` would stay.
  const abroad: PhoneProps = {
    ...phone,
    ...placed('guest', [24, 240, 272, 48], 12),
    elementSubtype: 'international',
    name: 'customText',
    label: 'Телефон за границей',
    mask: { value: 'KZ', code: '+7', label: 'Казахстан' },
    icon: undefined,
  };
  const birthday: DatepickerProps = {
    ...placed('guest', [24, 308, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'datepicker',
    name: 'birthDate',
    label: 'День рождения',
    icon: { class: 'orvik-calendar', position: 'right' },
    required: needed('Когда вас поздравить?'),
  };

  // Two blocks of 136 fill the width of 272 exactly, so a third option would not fit in the same
  // row. The pictures are the menu's own, found under `dishes/` and the id of the dish.
  const drinks: ImgMultiselectProps = {
    ...placed('taste', [24, 100, 272, 136]),
    elementType: 'imgMultiselect',
    name: 'arrayText',
    select: {
      multiOptions: true,
      imgBlockSize: { width: 136, height: 136 },
      imgSize: 'cover',
      options: [
        { id: '1', value: 'cappuccino', label: 'Капучино', url: storedPicture(origin, 'dishes/cappuccino') },
        { id: '2', value: 'napoleon', label: 'Наполеон', url: storedPicture(origin, 'dishes/napoleon') },
      ],
    },
    required: needed('Выберите хотя бы одно'),
  };
  // Asks for one or two marks out of three, so ticking everything is outside the range. The last
  // label contains markup, so labels here are not plain text.
  const habits: CheckboxGroupProps = {
    ...placed('taste', [24, 260, 272, 104]),
    ...writing,
    elementType: 'checkbox',
    elementSubtype: 'checkboxGroup',
    name: 'arrayText',
    group: {
      ...optionsLook,
      flexDirection: 'column',
      checkboxSize: 24,
      textColor: ink,
      items: [
        { value: 'vegetarian', label: 'Не ем мяса' },
        { value: 'lactose', label: 'Не пью молока' },
        { value: 'sugar', label: 'Люблю <b>без сахара</b>' },
      ],
    },
    requiredCheckboxes: { from: 1, to: 2 },
    required: needed('Отметьте что-нибудь'),
  };

  // Each answer points to its follow-up field by `elementId`: 'hall' to `persons` and 'out' to
  // `time`. These must match the `id` of those two elements.
  const place: RadioProps = {
    ...placed('visit', [24, 104, 272, 32]),
    ...writing,
    elementType: 'radioBtn',
    name: 'customText',
    radio: {
      ...optionsLook,
      flexDirection: 'row',
      size: 24,
      availableBtns: [
        { label: 'В зале', value: 'hall', elementId: 'persons' },
        { label: 'С собой', value: 'out', elementId: 'time' },
      ],
    },
    required: needed('Где вам удобнее?'),
  };
  // Starts hidden and takes the same place as `time`, so only one of the two should be visible at
  // once. The range is 1 to 12 guests.
  const persons: NumberProps = {
    ...placed('visit', [24, 164, 272, 48], 12),
    ...fieldLook(brand),
    id: 'persons',
    elementType: 'numInput',
    name: 'customNumber',
    placeholder: 'Сколько вас?',
    numberProps: { min: 1, max: 12 },
    hidden: true,
  };
  // The id is set by hand because the 'out' answer refers to it.
  const time: TimepickerProps = {
    ...placed('visit', [24, 164, 272, 48], 12),
    ...fieldLook(brand),
    id: 'time',
    elementType: 'timepicker',
    name: 'customTime',
    label: 'Во сколько?',
    hidden: true,
  };
  // The ids are positions in the list, '0' to '2', while the value is the name itself. Reordering
  // the cafés therefore changes ids but not values.
  const cafe: MultiselectProps = {
    ...placed('visit', [24, 252, 272, 48], 12),
    ...fieldLook(brand),
    elementType: 'multiselect',
    name: 'arrayText',
    label: 'Кафе',
    select: {
      options: ['Чистые пруды', 'Патриаршие', 'Сокольники'].map((label, index) => ({
        id: String(index),
        value: label,
        label,
      })),
    },
    required: needed('Выберите кафе'),
  };
  // Sets its own border and colours instead of taking the common field look, since the button and
  // the hint are styled separately.
  const photo: FileProps = {
    ...placed('visit', [24, 320, 272, 48], 12),
    elementType: 'fileInput',
    name: 'fileData',
    border: { size: 1, color: line },
    file: {
      formats: ['.jpg', '.png'],
      fileCnt: 'multiple',
      button: { text: 'Фото', fontSize: 16, textColor: onAccent, backgroundColor: accent },
      hint: { text: 'Ваш любимый столик', fontSize: 16, textColor: ash },
    },
  };
  // Takes up no room, with all four numbers at 0, and holds a fixed value that the guest is not
  // asked for.
  const season: HiddenInputProps = {
    ...placed('visit', [0, 0, 0, 0]),
    elementType: 'hidden-input',
    name: 'customText',
    hiddenInput: 'autumn',
  };

  // A width of 80 placed at 120 leaves 120 on the other side, which centres the logo in a width of
  // 320. The fields follow the same measure: 24, 272 and 24.
  const logo: LogoProps = {
    ...placed('thanks', [120, 24, 80, 80]),
    elementType: 'logo',
    logo: { url: storedPicture(origin, `logos/${brand.id}`) },
  };
  // At the end it performs the same 'cancel' as the button on this page, here with tracking
  // requested.
  const remaining: TimerProps = {
    ...placed('thanks', [8, 184, 304, 72], 8),
    elementType: 'timer',
    label: 'Подарок ждёт',
    fontSize: 6,
    textColor: ink,
    backgroundColor: page,
    timestamp: { type: 'forAWhile', value: '2025-01-01T00:15:00' },
    actionOnEnd: { type: 'cancel', needTrack: true },
  };
  // Leads to the list of cafés by a route inside the app. A visited link keeps the ordinary
  // colour, so it does not look used up.
  const rules: LinkProps = {
    ...placed('thanks', [24, 264, 272, 44]),
    elementType: 'link',
    fontSize: 16,
    textAlign: 'center',
    link: {
      value: '#/sale_point/list',
      label: 'Где получить подарок',
      color: { link: ink, active: ash, visited: ink },
    },
  };
  // Brings its own style along in the markup. The paragraph's width of 272 repeats the width of
  // the element, so the two have to change together.
  const smallPrint: HTMLInputProps = {
    ...placed('thanks', [24, 304, 272, 40]),
    elementType: 'html-input',
    defaultHtml: `<style>p { width: 272px; margin: 0; color: ${ash}; font-size: 13px; text-align: center }</style>
      <p>Подарок — <b>один</b> на гостя</p>`,
  };

  // The spread of `popUp` comes first, so pages and elements given here take precedence over its
  // own. Page ids must match those used by the elements and the buttons. 'randomPage' gets a
  // single candidate each time, which makes the path fixed: guest, taste, visit. From there
  // 'submitAndPage' leads to thanks. The question about the café spreads a finished text element
  // only to align it to the left.
  return {
    ...popUp,
    pages: [{ id: 'guest' }, { id: 'taste' }, { id: 'visit' }, { id: 'thanks' }],
    elementsProps: [
      card('guest', 448),
      progress('guest', 25),
      heading('guest', [16, 48, 288, 44], 'О вас'),
      email,
      phone,
      abroad,
      birthday,
      button('guest', 380, 'Дальше', { type: 'randomPage', pages: ['taste'] }),
      cross('guest'),
      card('taste', 472),
      progress('taste', 50),
      heading('taste', [16, 48, 288, 44], 'Что вы любите?'),
      drinks,
      habits,
      button('taste', 404, 'Дальше', { type: 'randomPage', pages: ['visit'] }),
      cross('taste'),
      card('visit', 464),
      progress('visit', 75),
      heading('visit', [16, 48, 288, 44], 'Где встретимся?'),
      place,
      persons,
      time,
      { ...text('visit', [16, 216, 288, 38], 'В каком кафе?'), textAlign: 'left' },
      cafe,
      photo,
      season,
      button('visit', 392, 'Отправить', { type: 'submitAndPage', pageId: 'thanks' }),
      cross('visit'),
      card('thanks', 424),
      logo,
      heading('thanks', [16, 104, 288, 44], 'Спасибо!'),
      text('thanks', [16, 140, 288, 44], 'Подарок ждёт вас ещё'),
      remaining,
      rules,
      smallPrint,
      button('thanks', 356, 'Хорошо', { type: 'cancel' }),
      cross('thanks'),
    ],
  };
}
