import type { Gender } from './buyer';
import type { ApiReply, Id } from './common';

/** What a guest gives to register. Children that aren't there are null, fields that weren't asked for are missing. */
export interface AuthRegisterRequest {
  phone: string;
  code: string;
  name?: string;
  surname?: string;
  gender?: Gender | null;
  email?: string;
  birthDate?: string | null;
  referralCode?: string | null;
  isElectronicReceipt?: boolean;
  cityId?: Id | null;
  firstChildBirthDate?: string | null;
  firstChildName?: string | null;
  firstChildGender?: Gender | null;
  secondChildBirthDate?: string | null;
  secondChildName?: string | null;
  secondChildGender?: Gender | null;
  thirdChildBirthDate?: string | null;
  thirdChildName?: string | null;
  thirdChildGender?: Gender | null;
  fourthChildBirthDate?: string | null;
  fourthChildName?: string | null;
  fourthChildGender?: Gender | null;
}

/** What the social login hands over for the platform to check. */
export interface VkIdAuthPayload {
  code: string;
  type: string;
  state: string;
  device_id: string;
  redirectURI?: string;
}

/** What the platform gives for a social login to begin. The same `state` must come back with the reply. */
export interface VkIdStateReply extends ApiReply {
  app_id: number;
  state: string;
  /** The platform keeps the secret that belongs to it. */
  code_challenge?: string;
}
