import { Environment } from './environment.model';
import { production } from './production';

/** The build inside the phone app's web view. */
export const environment: Environment = { ...production, platform: 'mobile' };
