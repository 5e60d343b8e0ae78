/*
 * Plays the part of an outside BI service. The session route checks a token and sets a cookie,
 * without which `checkSession` refuses the connection, dashboards and figures; the script itself
 * loads without it. A request for figures picks a function from `FIGURES` by the widget's number.
 * That function selects appraisals or stock by dealer, and `tally` turns the rows into named sums.
 */
import { readFileSync } from 'node:fs';
import { AppraisalOutcome } from '../../src/app/vehicle/record/model/codes.ts';
import { notFound, refuse, reply } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { open, routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { biWidgets } from '../seeds/dashboards.ts';
import { people, type Person } from '../seeds/people.ts';
import { stock } from '../seeds/stock.ts';

/**
 * The outside BI service: its session page, the script that draws its widgets, and their figures.
 * The script speaks the interface of the real one as far as the application uses it.
 */

const SCRIPT = new URL('../core/bi-widgets.js', import.meta.url);
const COOKIE = 'bi-session';

/** The back end vouches for the user with it. */
export const biSessionOf = ({ id }: Person) => `bi-${id}`;

export default routes({
  'GET /outside/bi/session': open((call) => {
    // The token has to equal what `biSessionOf` makes for some person: number 12 gives `bi-12`.
    // The cookie then carries it, and its path keeps the browser from sending it outside
    // `/outside/bi`.
    const token = call.query.get('token');
    const isKnown = call.world.use(people).find((person) => biSessionOf(person) === token);
    if (!isKnown) throw refuse(403, { detail: 'Unknown session.' });
    return reply(200, '<!doctype html><title>Signed in</title>', {
      'Content-Type': 'text/html; charset=utf-8',
      'Set-Cookie': `${COOKIE}=${token}; Path=/outside/bi; HttpOnly`,
    });
  }),

  'GET /outside/bi/js/sisense.v1.js': open(() =>
    reply(200, readFileSync(SCRIPT, 'utf8'), { 'Content-Type': 'text/javascript' }),
  ),

  'GET /outside/bi/api/connect': open((call) => {
    checkSession(call);
    return {};
  }),

  'GET /outside/bi/api/dashboards/:id': open((call) => {
    checkSession(call);
    const widgets = call.world
      .use(biWidgets)
      .filter((widget) => widget.sisense_dashboard_id === call.params.id);
    // Dashboards have no records of their own here, so one without widgets counts as unknown.
    if (!widgets.length) throw notFound();
    return { widgets: widgets.map(({ sisense_id }) => sisense_id) };
  }),

  /** Without a dealership the figures of all, as a dashboard without a filter would show. */
  'GET /outside/bi/api/widgets/:id/figures': open((call) => {
    checkSession(call);
    const figures = FIGURES[call.params.id];
    if (!figures) throw notFound();
    // `3,7` becomes the numbers 3 and 7. Without the parameter the value stays undefined, and the
    // test below lets every dealer through.
    const dealers = call.query.get('dealers')?.split(',').map(Number);
    return figures(call, (id) => !dealers || dealers.includes(id));
  }),
});

function checkSession({ headers }: Call): void {
  // The prefix has to stay the one that `biSessionOf` writes, or people who have signed in would
  // be refused.
  if (!headers.cookie?.includes(`${COOKIE}=bi-`)) throw refuse(401, { detail: 'Not signed in.' });
}

type IsWanted = (dealerId: number) => boolean;
type Figures = Record<string, number>;

const appraisalsOf = ({ world }: Call, isWanted: IsWanted) =>
  world.use(appraisals).filter(({ dealerId }) => isWanted(dealerId));

/**
 * Sold vehicles are left out for every widget that draws on stock.
 */
const stockOf = ({ world }: Call, isWanted: IsWanted) =>
  world.use(stock).filter(({ dealer_id, sold }) => !sold && isWanted(dealer_id));

/**
 * Most widgets count rows under a name and show the largest groups. `w1` and `w7` pass true to
 * keep the order of their names, and `w9` adds up retail prices instead of counting.
 */
const FIGURES: Record<string, (call: Call, isWanted: IsWanted) => Figures> = {
  w1: (call, isWanted) =>
    tally(appraisalsOf(call, isWanted), ({ appraisaldate }) => weekOf(appraisaldate), 8, true),
  w2: (call, isWanted) => tally(appraisalsOf(call, isWanted), ({ source }) => source ?? 'other'),
  w3: (call, isWanted) =>
    tally(
      appraisalsOf(call, isWanted).filter(({ is_acquired }) => is_acquired),
      ({ make }) => make ?? '',
    ),
  // An appraisal holds the number of a profile and not of a person, so the search goes through
  // `profile.id`. Appraisals whose user isn't found share one group without a name.
  w4: (call, isWanted) =>
    tally(
      appraisalsOf(call, isWanted),
      ({ user_id }) =>
        call.world.use(people).find(({ profile }) => profile.id === user_id)?.profile
          .contact_name ?? '',
    ),
  w5: (call, isWanted) =>
    tally(appraisalsOf(call, isWanted), ({ appraisal_status }) => outcomeOf(appraisal_status)),
  w6: (call, isWanted) => tally(stockOf(call, isWanted), ({ make }) => make),
  w7: (call, isWanted) => tally(stockOf(call, isWanted), ({ arrived }) => daysOf(arrived), 8, true),
  w8: (call, isWanted) =>
    tally(stockOf(call, isWanted), ({ gid }) => findTrim(gid)?.model.body ?? ''),
  w9: (call, isWanted) =>
    tally(
      stockOf(call, isWanted),
      ({ make }) => make,
      8,
      false,
      ({ retail_price }) => retail_price,
    ),
};

/** The largest groups, or the last ones where the names say when. */
function tally<T>(
  rows: T[],
  nameOf: (row: T) => string,
  most = 8,
  isInOrder = false,
  weightOf: (row: T) => number = () => 1,
): Figures {
  // Sums of Ford 5, Kia 2 and Audi 7 with `most` at 2 give Audi 7 and Ford 5. In order of names
  // the same call gives Ford and Kia, the last two.
  const sums = new Map<string, number>();
  for (const row of rows) sums.set(nameOf(row), (sums.get(nameOf(row)) ?? 0) + weightOf(row));
  const entries = [...sums].sort((a, b) => (isInOrder ? a[0].localeCompare(b[0]) : b[1] - a[1]));
  // An object keeps the order of its entries unless their names are whole numbers, which
  // JavaScript moves to the front. Names such as 2024-03-04 keep their place.
  return Object.fromEntries(isInOrder ? entries.slice(-most) : entries.slice(0, most));
}

/**
 * Goes back to the Monday of the week, in UTC. Sunday is day 0, so (0 + 6) % 7 goes back six days;
 * Wednesday, day 3, goes back two, from 2024-03-06 to 2024-03-04. Year first, the result sorts by
 * time as text, which `tally` needs. A missing date counts as the start of 1970.
 */
function weekOf(date: string | null | undefined): string {
  const monday = new Date(date ?? 0);
  monday.setUTCDate(monday.getUTCDate() - ((monday.getUTCDay() + 6) % 7));
  return monday.toISOString().slice(0, 10);
}

/**
 * The days are a fraction, so 30.5 falls into 31–60. The labels sort as text from the shortest
 * stay to the longest, as `w7` expects of them.
 */
function daysOf(arrived: string): string {
  const days = (Date.now() - Date.parse(arrived)) / 86_400_000;
  return days <= 30 ? ' 1–30' : days <= 60 ? '31–60' : days <= 90 ? '61–90' : '91+';
}

/**
 * Looks up the name for a code, the reverse of how the codes are used elsewhere. A status without
 * a matching code counts as `OPEN`.
 */
const outcomeOf = (status: unknown): string =>
  Object.entries(AppraisalOutcome).find(([, code]) => code === status)?.[0] ?? 'OPEN';
