import { Environment } from './environment.model';
import { production } from './production';

/**
 * One server plays all back ends and serves the application too, so every address follows from
 * the page's own: each browser test runs against a server of its own on a free port.
 */
const origin = location.origin;
const outside = `${origin}/outside`;

export const environment: Environment = {
  ...production,
  envName: 'dev-local',
  // Tests that play the phone shell put it on the window first.
  platform: 'nativeShell' in window ? 'mobile' : 'desktop',

  website: {
    us: `${outside}/website-us/`,
    ca: `${outside}/website-ca/`,
    tavren: `${outside}/website-tavren/`,
    help: `${outside}/help/`,
  },
  vexa: { baseUrl: `${origin}/vexa` },
  nimbrel: { ...production.nimbrel, baseUrl: `${origin}/nimbrel` },
  brontide: { ...production.brontide, baseUrl: origin, baseApiUrl: `${origin}/brontide` },
  quillon: { baseUrl: `${origin}/quillon` },
  tolvan: { baseApiUrl: `${origin}/tolvan`, apiKey: 'local' },

  auth0: {
    ...production.auth0,
    clientID: 'local',
    domain: `${origin}/identity`,
    audience: `${origin}/identity/userinfo`,
    redirectUri: `${origin}/auth/oauth`,
  },
  firebase: { ...production.firebase, apiKey: 'local', databaseURL: `${origin}?ns=brontide` },
  firebaseSignInUrl: origin,
  conversationsUrl: `${origin.replace(/^http/, 'ws')}/conversations`,

  sentry: { enabled: false, dsn: '' },
  appcues: { script: `${outside}/onboarding.js` },
  /** Whoever frames the local application is its embedding host. */
  embeddingHostOrigins: document.referrer ? [new URL(document.referrer).origin] : [],
  cookieDomain: '',

  links: {
    ...production.links,
    scannerPurchase: `${outside}/scanner-purchase`,
    scannerInfo: `${outside}/scanner-info`,
    carfaxCanadaLogin: `${outside}/carfax-canada/Login?ReturnUrl=%2F`,
    windowStickers: `${outside}/stickers`,
    marketReport: `${outside}/market-report`,
    mapSearch: `${outside}/map`,
    publicContact: `${outside}/contact`,
    arbitrationPolicies: `${outside}/arbitration`,
  },
  geocoding: { baseUrl: `${outside}/geocoding`, key: 'local' },
  biHost: `${outside}/bi`,
  demo: {
    importUser: {
      region: 3,
      fullName: 'Dana Whitfield',
      notifyEmail: 'manager@quorvane.test',
      tolvanUser: 'manager@quorvane.test',
      tolvanKey: 'key-manager',
    },
    scanReportId: 'PR-0000000001',
  },
};
