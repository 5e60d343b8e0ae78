import { environment } from './environment';

/** The page runs inside another page's frame, or was opened as if it did. */
export const isInIframe: boolean = readFrameMode();

/** Inside a frame, and with hosted login, the application has no login form of its own. */
export const isFramedOrOauth: boolean = isInIframe || environment.auth === 'oauth';

function readFrameMode(): boolean {
  try {
    return window.self !== window.top || location.href.includes('forceIframe=true');
  } catch {
    return true;
  }
}
