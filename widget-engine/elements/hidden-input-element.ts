/*
 * Shows nothing and only reports a fixed value when it is filled.
 */
import type { WidgetElementProps } from '../model/widget-props.ts';
import { WidgetElementComponent } from './widget-element-component.ts';

export interface HiddenInputProps extends WidgetElementProps {
  elementType: 'hidden-input';
  hiddenInput?: string;
  defaultValue?: string;
}

/** A value that goes along with what the guest enters. */
export class HiddenInputElementComponent extends WidgetElementComponent<HiddenInputProps> {
  protected override hasContent(): boolean {
    return false;
  }

  protected override fill() {
    const { defaultValue, hiddenInput = '' } = this.props;
    // An empty defaultValue gives way to hiddenInput, because || passes over empty strings; with
    // neither, an empty string is reported.
    this.page.reportFirst({ ...this.getDataProps(), value: defaultValue || hiddenInput });
  }
}
