import type { ApiReply, Id } from './common';

/** A push message of the platform, or the guest's own feedback with its answer: both stand in one list. */
export interface PushMessage {
  id: Id;
  created_at?: string | null;
  read: boolean;
  message?: string;
  /** 1 to 5 on the guest's feedback. */
  rating?: number | string | null;
  /** JSON text of a list of pictures with `src`, `width` and `height`. */
  images?: string | null;
  answer_message?: string | null;
  answered_at?: string | null;
  push_image_url?: string | null;
  push_button_title?: string | null;
  push_button_action_code?: string | null;
  push_button_action_params?: Id | null;
}

export interface PushMessagesReply extends ApiReply {
  list: PushMessage[];
}

export interface PushDevice {
  /** The push service's token for this device. */
  id: string;
  platform: string;
  version: string;
  browserName: string;
  browserVersion: string;
}

export interface BrandRating {
  salePointId?: Id | null;
  orderId?: Id | null;
  rating: number;
  message?: string;
  type?: string;
  images?: Id[];
}

export interface SignupRequest {
  datetime: string;
  comment?: string;
  service?: Id | null;
  salePointId?: Id | null;
  person?: number | null;
}
