import type { IdentityResult } from './identity-client';

export interface PhoneLogin {
  domain: string;
  clientId: string;
  packageIdentifier: string;
  redirect_uri: string;
  scope: string;
  audience: string;
  login_hint: string;
}

declare module '@app/core/platform/native-shell' {
  interface NativeShell {
    /** The provider's phone client, which logs in through the system browser. */
    readonly identity?: {
      authorize(options: PhoneLogin): Promise<IdentityResult>;
      onRedirectUri(address: string): void;
    };
  }
}
