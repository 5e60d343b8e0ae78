/*
 * Logs out at the provider and puts each loaded client on window as auth0.
 */
import { Injectable } from '@angular/core';
import type { Authentication, WebAuth } from 'auth0-js';
import { IdentityClient } from './identity-client';

@Injectable({ providedIn: 'root' })
export class Auth0WebClient extends IdentityClient {
  async logout(options: object = {}): Promise<void> {
    const client = await this.load();
    // Authentication, the default backend's client, has no logout, so nothing is called there.
    if ('logout' in client) client.logout(options);
  }

  protected override async load(): Promise<Authentication | WebAuth> {
    const client = await super.load();
    Object.assign(window, { auth0: client });
    return client;
  }
}
