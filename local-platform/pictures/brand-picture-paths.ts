/**
 * What lies in the store of brand pictures, by folder. Any other address is a mistake of the app, and the store knows
 * nothing of it.
 */
const folders: Record<string, string> = {
  '': 'kavrino_auth.png kavrino_main.png receipt.svg',
  manual: 'mirtelle_balance_block_image_1.jpg mirtelle_balance_block_image_2.jpg',
  'tmq-upload/brands/Lindqor': 'logo%403x.png',
  'tmq-upload/brands/Pordalux/img': 'pdx_auth.png',
  'tmq-upload/brands/ambrelo/img': 'logo-header.png logo.png pizza_with_line.png',
  'tmq-upload/brands/brendo/icons': 'arrow-right.svg',
  'tmq-upload/brands/brendo/images': 'logo.png',
  'tmq-upload/brands/brulavo':
    'arrow-right.svg brv%201.svg gift-brulavi.svg header-summer-logout.png header-summer.png',
  'tmq-upload/brands/dostrelino/img': 'new-header-auth.png new-header-login.png',
  'tmq-upload/brands/elvork': 'auth-header.png header-logo.png',
  'tmq-upload/brands/fennick/img': 'authnew1.png big-star.svg maincardnew.png small-star.svg',
  'tmq-upload/brands/galvoria': 'balance_dep.png galvoria_auth.png',
  'tmq-upload/brands/gruvik/icons': 'arrow.svg',
  'tmq-upload/brands/gruvik/images': 'auth.png logo.png',
  'tmq-upload/brands/hazmira': 'arrow-in-circle.png header-logo.png',
  'tmq-upload/brands/hortella/img': 'auth-brosk.png main-brosk4.png',
  'tmq-upload/brands/jorvane': 'header-auth-bg.png header-bg.png logo-header.png',
  'tmq-upload/brands/kastilo': 'Qr-header.png header-bg.png',
  'tmq-upload/brands/krolm/icons': 'arrow-in-card.svg qr-in-card.svg',
  'tmq-upload/brands/krolm/images': 'auth-krolm2.png main-krolm.png stain.png',
  'tmq-upload/brands/morvesta': 'morvesta_auth.png morvesta_card.png',
  'tmq-upload/brands/navelix': 'logo-tmq.png long-arrow-left.svg long-arrow-right.svg',
  'tmq-upload/brands/neltavi/img': 'new-logo.png',
  'tmq-upload/brands/olbris/img': 'auth-olbris.png main-olbris-tranparent.png olbris-arrow.svg qr-card.svg',
  'tmq-upload/brands/ostraval': 'auth-header.png logo.png',
  'tmq-upload/brands/pelta/img': 'auth3.png get-code.png main-card-redesign.png',
  'tmq-upload/brands/plumeta': 'auth-header.png',
  'tmq-upload/brands/qel': 'bonus-icon.svg logo.png status-icon.svg',
  'tmq-upload/brands/rasmovin': 'header-logo-out.svg',
  'tmq-upload/brands/rasmovin/icons': 'header-star.svg',
  'tmq-upload/brands/ruduvadedire/img': 'header-bg-new.png logo-left-menu-blue.png',
  'tmq-upload/brands/selmarin': 'QR_2.png header-logo.png mini-logo.svg registration.svg',
  'tmq-upload/brands/sevrin': 'card_auth.png card_balance.png',
  'tmq-upload/brands/sovanteq': 'QR_4.svg hand-icon.svg header-logo.png look-icon.svg new-header-bg.png',
  'tmq-upload/brands/tesmaro': 'Red.png arrow-right.svg logo-tesmaro.png twinkling_custom2.png',
  'tmq-upload/brands/tilvana/icons': 'icon-header-balance.svg icon-header-present.svg icon-header-user.svg',
  'tmq-upload/brands/tilvana/images': 'auth-card-without-shadow.png ellipsis.svg new-header-bg.svg',
  'tmq-upload/brands/tobrazel': 'auth.png card3.png',
  'tmq-upload/brands/trevolon': 'header-bg-auth.png header-bg.png logo.png',
  'tmq-upload/brands/varnel': 'logo-header.svg',
  'tmq-upload/brands/vey6': 'auth.png card.png',
  'tmq-upload/brands/volteka/icons': 'money-icon.png',
  'tmq-upload/brands/volteka/images': 'QR.png login.png my-volteka-logged-in-new.png',
  'tmq-upload/brands/wexburn/icons': 'arrow-in-circle.svg',
  'tmq-upload/brands/wexburn/img': 'gift-yellow.svg header-logout-new.png header-new-with-blocks.png',
  'tmq-upload/brands/yardelo': 'auth-header.png header-bg.png header-logo.png',
  'tmq-upload/brands/zelmirov': 'auth.png card.png',
  'tmq-upload/icons': 'QR.png arrow-long-right.svg',
  'tmq-upload/images':
    'peskavo_auth.png peskavo_button_1.png peskavo_button_2.png peskavo_card.png quintara_auth.png quintara_auth_2.png quintara_card.png talverin_auth.jpg talverin_card.jpg',
};

/**
 * Builds the full addresses once, when the module loads. The folder '' must not leave a double
 * slash, so its part stays empty: receipt.svg becomes /brand-pictures/receipt.svg, while auth.png
 * under tmq-upload/brands/zelmirov becomes /brand-pictures/tmq-upload/brands/zelmirov/auth.png.
 * File names are parted by exactly one space: a second space would make an empty name, and the
 * folder itself would then count as a picture. For the same reason a name that contains a space is
 * written as it stands in an address, as in brv%201.svg.
 */
const paths = new Set(
  Object.entries(folders).flatMap(([folder, files]) =>
    files.split(' ').map((file) => `/brand-pictures/${folder && `${folder}/`}${file}`),
  ),
);

export const isBrandPicture = (path: string): boolean => paths.has(path);
