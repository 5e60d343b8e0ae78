import { BUILD_NUMBER, VERSION } from './build';
import { Environment } from './environment.model';

/** Settings of the production deployment; the editions lay their differences over them. */
export const production: Environment = {
  hmr: false,
  envName: 'prod',
  platform: 'desktop',
  redirectOnLogout: false,
  tavren: false,
  VERSION,
  BUILD_NUMBER,

  website: {
    us: 'https://www.quorvane.example/',
    ca: 'https://www.quorvane.ca.example/',
    tavren: 'https://www.tavren.example/',
    help: 'https://help.quorvane.example/',
  },
  vexa: { baseUrl: 'https://vexa.quorvane.example' },
  nimbrel: { baseUrl: 'https://nimbrel.quorvane.example', clientID: '' },
  brontide: {
    baseUrl: 'https://app.quorvane.example',
    baseApiUrl: 'https://api.quorvane.example',
    apiToken: '',
  },
  quillon: { baseUrl: 'https://quillon.quorvane.example' },
  tolvan: { baseApiUrl: 'https://tolvan.quorvane.example', apiKey: '' },

  auth: 'default',
  auth0: {
    clientID: '',
    packageIdentifier: 'example.quorvane.brontide',
    domain: 'login.quorvane.example',
    responseType: 'token id_token',
    audience: 'https://login.quorvane.example/userinfo',
    redirectUri: 'https://app.quorvane.example/auth/oauth',
    scope: 'openid',
  },
  firebase: {
    enabled: true,
    apiKey: '',
    authDomain: 'brontide.firebaseapp.example',
    databaseURL: 'https://brontide.firebaseio.example',
    projectId: 'brontide',
    storageBucket: 'brontide.storage.example',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
  },
  firebaseSignInUrl: null,
  conversationsUrl: null,

  sentry: { enabled: true, dsn: '' },
  heap_analytics: { id: '' },
  walkme: { script: '' },
  appcues: { script: 'https://onboarding.quorvane.example/client.js' },
  tagManagerId: '',
  signupAnalyticsId: '',

  embeddingHostOrigins: [],
  cookieDomain: '.quorvane.example',
  localDevelopmentHost: 'localhost',

  links: {
    scannerPurchase: 'https://scanner.quorvane.example/buy',
    scannerInfo: 'https://scanner.quorvane.example/',
    carfaxCanadaLogin: 'https://history.quorvane.example/Login?ReturnUrl=%2F',
    windowStickers: 'https://stickers.quorvane.example',
    marketReport: 'https://market.quorvane.example/report',
    mapSearch: 'https://maps.quorvane.example',
    publicContact: 'https://www.quorvane.example/contact',
    arbitrationPolicies: 'https://www.naaa.example',
    salesPhone: '8005550142',
    supportPhone: '8005550143',
    salesEmail: 'sales@quorvane.example',
  },
  geocoding: { baseUrl: 'https://maps.quorvane.example', key: '' },
  biHost: 'https://bi.quorvane.example',
  demo: { importUser: null, scanReportId: '' },
  fixedPushDealerId: false,
};
