import { inject, Pipe, PipeTransform } from '@angular/core';
import { VariablesStateService } from './variables-state-service';

/**
 * Shows the platform's own wording of a text, and nothing as long as there is none: for texts that each organisation
 * writes for itself. Not pure, because they may arrive while the screen is already showing.
 */
@Pipe({ name: 'var_text_reactive', pure: false })
export class VarTextReactivePipe implements PipeTransform {
  private readonly variables = inject(VariablesStateService);

  transform(key: string): string {
    const text = this.variables.getVariableByPath(key, this.variables.getVariables());
    return typeof text === 'string' ? text : '';
  }
}
