import type { Amount, ApiReply, Id } from './common';
import type { SalePoint } from './places';

/** Without an id and a title the table can't be used. */
export interface RegisterTableReply extends ApiReply {
  table_id?: Id;
  table_title?: string;
  showcase_id?: Id;
  physical_sale_point?: SalePoint;
}

export interface TableStatusReply extends ApiReply {
  /** The bill is paid: the guest is at this table no more. */
  is_closed?: boolean;
}

/** What has been ordered at the table so far. It stands in the reply itself, or in its `order`. */
export interface TableBillReply extends ApiReply, TableBill {
  order?: TableBill;
}

export interface TableBill {
  items?: BillItem[];
  payment_amount?: Amount;
}

export interface BillItem {
  name: string;
  count: Amount;
  /** Either of them is what the row costs. */
  sum?: Amount;
  amount?: Amount;
}
