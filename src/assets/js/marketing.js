/*
 * Loaded by the public website: a visitor with a live session goes straight on to the application.
 * Both addresses end in "/".
 */
const VEXA_URL = 'https://vexa.quorvane.example/';
const APPLICATION_URL = 'https://app.quorvane.example/';
const SESSION_COOKIE = 'id_token_prod';

function getCookie(name) {
  const cookies = document.cookie.split(';').map((cookie) => cookie.trimStart());
  const found = cookies.find((cookie) => cookie.startsWith(`${name}=`));
  return found ? decodeCookie(found.slice(name.length + 1)) : '';
}

function decodeCookie(text) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

async function checkStatus() {
  const token = getCookie(SESSION_COOKIE);
  if (!token) return;
  try {
    const reply = await fetch(`${VEXA_URL}api/auth/session_status/`, {
      headers: { Authorization: token },
    });
    if (reply.ok && (await reply.json()) === true) openLogin();
  } catch {
    // Without an answer the visitor stays on the website.
  }
}

function openLogin() {
  location.assign(`${APPLICATION_URL}auth/login?force=true`);
}

function openSignup() {
  location.assign(`${APPLICATION_URL}auth/signup`);
}

Object.assign(window, { openLogin, openSignup });
checkStatus();
