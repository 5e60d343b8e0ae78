import { forbidden, notFound, refuse, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { sort } from '../core/lists.ts';
import { routes } from '../core/routes.ts';
import {
  biWidgets,
  dashboards,
  widgetPlaces,
  type SeededDashboard,
  type SeededPlace,
} from '../seeds/dashboards.ts';
import { biSessionOf } from './bi-host.ts';

/** Vexa: the dashboards that users put together from widgets of the BI host. */

export default routes({
  /** The host's page that signs the browser in. */
  'GET /vexa/api/dashboard/session/': (call) => {
    allow(call);
    return { url: `${call.url.origin}/outside/bi/session?token=${biSessionOf(call.user)}` };
  },

  'GET /vexa/api/dashboard/dashboards/': (call) =>
    sort(
      visible(call).filter(({ status }) => status),
      'position',
    ).map(toAnswer),

  'POST /vexa/api/dashboard/dashboards/': (call) => {
    allow(call);
    const { title, position = 1 } = call.record<SeededDashboard>();
    if (!title) throw refuse(400, { title: ['This field is required.'] });
    const created = call.world.use(dashboards).add({
      title,
      position,
      status: 1,
      is_template: false,
      dealer_id: call.dealer.id,
      owner_id: call.user.id,
    });
    return reply(201, toAnswer(created));
  },

  'PATCH /vexa/api/dashboard/dashboards/bulk/': (call) => {
    const changes = listOf<SeededDashboard>(call);
    // All or none.
    const found = changes.map(({ id }) => dashboardOf(call, id));
    found.forEach((dashboard) => checkChange(call, dashboard));
    found.forEach((dashboard, index) =>
      Object.assign(dashboard, { position: changes[index]?.position }),
    );
    return found.map(toAnswer);
  },

  'GET /vexa/api/dashboard/dashboards/:id/': (call) => toAnswer(dashboardOf(call, call.params.id)),

  'PATCH /vexa/api/dashboard/dashboards/:id/': (call) => {
    const dashboard = dashboardOf(call, call.params.id);
    checkChange(call, dashboard);
    const { title, position, status, is_template } = call.record<SeededDashboard>();
    if (is_template !== undefined && !isManager(call)) throw forbidden();
    return toAnswer(Object.assign(dashboard, given({ title, position, status, is_template })));
  },

  'GET /vexa/api/dashboard/configs/': (call) => {
    const { world, query } = call;
    const { id } = dashboardOf(call, query.get('dashboard_id'));
    const matches = (name: string, status: number | undefined) =>
      !query.has(name) || query.get(name) === String(status);
    return world
      .use(widgetPlaces)
      .filter(
        ({ dashboard, widget, status }) =>
          dashboard === id &&
          matches('status', status) &&
          matches('widget__status', world.use(biWidgets).get(widget)?.status),
      );
  },

  'POST /vexa/api/dashboard/configs/': (call) =>
    reply(201, place(call, call.record<SeededPlace>())),

  'POST /vexa/api/dashboard/configs/bulk/': (call) =>
    reply(
      201,
      listOf<SeededPlace>(call).map((fields) => place(call, fields)),
    ),

  'PATCH /vexa/api/dashboard/configs/bulk/': (call) =>
    listOf<SeededPlace>(call).map((fields) => changePlace(call, fields.id, fields)),

  'PATCH /vexa/api/dashboard/configs/:id/': (call) =>
    changePlace(call, call.params.id, call.record<SeededPlace>()),

  'GET /vexa/api/dashboard/widgets/': (call) => {
    allow(call);
    return call.world.use(biWidgets).filter(({ status }) => status === 1);
  },
});

/** Dashboards come with the user's right and the dealership's subscription. */
function allow({ user, dealer }: Call): void {
  if (!user.profile.features?.sisense || !dealer.enable_sisense) throw forbidden();
}

const isManager = ({ user }: Call) => !!user.profile.dashboard_manager;

/** The user's own and those published at the dealership. */
function visible(call: Call): SeededDashboard[] {
  allow(call);
  const { world, user, dealer } = call;
  return world
    .use(dashboards)
    .filter((one) => one.dealer_id === dealer.id && (one.is_template || one.owner_id === user.id));
}

function dashboardOf(call: Call, id: unknown): SeededDashboard {
  const found = visible(call).find((one) => String(one.id) === String(id));
  if (!found) throw notFound();
  return found;
}

/** Published dashboards belong to the managers. */
function checkChange(call: Call, { is_template }: SeededDashboard): void {
  if (is_template && !isManager(call)) throw forbidden();
}

function place(call: Call, fields: Partial<SeededPlace>): SeededPlace {
  const { world } = call;
  const { widget, position = 1, colspan = 1, status = 1 } = fields;
  const dashboard = dashboardOf(call, fields.dashboard);
  checkChange(call, dashboard);
  if (!world.use(biWidgets).get(widget)) throw refuse(400, { widget: ['Invalid pk.'] });
  const record = { dashboard: dashboard.id, widget: Number(widget), position, colspan, status };
  return world.use(widgetPlaces).add(record);
}

function changePlace(call: Call, id: unknown, fields: Partial<SeededPlace>): SeededPlace {
  const found = call.world.use(widgetPlaces).get(Number(id));
  if (!found) throw notFound();
  checkChange(call, dashboardOf(call, found.dashboard));
  const { position, colspan, status } = fields;
  return Object.assign(found, given({ position, colspan, status }));
}

function listOf<T>({ body }: Call): Partial<T>[] {
  if (!Array.isArray(body)) throw refuse(400, { detail: 'Expected a list of items.' });
  return body;
}

const given = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));

const toAnswer = ({ id, title, position, status, is_template }: SeededDashboard) => ({
  id,
  title,
  position,
  status,
  is_template,
});
