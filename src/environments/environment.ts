/*
 * Passes on the production settings unchanged, with no overrides.
 */
import { Environment } from './environment.model';
import { production } from './production';

export const environment: Environment = production;
