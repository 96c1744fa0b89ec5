type Picture = HTMLImageElement | HTMLCanvasElement;

interface Size {
  width: number;
  height: number;
}

/** Phones refuse to draw on larger canvases. */
const largestArea = 5_000_000;
const longestSide = 4096;

/**
 * Scales a photo down to a width, for instance before it is sent. A picture that is narrow enough comes back as it
 * is; a file that is no picture rejects with the image element.
 */
export async function resizeFile(file: File, width: number): Promise<Picture> {
  let picture: Picture = await loadPicture(file);
  for (const size of drawingSteps({ width: picture.naturalWidth, height: picture.naturalHeight }, width)) {
    // Other work runs between the steps.
    await new Promise((resolve) => setTimeout(resolve));
    picture = drawSmaller(picture, size);
  }
  return picture;
}

/** The sizes to draw one after another: halving the picture each time keeps it sharp. */
export function drawingSteps(source: Size, width: number): Size[] {
  const { width: sourceWidth, height: sourceHeight } = source;
  const limit = Math.min(
    1,
    Math.sqrt(largestArea / (sourceWidth * sourceHeight)),
    longestSide / Math.max(sourceWidth, sourceHeight),
  );
  const first = { width: Math.floor(sourceWidth * limit), height: Math.floor(sourceHeight * limit) };
  const height = Math.round((width * sourceHeight) / sourceWidth);
  const halvings = Math.max(0, Math.ceil(Math.log2(first.width / width)));
  const steps = Array.from({ length: halvings }, (_, step) => 2 ** (halvings - 1 - step));
  return [
    ...(limit < 1 ? [first] : []),
    ...steps.map((scale) => ({ width: width * scale, height: height * scale })),
  ];
}

async function loadPicture(file: File): Promise<HTMLImageElement> {
  const address = URL.createObjectURL(file);
  const image = new Image();
  try {
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(image);
      image.src = address;
    });
    return image;
  } finally {
    URL.revokeObjectURL(address);
  }
}

function drawSmaller(picture: Picture, { width, height }: Size): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  canvas.getContext('2d')?.drawImage(picture, 0, 0, width, height);
  // Phones give the memory of a picture back only when it has shrunk.
  picture.width = picture.height = 1;
  if (picture instanceof HTMLImageElement) picture.src = '';
  return canvas;
}
