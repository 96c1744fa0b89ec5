/*
 * Makes newGuid available by injection; each call gives a new value.
 */
import { Injectable } from '@angular/core';
import { newGuid } from './new-guid';

@Injectable({ providedIn: 'root' })
export class GuidService {
  readonly random = newGuid;
}
