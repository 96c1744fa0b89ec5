import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import type { DeliveryAddress } from '../../core/records/places';
import { VariablesStateService } from '../../core/texts/variables-state-service';

/** Stands between a short word and its number, so that no line ends between them. */
const space = '\u00a0';

/** Writes delivery addresses as the guest reads them. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressService {
  private readonly org = inject(OrgService);
  private readonly texts = inject(VariablesStateService);

  /** On one line: "Тула, Ленина 5к2с1, кв. 10". */
  prettyPrint(address: DeliveryAddress | null | undefined): string {
    if (!address) return '';
    const { city, street, house, building, bld, str, apartment } = this.asShown(address);
    const houseAndBuilding = joined(' ', [house, building && `${this.text('building')}${space}${building}`]);
    const parts = [bld && `${this.text('buildingShort')}${bld}`, str && `${this.text('streetShort')}${str}`];
    const premises = joined('', [houseAndBuilding, ...parts]);
    const flat = apartment && `${this.text('apartmentShort')}${space}${apartment}`;
    return joined(', ', [city, joined(' ', [street, premises]), flat]);
  }

  /** Where orders go to auditoriums, every address has the same house, which says nothing to the guest. */
  asShown(address: DeliveryAddress): DeliveryAddress {
    return this.org.rules.deliversToAuditoriums ? { ...address, house: '' } : address;
  }

  private text(name: string): string {
    return this.texts.getVariable(`deliveryAddress.${name}`);
  }
}

function joined(separator: string, parts: (string | null | undefined)[]): string {
  return parts.filter(Boolean).join(separator);
}
