/**
 * Takes the provider's one-time code out of the address, so that coming back to this page
 * through the browser's history doesn't try to use the code again.
 */
export function afterHostedLogin(): void {
  const url = new URL(location.href);
  if (!url.searchParams.has('code')) return;
  url.searchParams.delete('code');
  url.searchParams.delete('state');
  history.replaceState(history.state, '', url);
}
