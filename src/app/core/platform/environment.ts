export { environment } from '@env/environment';
export type { Environment } from '@env/environment.model';
