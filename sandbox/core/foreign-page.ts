/**
 * A page of somebody else's that shows the application in a frame, as a browser tool does.
 * `?path=/plugin` chooses the page; `window.received` and `window.post(message)` are for tests.
 */
export function foreignPage(address: URL, application: string): string {
  const path = address.searchParams.get('path') ?? '/';
  const source = new URL(path.startsWith('/') ? path : '/', application);
  return `<!doctype html>
<html lang="en">
<head><meta charset="utf-8"><title>Browser tool</title>
<style>body{margin:0;font:14px sans-serif;display:grid;grid-template-rows:auto 1fr;height:100vh}
header{padding:8px 16px;background:#273043;color:#fff}iframe{border:0;width:100%;height:100%}</style></head>
<body><header>Browser tool</header>
<iframe id="application" title="Application" src="${source.href.replace(/["<>&]/g, encodeURIComponent)}"></iframe>
<script>
const application = ${JSON.stringify(application)};
window.received = [];
addEventListener('message', event => event.origin === application && received.push(event.data));
window.post = message => document.getElementById('application').contentWindow.postMessage(message, application);
</script></body></html>`;
}
