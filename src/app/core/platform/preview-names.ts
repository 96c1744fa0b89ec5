/**
 * What the page address of a preview may settle: who the guest is (`t`, an access token), where the platform stands
 * (`p` protocol, `h` host and path, `port`), where marketing events go, and the organisation.
 */
export const previewNames = ['t', 'p', 'h', 'port', 'orvik_api_url', 'o'] as const;
