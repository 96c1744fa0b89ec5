/** The one dish of the menu that the emoji set doesn't know, in the set's own manner and size. */
export const syrniki =
  '<defs><linearGradient id="crust" x2="1" y2="1"><stop stop-color="#FFD58A"/><stop offset="1" stop-color="#E08B3A"/></linearGradient>' +
  '<linearGradient id="side" x2="0" y2="1"><stop stop-color="#F4B768"/><stop offset="1" stop-color="#B9622A"/></linearGradient>' +
  '<linearGradient id="cream" x2=".6" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#E9E1F2"/></linearGradient></defs>' +
  '<ellipse cx="16" cy="25.5" rx="14.5" ry="4.5" fill="#CFC6DC"/><ellipse cx="16" cy="24.7" rx="14.5" ry="4.3" fill="#F1ECF7"/>' +
  [
    [9.5, 20.5],
    [22.5, 20.5],
    [16, 14.5],
  ]
    .map(
      ([x = 0, y = 0]) =>
        `<path d="M${x - 6.5} ${y}v3a6.5 2.9 0 0 0 13 0v-3z" fill="url(#side)"/><ellipse cx="${x}" cy="${y}" rx="6.5" ry="2.9" fill="url(#crust)"/>`,
    )
    .join('') +
  '<path d="M11.6 14.4c0-1.9 1.7-1.7 2.4-3 .6-1.2 2.4-1.6 3.3-.3.6.9 2.6.6 3 2.2.3 1.3-1 1.9-1.3 3.3-.2 1.2-1.8 1.2-2.1.1-.3-1-5.3-.7-5.3-2.3z" fill="url(#cream)"/>';
