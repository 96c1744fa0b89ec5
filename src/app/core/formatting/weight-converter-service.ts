import { Injectable } from '@angular/core';

const units = {
  gram: { shortName: 'г', grams: 1 },
  kilogram: { shortName: 'кг', grams: 1000 },
  ton: { shortName: 'т', grams: 1_000_000 },
};

export type WeightUnit = keyof typeof units;

@Injectable({ providedIn: 'root' })
export class WeightConverterService {
  /** From the unit with this short name ("г"). A name that is no unit gives NaN. */
  toKilogram(shortName: string, value: number): number {
    const unit = this.getUnitCodeByShortName(shortName);
    if (unit) return this.convert(unit, 'kilogram', value);
    console.error('Invalid unit shortname: ' + shortName);
    return NaN;
  }

  getUnitCodeByShortName(shortName: string): WeightUnit | undefined {
    const codes = Object.keys(units) as WeightUnit[];
    return codes.find((code) => units[code].shortName === shortName);
  }

  convert(from: WeightUnit, to: WeightUnit, value: number): number {
    return (value * units[from].grams) / units[to].grams;
  }
}
