import { inject, Pipe, PipeTransform } from '@angular/core';
import { VariablesStateService } from '../../core/texts/variables-state-service';

/** Shows metres as "250 м", "1.3 км" or "8 км", and nothing where the distance isn't known. */
@Pipe({ name: 'distanceText' })
export class DistanceTextPipe implements PipeTransform {
  private readonly texts = inject(VariablesStateService);

  transform(metres: number | undefined): string {
    if (!metres) return '';
    if (metres < 300) return `${Math.round(metres)} ${this.texts.getVariable('global.metersShort')}`;
    const kilometres = metres < 5000 ? Math.round(metres / 100) / 10 : Math.round(metres / 1000);
    return `${kilometres} ${this.texts.getVariable('global.kilometersShort')}`;
  }
}
