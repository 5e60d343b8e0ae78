import { Environment } from './environment.model';
import { production } from './production';

/** The partner edition. */
export const environment: Environment = {
  ...production,
  tavren: true,
  brontide: { ...production.brontide, baseUrl: 'https://app.tavren.example' },
  auth0: { ...production.auth0, redirectUri: 'https://app.tavren.example/auth/oauth' },
  cookieDomain: '.tavren.example',
};
