/** Identifiers are sent as the platform delivers them: some as numbers, some as texts. */
export type Id = string | number;

/** The platform writes the same identifier as a number in one place and as a text in another. */
export function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  return one != null && other != null && String(one) === String(other);
}

export interface NamedRecord {
  id: Id;
  name: string;
}

/** Amounts may arrive as numbers or as texts ("120.50"). */
export type Amount = number | string;

/** What every reply of the platform carries beside its payload. Only `success: true` counts. */
export interface ApiReply {
  success: boolean;
  error_description?: string;
}

/** What a failed call rejects with: the refused reply itself, or the description of a transport failure. */
export interface ApiError {
  error_description?: string;
  url?: string;
  success?: boolean;
  /** The phone had no connection: nothing can have arrived. */
  isUnsent?: boolean;
}
