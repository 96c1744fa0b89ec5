import { escapeHtml } from '../outside/clean-html';

/** How a code is shown at the counter. The brand chooses. */
export const OrderCodeType = { Text: 1, Ean13: 2, Qr: 3 } as const;

/**
 * The HTML of a code. A code that can't be drawn the way it should be is still there as text: the cashier types it in.
 */
export async function drawCode(type: number, code: string): Promise<string> {
  // The platform may send null, which must not become a picture that says so.
  if (!code) return '';
  try {
    if (type === OrderCodeType.Ean13) return pictureOf(code, await drawEan13(code));
    if (type === OrderCodeType.Qr) return pictureOf(code, await drawQrCode(code));
  } catch {
    // The drawing library's own words would put the code into the log.
    console.warn('A code could not be drawn and is shown as text');
    return escapeHtml(code);
  }
  return type === OrderCodeType.Text ? escapeHtml(code) : '';
}

const pictureOf = (code: string, address: string) => `<img src="${address}" alt="${escapeHtml(code)}">`;

async function drawEan13(code: string): Promise<string> {
  const { default: drawBarcode } = await import('jsbarcode');
  const picture = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
  drawBarcode(picture, code, { format: 'EAN13', width: 3, fontSize: 24 });
  const text = new XMLSerializer().serializeToString(picture);
  return `data:image/svg+xml,${encodeURIComponent(text)}`;
}

async function drawQrCode(code: string): Promise<string> {
  const { default: qrCode } = await import('qrcode');
  // The platform may send a number, which the library refuses.
  return qrCode.toDataURL(String(code), {
    width: 192,
    errorCorrectionLevel: 'H',
    margin: 2,
    type: 'image/png',
  });
}
