/** Identifiers are compared and sent as the platform delivers them: some as numbers, some as texts. */
export type Id = string | number;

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
}
