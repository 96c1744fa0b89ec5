import { Injectable } from '@angular/core';
import type { BuyerInfo, Gender } from '../records/buyer';
import { readJson } from '../outside/read-json';
import type { Id } from '../records/common';
import type { PurchaseLine } from '../records/history';

/** The platform may know a child in part: one named at the counter has no birth date. */
export interface ChildInfo {
  name?: string | null;
  birthDate?: string | null;
  gender?: Gender | null;
}

/** What the profile forms edit. */
export interface ProfileInfo {
  name: string;
  surname: string;
  email: string;
  birthDate: string;
  gender: Gender | null;
  canChangeBirthDate: boolean;
  isRefusedReceiveMessages: boolean;
  isAgreedReceiveElectronicReceipt: boolean;
  children: ChildInfo[];
  cityId: Id | null;
  canChangeCity: boolean;
}

/** Turns what the platform tells about a buyer into what the profile shows and edits. */
@Injectable({ providedIn: 'root' })
export class ProfileCommonService {
  setInputData(buyer: BuyerInfo): ProfileInfo {
    return {
      name: buyer.name ?? '',
      surname: buyer.surname ?? '',
      email: buyer.email ?? '',
      birthDate: buyer.birth_date ?? '',
      gender: buyer.gender || null,
      canChangeBirthDate: isYes(buyer.can_change_birth_date),
      isRefusedReceiveMessages: isYes(buyer.is_refused_receive_messages),
      isAgreedReceiveElectronicReceipt: isYes(buyer.is_agreed_receive_electronic_receipt),
      children: this.setChildren(buyer),
      cityId: buyer.city_id || null,
      canChangeCity: !buyer.city_id,
    };
  }

  /** Whoever is left out here is lost with the next save: all four places are sent then. */
  setChildren(buyer: BuyerInfo): ChildInfo[] {
    const children = ([1, 2, 3, 4] as const).map((place) => ({
      name: buyer[`child${place}_name`],
      birthDate: buyer[`child${place}_birth_date`],
      gender: buyer[`child${place}_gender`],
    }));
    return children.filter(({ name, birthDate }) => name || birthDate);
  }

  /** The rows with the picture addresses of their lines as lists. */
  prepareImagesAsArray<Row extends { items_as_objects?: PurchaseLine[] | null }>(rows: Row[]): Row[] {
    return rows.map((row) => ({ ...row, items_as_objects: row.items_as_objects?.map(withPictureList) }));
  }
}

/** Yes and no may come as 1 and 0, and these as texts. */
const isYes = (answer: unknown) => !!answer && answer !== '0';

function withPictureList(line: PurchaseLine): PurchaseLine {
  return { ...line, images_url: readJson<string[]>(line.images_url) ?? line.images_url };
}
