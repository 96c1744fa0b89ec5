/** The address of one of the café's own pictures. */
export function storedPicture(origin: string, name: string): string {
  return `${origin}/picture-store/${name}.svg`;
}
