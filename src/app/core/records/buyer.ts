import type { Amount, ApiReply, Id } from './common';

export type Gender = 'male' | 'female';

type ChildFields<Number extends 1 | 2 | 3 | 4> = Partial<
  Record<`child${Number}_name` | `child${Number}_birth_date`, string | null> &
    Record<`child${Number}_gender`, Gender | null>
>;

export interface BuyerInfo extends ApiReply, ChildFields<1>, ChildFields<2>, ChildFields<3>, ChildFields<4> {
  id?: Id;
  phone: string;
  name?: string;
  surname?: string;
  middle_name?: string;
  email?: string;
  gender?: Gender | null;
  birth_date?: string | null;
  can_change_birth_date?: boolean;
  is_refused_receive_messages?: boolean;
  is_agreed_receive_electronic_receipt?: boolean;
  city_id?: Id | null;
  balance_total?: Amount;
}

/** What a brand shows in place of the ladder of status levels: a picture between two texts. */
export interface StatusDataInfo {
  /** HTML. */
  header_text?: string;
  chain_image_url?: string;
  /** HTML. */
  additional_info_text?: string;
  header_custom_css?: string | null;
  additional_info_custom_css?: string | null;
}

export interface ReferralCodeInfo {
  /** What a friend enters when they register. */
  referral_code: string;
  /** How many friends have. */
  amount_referrals: number;
}

export interface SavedCard {
  id: Id;
  card_type: string;
  card_number: string;
  is_recurrent?: boolean;
}

export interface SavedCardsReply extends ApiReply {
  data: SavedCard[];
}

export interface OrderCodeRequest {
  card_payment: boolean;
  card_id?: Id;
}

export interface OrderCode {
  /** 1 text, 2 EAN-13 barcode, 3 QR code. */
  type: number;
  order_code: string;
  expired_at?: string;
}

export interface OrderCodeReply extends ApiReply {
  order_code?: string;
  list?: OrderCode[];
}

export interface ConfirmationCodeSettings extends ApiReply {
  code_length: number;
  smart_captcha_site_key?: string;
}

export interface CountryInfo {
  code: string;
  name: string;
  phone_code: string;
  /** Each "*" stands for one digit: "+7 (***) ***-**-**". */
  mask: string;
  image_url?: string;
}

export interface RegisterReply extends ApiReply {
  bonus_amount?: Amount | null;
}

/** Bonuses that came or went. */
export interface BonusTransaction {
  /** With a minus when they were spent. */
  transactions_sum?: Amount | null;
  datetime_local: string;
  expire_at?: string | null;
}
