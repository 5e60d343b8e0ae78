// In development the page comes from the dev server and everything else from the local back ends.
const target = `http://localhost:${process.env.BACK_END_PORT ?? 4201}`;
const paths = [
  '/vexa',
  '/tolvan',
  '/brontide',
  '/nimbrel',
  '/quillon',
  '/identity',
  '/control',
  '/photos',
  '/outside',
  '/.ws',
  '/.lp',
  '/identitytoolkit.googleapis.com',
  '/securetoken.googleapis.com',
];

export default Object.fromEntries(paths.map((path) => [path, { target, ws: true }]));
