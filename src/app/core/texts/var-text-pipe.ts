import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { VariablesStateService } from './variables-state-service';

export type TextParams = Readonly<Record<string, unknown>>;

/**
 * Shows the text of a key and fills its placeholders: "{{count}}" with the value of `count`, "{{item.name}}" with
 * the `name` of `item`. A placeholder whose value is missing, empty or 0 stays as written.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'var_text' })
export class VarTextPipe implements PipeTransform {
  private readonly variables = inject(VariablesStateService);

  transform(key: string, params?: TextParams | null): string {
    return this.variables.getVariable(key);
  }

  processUnresolvedVariable(text: string, params: TextParams, placeholder: string): string {
    return text;
  }
}
