import type { Id } from '../../core/records/common';

export interface MainPageRequest {
  city_id?: Id;
}

/** The page of a city. Always a text: the stored reply is found by its request. */
export const mainPageRequest = (city: Id | boolean | null): MainPageRequest =>
  city ? { city_id: String(city) } : {};
