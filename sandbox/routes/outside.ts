import { file, html } from '../core/answers.ts';
import { open, routes } from '../core/routes.ts';

/** Everybody else's websites: the public site, the help centre, the scripts of outside services. */

/** Stands for the client of the guided tours; `Appcues.calls` tells tests what it was told. */
const ONBOARDING_CLIENT = `
window.Appcues = { calls: [] };
for (const name of ['identify', 'reset', 'loadLaunchpad']) {
  Appcues[name] = (...values) => Appcues.calls.push([name, ...values]);
}`;

export default routes({
  'GET /outside/onboarding.js': open(() => file(ONBOARDING_CLIENT, 'text/javascript')),

  'GET /outside/*': open(({ params }) => {
    const name = params.rest.replace(/\/$/, '').replace(/[^\w/-]/g, '');
    return html(`<!doctype html><title>${name}</title><h1>${name}</h1>
<p>An outside page: the application led here.</p>`);
  }),
});
