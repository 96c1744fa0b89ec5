import { localText } from '../cafe/time.ts';

/** A message of the café, or an echo of what the guest wrote. */
export interface Message {
  id: number;
  created_at: string;
  read: boolean;
  message: string;
  rating?: number;
  /** Name of the café that the rating is about. */
  ratedVenue?: string;
  /** JSON text: the photos of a rating. */
  images?: string;
  push_image_url?: string;
  push_button_title?: string;
  push_button_action_code?: string;
  push_button_action_params?: string;
}

let lastId = 700;

export function newMessage(text: string, at: Date, more: Partial<Message> = {}): Message {
  return { id: ++lastId, created_at: localText(at), read: false, message: text, ...more };
}
