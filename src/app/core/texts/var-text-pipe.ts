import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { VariablesStateService } from './variables-state-service';

export type TextParams = Readonly<Record<string, unknown>>;

/**
 * Shows the text of a key and fills its placeholders: "{{count}}" with the value of `count`, "{{item.name}}" with
 * the `name` of `item`. A placeholder whose value is missing, empty or 0 stays as written.
 *
 * Not pure, because the platform's wording may arrive while the screen is already showing.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'var_text', pure: false })
export class VarTextPipe implements PipeTransform {
  private readonly variables = inject(VariablesStateService);

  transform(key: string, params?: TextParams | null): string {
    const text = this.variables.getVariable(key);
    if (!params) return text;

    const placeholders = text.match(/\{\{\S+\}\}/g) ?? [];
    return placeholders.reduce(
      (filled: string, placeholder) => this.processUnresolvedVariable(filled, params, placeholder),
      text,
    );
  }

  processUnresolvedVariable(text: string, params: TextParams, placeholder: string): string {
    const name = placeholder.slice(2, -2);
    const [first, second] = name.split('.');
    const value = memberOf(params, name) || memberOf(memberOf(params, first), second);
    // As a function, so that a "$&" in the value stays what it is.
    return value ? text.replace(placeholder, () => String(value)) : text;
  }
}

function memberOf(record: unknown, name: string | undefined): unknown {
  if (!record || !name) return undefined;
  const value = (record as Record<string, unknown>)[name];
  return typeof value === 'function' ? undefined : value;
}
