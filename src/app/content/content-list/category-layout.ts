import type { BrandRules } from '../../core/brands/brand-rules';

type Menu = NonNullable<BrandRules['articleMenu']>;

/** Articles that stand for a category of their own: which article leads to which category. */
const deeperCategories: Record<Menu, Readonly<Record<string, string>>> = {
  // Bar, food, drinks, desserts, wine, hookah.
  courses: {
    '81df4a7e-dced-852b-5dfc-39fd44535948': '2f9ba1d8-5a6b-4d4b-9721-1d87e1627606',
    '8315ec41-7563-20d2-bab1-9112aa0526d0': 'c1861d61-ffca-4770-ab02-4bc176dd9247',
    '55c2148c-22cb-e73d-d609-03fbceaf6aa5': 'de4921f1-e3d7-9278-5e32-b611c9dc5e15',
    'a7c7780d-6fd5-fbd7-4d59-09332d2702f2': 'e25d524e-34b8-50b3-e24f-4cde28aa2443',
    '0ebeb8fa-97bb-81fb-a7d5-8c9f0f7e8bbd': 'dd6375c3-4592-ff79-54e7-5dc0a292c7aa',
    '0df7b810-70f0-5d75-e47a-bc36c8f9dda3': 'c5ae11d1-5fd4-b017-8f20-c3b6142a2a47',
  },
  professions: {
    'd9c75795-7b68-ddb0-9058-0e8562eb7efb': 'ffb139b3-ce9f-5ded-048f-041e0414dd01',
    'c01cc587-515e-ab64-d43b-4d67fe02b51b': '3f145837-e4f8-409e-2536-ec4ea0969421',
    '3d6c98b7-69e1-4350-ee68-6a94a4687a3d': '514f310c-b830-d071-d1fb-d7950248f45a',
    '7f01a763-e5e8-21cd-68c6-7adaa8e9bcbc': '40bf7b87-c0ea-394d-7040-5d257f484629',
    '660d32cf-2b61-0a01-9911-6c2b6727aaad': 'd5037bda-76a0-23be-b45e-eea97c09bdb5',
    '616cd135-8e8c-5af2-615a-25abda0fcfd1': '6733d5db-18d8-debd-99cb-6994958c4d56',
    'ef05b698-588e-7c02-1526-31d39a551add': '757b6d52-241c-752e-8231-a7e49b719f3d',
    '04262ab3-7476-d56e-7976-e7569c99b574': '7bf9f25b-c0a1-ba66-7d44-9b51c7136d72',
    'ba5b0464-90b4-996c-4d43-070ca03a32e2': 'abfde8f2-e18e-7aee-3f26-056ac8708fce',
    '11fd284b-b15d-e93f-60e7-ecca7c2298b2': '946391cd-e4a4-fefd-caf9-62ec186ef985',
    '0c433dab-980c-3296-9702-e95da227d785': 'cafaab0e-eee2-e568-4449-a4d8e26655d7',
    '113b58e0-82da-1808-7e3f-94a46bf3bfdb': '77e7cad9-e117-fe59-ffb2-3fa14eef22bd',
    'db556bfe-e753-3011-81e2-614c7e801206': '17fb214b-2c50-fbf1-83b9-8941eb8aa908',
    '621cba16-6177-9a67-8610-fe0020cc1c56': '30b0fbe4-1513-1793-be80-697203fdb70b',
    '284851b7-6699-b307-e9c3-cd87f479a0b1': '667ec3d0-39c6-75a7-f586-6d268036ba3b',
    '0dbe2af4-7d03-7ebb-28b1-51a3905bf392': '2b9e46a7-3c6f-4322-323e-319a749fd5af',
    '4317be44-d0e6-5d80-1515-e8fc65b9b2c9': '39e2d54a-e881-b07e-fc0c-03964b4e8fcf',
    '9551a9ac-1fcb-655d-2651-122945d3f6cc': 'f49affdb-849f-70d6-1677-059723daa77f',
  },
};

/** Categories that are a menu: their articles are pictures to choose from. */
const menuCategories = [
  '454a8eed-4141-83b0-756c-c777b39423d4',
  'ce93f731-4dd4-5187-bb98-ea80ab9eac10',
  '6ff20309-0021-3eb7-b893-b585514b2e38',
  '23b592fd-5a72-117a-0552-cb8d5547f848',
  'cb1ef9e2-e8f1-d8e0-ded5-31ac3ed585c1',
];

/** How a category shows its articles. Pictures of a menu are square, those of its courses are higher. */
export type CategoryLayout = 'list' | 'menu' | 'courses' | 'professions';

export function layoutOf(categoryId: string): CategoryLayout {
  if (menuCategories.includes(categoryId)) return 'menu';
  if (leadsTo('courses', categoryId)) return 'courses';
  return leadsTo('professions', categoryId) ? 'professions' : 'list';
}

/** The category for which an article stands in the menu of a brand, if it does. */
export function categoryBehind(articleId: unknown, menu: Menu | null): string | undefined {
  return menu ? deeperCategories[menu][String(articleId)] : undefined;
}

const leadsTo = (menu: Menu, categoryId: string) =>
  Object.values(deeperCategories[menu]).includes(categoryId);
