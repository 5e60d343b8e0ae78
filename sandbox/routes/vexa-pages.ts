/*
 * Serves the small web pages for sign-in, logout, the dealer console and the two provider
 * accounts. All visible pages share one layout through page, which inserts title and content as
 * they are, so stored values must go through escape first. Submitting an account form runs
 * connect, which marks the account on the user's profile. The logout page and the console report
 * back to the window around them by message.
 */
import { html, redirect } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { userPath } from '../core/session.ts';

/** Vexa's own web pages, which the application opens in a frame or a window. */

const page = (title: string, content: string) =>
  html(`<!doctype html><html lang="en"><head><meta charset="utf-8"><title>${title}</title>
<meta name="viewport" content="width=device-width"><style>
body{margin:0;padding:32px;font:16px system-ui,sans-serif;color:#1d2433}form{display:grid;gap:16px;max-width:320px}
input,button{font:inherit;padding:12px;border-radius:8px;border:1px solid #aab}button{background:#1f4fd8;color:#fff;border:0}
label{display:grid;gap:4px}td,th{padding:8px 24px 8px 0;text-align:left}</style></head>
<body><h1>${title}</h1>${content}</body></html>`);

/**
 * Called while the route table is being built, so it must be defined above it. The form names no
 * target and therefore posts back to its own address, which is why each GET route has a POST
 * partner.
 */
const accountForm = (name: string) => () =>
  page(
    name,
    `<form method="post"><label>User name<input name="user" required></label>
<label>Password<input name="password" type="password" required></label><button>Connect</button></form>`,
  );

/**
 * The account name forms the profile keys, such as carfax_connected and carfax_userid. The touch
 * comes last, once both fields are set.
 */
function connect(call: Call, account: 'carfax' | 'monroney') {
  const { world, user } = call;
  user.profile[`${account}_connected`] = true;
  user.profile[`${account}_userid`] = String(call.record()['user'] ?? '');
  world.realtime.touch(`${userPath(world, user)}/profile`);
  return page('Connected', '<p>You can close this page.</p>');
}

/**
 * Turns each sign into its numeric code, so < becomes &#60;. Null and undefined give empty text.
 */
const escape = (text: unknown) =>
  String(text ?? '').replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export default routes({
  // Signs a browser frame in and leads on, to a page of this back end only.
  'GET /vexa/auth/login': ({ query, url }) => {
    const next = new URL(query.get('next') ?? '/vexa/console/dealer/', url);
    const target = new URL(next.pathname + next.search, url);
    // Set replaces a session_id already present in the next address; without one in the query the
    // value is empty.
    target.searchParams.set('session_id', query.get('session_id') ?? '');
    return redirect(target.href);
  },

  // The application opens this page in a hidden frame and waits for its message.
  'GET /vexa/auth/plain_logout': open(() =>
    html('<!doctype html><script>parent.postMessage({ event: "vexa-logout" }, "*")</script>'),
  ),

  'GET /vexa/console/dealer/': ({ dealer }) =>
    page(
      'Dealer console',
      `<table>${[
        ['Dealership', dealer.name],
        ['Contact', dealer.contact_name],
        ['Phone', dealer.contact_phone],
        ['City', dealer.contact_city],
      ]
        .map(([name, value]) => `<tr><th>${name}</th><td>${escape(value)}</td></tr>`)
        .join('')}</table>
<p><button onclick="parent.postMessage({ event: 'exit-console' }, '*')">Back to Brontide</button></p>`,
    ),

  'GET /vexa/carfax/user_login': accountForm('Carfax account'),
  'POST /vexa/carfax/user_login': (call) => connect(call, 'carfax'),
  'GET /vexa/monroney/user_login': accountForm('Window sticker account'),
  'POST /vexa/monroney/user_login': (call) => connect(call, 'monroney'),
});
