export interface Picture {
  width: number;
  height: number;
  /** SVG elements in the coordinates of width and height. */
  drawing: string;
  /** It has no shape of its own: the drawing fills any box, in pixels and in parts of its sides. */
  isFree?: boolean;
}

export const freePicture = (drawing: string): Picture => ({ width: 0, height: 0, drawing, isFree: true });

export interface Box {
  width: number;
  height: number;
  /** "cover" fills the box and crops, "contain" keeps the whole picture inside it. */
  fit: 'cover' | 'contain';
}

/** The picture at the size asked for. A side of 0 follows from the other one and the picture's proportions. */
export function svgOf(picture: Picture, box: Box = { ...picture, fit: 'cover' }): string {
  if (picture.isFree) return `<svg xmlns="http://www.w3.org/2000/svg">${picture.drawing}</svg>`;
  const { width, height } = outerSize(picture, box);
  const crop = box.fit === 'cover' ? ' preserveAspectRatio="xMidYMid slice"' : '';
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"` +
    ` viewBox="0 0 ${picture.width} ${picture.height}"${crop}>${picture.drawing}</svg>`
  );
}

function outerSize(picture: Picture, box: Box): { width: number; height: number } {
  const ratio = picture.width / picture.height;
  if (!box.width && !box.height) return picture;
  if (!box.width) return { width: Math.round(box.height * ratio), height: box.height };
  if (!box.height) return { width: box.width, height: Math.round(box.width / ratio) };
  if (box.fit === 'cover') return box;
  const scale = Math.min(box.width / picture.width, box.height / picture.height);
  return { width: Math.round(picture.width * scale), height: Math.round(picture.height * scale) };
}

export function escapeXml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');
}
