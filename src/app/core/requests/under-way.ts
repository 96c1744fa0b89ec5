import { Injectable } from '@angular/core';
import { Awaited } from './guards';

/**
 * What a tap has set in motion before anything can be shown. The root shows a sign when it takes more than a moment.
 *
 *     const product = await this.underWay.until(this.load(id));
 */
@Injectable({ providedIn: 'root' })
export class UnderWay extends Awaited {}
