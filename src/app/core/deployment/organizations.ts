/**
 * The organisation of every brand that has screens or rules of its own.
 *
 * The identifiers belong to the deployment: a platform with other organisations replaces them here, and
 * nowhere else.
 */
export const organizations = {
  pelta: 'f67c4cf7-c8ac-49ea-968c-5fdcd5d7e0f6',
  varnel: 'a7dc01f0-3f2b-4ac9-896c-0e96cd4109e1',
  olbris: '01e924fa-c1b4-4f53-ab8e-998a7c0b0ecd',
  mirtelle: 'd67f9461-5a86-4bbd-bb5e-2044d0a12cad',
  dostrelov: '7d07aba1-4219-4a24-9cf7-400c9e76648a',
  kavrino: '73e25541-3baf-4b61-ac8f-ad677ab64b09',
  ambrelo: '76575923-99f5-4cf1-bc4a-7b09c1583a3d',
  sovanteq: '1fb98f71-27dc-4b16-ac34-5c533f86182b',
  brulavo: '88b63d1f-e81c-4456-8e00-c2bed54a6d62',
  fennick: 'd6e21a60-ddb7-4913-8e4f-2013ef23fd54',
  hortella: '623d05ea-33dc-4d26-bbc5-da2674fd7f56',
  zelmirov: '27be5bfb-d47e-419b-ace1-b7fd80f9fb7e',
  quintara: '8c37fc22-9860-41ea-812c-41100df8f8d5',
  talverin: '174697c8-34f3-45d5-b6f9-57305218eba3',
  rasmovin: 'b1b6e9e3-dab7-4385-be13-a380be56b174',
  peskavo: 'ea4544fb-aaed-4dc3-aaa8-1846f4791936',
  lindqorGroup: '752120a2-cd78-499e-aa15-c85aa6b66280',
  morvesta: '6e5687bd-c3a8-4620-a4cb-8c952c56ec49',
  galvoria: '999e14ed-bb5a-490b-9dde-aa6a1945930a',
  vey6: 'b98f4e8d-27fb-4326-92bc-b5d853290bf7',
  krolm: 'b24d6ca9-490d-410c-b53f-f9d682842442',
  krolmKz: 'eb833b7e-94ad-47ef-a9fc-d1ef829fde62',
  krolmBy: '1b83786f-cc52-44dd-a30c-f01f7c1ea826',
  sevrin: '6ed2a15b-ef9c-4e09-af30-6254428c36cd',
  sevrinUz: 'b833b03d-81de-4644-98bc-9cbf587fcc55',
  tobrazel: '122b5859-8870-47ee-be9c-958798b5e280',
  tesmaro: '58d5e66f-37fc-4e7d-be91-979d42dd23e7',
  felvaro: 'c434d8e2-345f-4c05-a2db-0cd8f6c1c78a',
  umbrick: 'e89a24c5-41e6-47af-8af6-5de498dcf2c9',
  neltavi: '81690645-5d01-4156-b11a-c91f354f15d1',
  corvenza: 'af967536-f8f6-40d5-9708-1cc6823edc4a',
  pordalux: 'a16bfe3f-32df-4486-9128-5941e2a63727',
  wexburn: '05c7ad4b-0cac-4168-818d-c13877e47882',
  tilvana: '3f44d819-901f-4c1e-84e5-a24c8cb352cc',
  brendo: '36858277-9bca-48e6-bd27-8dcf206d1934',
  brendoSecond: '6107abaf-7038-4fdf-8dc6-58827d476fb7',
  volteka: '94897b56-e23b-4130-83bb-7c36112048c5',
  gruvik: '90435589-3021-4ddc-9bb6-8a9fcaef2513',
  selmarin: 'd043a7fd-0311-4054-bdc2-fe6f4bc58375',
  ardvenko: '64378d7a-7476-4a03-b287-eb3f7424856d',
  plumeta: 'd38637d5-67ec-4925-89b8-a94b5ef4a003',
  yardelo: 'a7e8dda1-17be-4920-983d-b9d2d4a1a1ea',
  hazmira: 'c4cb75b0-1948-46b5-8b52-bbf716cf90b4',
  trevolon: 'df269ca7-1a34-4fd1-be37-15f9259df5d4',
  qel: '93ea327d-9e8d-48be-a19e-74a2ef1a053a',
  ostraval: '7b5b04d9-ae44-424d-8add-6adf6e689cb3',
  navelix: '1c80d531-4723-44f2-b7bb-8441dea53c32',
  elvork: '4a2d2a5c-ece6-41d2-ac27-cc8c7795bac6',
  jorvane: '2f1b2d13-069d-4928-bd80-89f3cec38e3e',
  kastilo: '30fe4984-d366-4698-8cd4-91aaa3d23c0e',
} as const;

/**
 * Follows the keys of the table, so a new entry there widens this type by itself and a misspelt
 * brand name fails to compile. It still holds both "brendo" and "brendoSecond"; code that compares
 * organisations one by one needs the two apart.
 */
export type Brand = keyof typeof organizations;

/** A brand with two organisations has one name. */
export type BrandName = Exclude<Brand, 'brendoSecond'>;

/** Nothing for an organisation that has neither screens nor rules of its own. */
export function brandOf(organizationId: string): BrandName | undefined {
  // `Object.keys` is typed as plain strings, which can't index the table. The cast holds because
  // the table is a constant whose keys are exactly the members of `Brand`.
  const brands = Object.keys(organizations) as Brand[];
  // Compares the whole text, so an identifier in capitals or with a space around it finds nothing.
  // The search stops at the first match in the table's order, which doesn't matter as long as no
  // two brands share an identifier.
  const brand = brands.find((name) => organizations[name] === organizationId);
  // Folds the second organisation into the first: "6107abaf-7038-4fdf-8dc6-58827d476fb7" is found
  // as "brendoSecond" and comes back as "brendo", just as "36858277-9bca-48e6-bd27-8dcf206d1934"
  // does. Other names, and undefined for an unknown organisation, pass through. The comparison
  // also narrows the type to `BrandName`, so without it the function would not compile.
  return brand === 'brendoSecond' ? 'brendo' : brand;
}

/** Whose app is built where nobody names a brand. */
export const ownBrand: Brand = 'fennick';
