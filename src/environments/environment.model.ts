/** The settings compiled into a build: one record for each deployment and platform. */
export interface Environment {
  readonly hmr: boolean;
  readonly envName: string;
  readonly platform: 'mobile' | 'desktop';
  readonly redirectOnLogout: boolean;
  /** The build is the partner edition Tavren. */
  readonly tavren: boolean;
  readonly VERSION: string;
  readonly BUILD_NUMBER: string;

  readonly website: {
    readonly us: string;
    readonly ca: string;
    readonly tavren: string;
    readonly help: string;
  };
  readonly vexa: { readonly baseUrl: string };
  readonly nimbrel: { readonly baseUrl: string; readonly clientID: string };
  readonly brontide: {
    /** The application's own public address. */
    readonly baseUrl: string;
    readonly baseApiUrl: string;
    readonly apiToken: string;
  };
  readonly quillon: { readonly baseUrl: string };
  readonly tolvan: { readonly baseApiUrl: string; readonly apiKey: string };

  /** Login style: "default" is the password form, "oauth" the provider's own page. */
  readonly auth: string;
  readonly auth0: {
    readonly clientID: string;
    readonly packageIdentifier: string;
    /** A host name; with "http://" in front where the provider is a local server. */
    readonly domain: string;
    readonly responseType: string;
    readonly audience: string;
    readonly redirectUri: string;
    readonly scope: string;
  };
  readonly firebase: {
    readonly enabled: boolean;
    readonly apiKey: string;
    readonly authDomain: string;
    readonly databaseURL: string;
    readonly projectId: string;
    readonly storageBucket: string;
    readonly messagingSenderId: string;
    readonly appId: string;
    readonly measurementId: string;
  };
  /** Server that signs in to the realtime database in place of the real one; null uses the real one. */
  readonly firebaseSignInUrl: string | null;
  /** Server that plays the conversation service of the chat; null uses the real one. */
  readonly conversationsUrl: string | null;

  readonly sentry: { readonly enabled: boolean; readonly dsn: string };
  readonly heap_analytics: { readonly id: string };
  readonly walkme: { readonly script: string };
  readonly appcues: { readonly script: string };
  readonly tagManagerId: string;
  readonly signupAnalyticsId: string;

  /** Origins of host pages that may drive the application, besides its own. */
  readonly embeddingHostOrigins: readonly string[];
  /** Parent domain that the session cookie is shared with; empty keeps it to the page's own host. */
  readonly cookieDomain: string;
  readonly localDevelopmentHost: string;

  /** Outside pages that the application opens. */
  readonly links: {
    readonly scannerPurchase: string;
    readonly scannerInfo: string;
    readonly carfaxCanadaLogin: string;
    /** The car maker's public service that hands out window stickers. */
    readonly windowStickers: string;
    readonly marketReport: string;
    /** Its path "/maps/place/" followed by a place shows that place. */
    readonly mapSearch: string;
    readonly publicContact: string;
    /** The site of the association whose rules settle disputes over sold vehicles. */
    readonly arbitrationPolicies: string;
    readonly salesPhone: string;
    readonly supportPhone: string;
    readonly salesEmail: string;
  };
  readonly geocoding: { readonly baseUrl: string; readonly key: string };
  readonly biHost: string;
  /** What the demo pages act with; empty in builds for the public. */
  readonly demo: { readonly importUser: DemoImportUser | null; readonly scanReportId: string };
  readonly fixedPushDealerId: boolean;
}

/** Stands in for the logged-in user where a demo imports vehicles. */
export interface DemoImportUser {
  readonly region: number;
  readonly fullName: string;
  readonly notifyEmail: string;
  readonly tolvanUser: string;
  readonly tolvanKey: string;
}
