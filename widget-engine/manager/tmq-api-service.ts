import { ecom } from '../bridge.ts';

const TMQ_WIDGET_LEAD_UNAUTHORIZED = 'widget-lead-unauthorized';

/** After that the guest may try again. The platform knows whom it has registered already. */
const patience = 30_000;

/** Fields without a value are left out. */
export interface WidgetLeadRequest {
  /** Digits only. */
  phone?: string;
  buyer_group_id?: string | number;
  sale_point_id?: string | number;
  name?: string;
  /** Year, month and day. */
  birth_date?: string;
  organization_id?: string;
}

export interface WidgetLeadResult {
  success: boolean;
  already_registered?: boolean;
}

/** Registers a guest as a buyer of the loyalty platform. Never fails: what went wrong is no success. */
export class TmqApiService {
  private readonly address = ecom().leadsUrl ?? '/api/';

  async registerNewUser(lead: WidgetLeadRequest): Promise<WidgetLeadResult> {
    try {
      const response = await fetch(this.address + TMQ_WIDGET_LEAD_UNAUTHORIZED, {
        method: 'POST',
        credentials: 'omit',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(lead),
        signal: AbortSignal.timeout(patience),
      });
      const reply = (await response.json()) as Partial<WidgetLeadResult> | null;
      if (reply?.success === true) return { success: true, already_registered: reply.already_registered };
    } catch (error) {
      console.warn('Lead registration failed', error);
    }
    return { success: false, already_registered: false };
  }
}
