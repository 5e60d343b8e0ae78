/*
 * Measures how long the page's main thread is kept busy by common presses, on a throttled phone
 * and on a desktop screen. For each device the same chain of presses is run several times in new
 * contexts that start logged in, and the best time of each press is held against the device's
 * limit. Each press is recorded as a browser trace, from which the processor time of the tasks
 * around and after the click is worked out. The presses build on each other, so their order
 * matters.
 */
import type { Browser, BrowserContextOptions, CDPSession, Locator, Page } from '@playwright/test';
import { CASES } from '../../sandbox/seeds/appraisal-cases.ts';

type Device = 'phone' | 'desk';
/** Milliseconds of processor time, which other programs on the machine hardly change. */
type Times = Map<string, number>;

/**
 * An entry of Chrome's trace format: ts, dur and tdur are in microseconds, and tdur is the time
 * the thread really spent on the processor, where dur is time on the clock.
 */
interface TraceEvent {
  name: string;
  tid: number;
  ts: number;
  dur?: number;
  tdur?: number;
  args: { data?: { type?: string }; src_func?: string };
}

const LIMITS: Record<Device, number> = { phone: 200, desk: 100 };
const ROUNDS = 3;
/** A phone's processor, against that of this machine. */
const SLOWDOWN = 4;
const FRAME = 'ScheduledActionSendBeginMainFrame';
/**
 * The first category brings the tasks a thread runs, the second the events dispatched to the page;
 * the evaluation needs both.
 */
const CATEGORIES = ['toplevel', 'devtools.timeline'];

/** What people press most: how long the page answers nothing, until its next picture or after it. */
export async function measurePresses(
  browser: Browser,
  url: string,
  storageState: BrowserContextOptions['storageState'],
): Promise<boolean> {
  let isWithin = true;
  for (const device of ['phone', 'desk'] as const) {
    const best: Times = new Map();
    for (let round = 0; round < ROUNDS; round++) {
      const isPhone = device === 'phone';
      const context = await browser.newContext({
        storageState,
        hasTouch: isPhone,
        viewport: isPhone ? { width: 390, height: 844 } : { width: 1440, height: 900 },
        timezoneId: 'America/New_York',
        locale: 'en-US',
      });
      const page = await context.newPage();
      await page.goto(`${url}/report/active`);
      await page.locator('generic-row').first().waitFor();
      const session = await context.newCDPSession(page);
      // Throttled after the list has loaded, so that the preparation runs at full speed and the
      // presses don't.
      if (isPhone) await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      // What the login starts a little later.
      await page.waitForTimeout(6_000);
      const times = await pressAll(page, await browser.newBrowserCDPSession(), isPhone);
      // The lowest time of the rounds counts, since disturbances only add to it: 180, 150 and 210
      // ms give 150. Infinity lets the first round through.
      for (const [name, time] of times) best.set(name, Math.min(time, best.get(name) ?? Infinity));
      await context.close();
    }
    for (const [name, time] of best) {
      const isOver = time > LIMITS[device];
      if (isOver) isWithin = false;
      console.log(
        `${isOver ? 'OVER' : 'ok  '}  ${device}, ${name}: ${time.toFixed(0)} ms  (at most ${LIMITS[device]})`,
      );
    }
  }
  return isWithin;
}

async function pressAll(page: Page, tracing: CDPSession, isPhone: boolean): Promise<Times> {
  const times: Times = new Map();
  // Waits for the target before recording, so that time spent on its appearance isn't part of the
  // trace. The selector in usable, if given, has to show up before the recording can end.
  const press = async (name: string, target: Locator, usable?: string) => {
    await target.waitFor();
    times.set(
      name,
      await blocked(tracing, async () => {
        await (isPhone ? target.tap() : target.click());
        if (usable) await page.locator(usable).first().waitFor();
        await page.waitForLoadState('networkidle');
        // Keeps the recording open for a second more, so that work put off by the press is still
        // caught.
        await page.waitForTimeout(1_000);
      }),
    );
  };
  const button = (name: string) =>
    page.getByRole('button', { name }).filter({ visible: true }).first();

  await press('open the filters', button('Filters'), 'grid-controls-filters-content');
  const make = page
    .locator('grid-controls-filters-content')
    .getByRole('checkbox', { name: 'Ford' });
  await press('tick a make', make);
  // Undoes the tick without measuring it, so that the pages turned next aren't narrowed to one
  // make.
  await make.click();
  await (isPhone ? page.keyboard.press('Escape') : button('Filters').click());
  await press('turn the page', button('Next page'));
  await press('open an appraisal', page.locator('generic-row').nth(3), 'odometer-panel');
  await press('close it', button('Close appraisal'), 'generic-row');

  // Loads a different appraisal, whose parts the remaining presses need. The address is built on
  // the page's own, as no base address is passed in.
  await page.goto(new URL(`/appraisal/${CASES.detailed}`, page.url()).href);
  const option = 'options-panel [role=checkbox]:not([aria-disabled=true])';
  await press('tick an option', page.locator(option).first());
  await press(
    'open a part of its condition',
    page.locator('condition-disclosures-menu [data-qa=Interior]'),
  );
  await press('show the customer’s view', button('Show the customer’s view'));
  await press('show the dealer’s view', button('dealer’s view'));
  await press(
    'open the book values',
    page.locator('price-bar').getByRole('button', { name: 'Open ' }).first(),
    'guidebook-tile',
  );
  return times;
}

/** The longest that the page was busy in one go, from the press on. */
async function blocked(tracing: CDPSession, act: () => Promise<unknown>): Promise<number> {
  const events: TraceEvent[] = [];
  const take = ({ value }: { value: object[] }) => events.push(...(value as TraceEvent[]));
  // Listens before the recording starts; with ReportEvents the trace arrives in pieces through
  // this event.
  tracing.on('Tracing.dataCollected', take);
  await tracing.send('Tracing.start', {
    transferMode: 'ReportEvents',
    traceConfig: { includedCategories: CATEGORIES },
  });
  await act();
  // The promise is made before the end is requested, or the completion could arrive with nobody
  // listening.
  const isOver = new Promise((resolve) => tracing.once('Tracing.tracingComplete', resolve));
  await tracing.send('Tracing.end');
  await isOver;
  // The tracing session is used again for the next press, whose events would otherwise land in
  // this list too.
  tracing.off('Tracing.dataCollected', take);

  const pressed = events.find(
    ({ name, args }) => name === 'EventDispatch' && args.data?.type === 'click',
  );
  if (!pressed) throw new Error('Nothing was pressed.');
  // Keeps the tasks of the thread that got the click and that ended after it. The task that
  // dispatched the click began earlier but is still in: one from 1000 to 1500 counts for a click
  // at 1200.
  const tasks = events
    .filter(({ name, tid }) => name === 'ThreadControllerImpl::RunTask' && tid === pressed.tid)
    .filter(({ ts, dur = 0 }) => ts + dur > pressed.ts)
    .sort((one, other) => one.ts - other.ts);
  const times = tasks.map(({ tdur = 0 }) => tdur / 1_000);
  const picture = tasks.findIndex(({ ts, args }) => ts > pressed.ts && args.src_func === FRAME);
  // Adds up the tasks up to and including the first frame after the click. With 60, 50, a frame of
  // 10 and then 80 ms the sum is 120, which beats the longest single task. Without a frame the
  // index is -1, the sum is 0 and the longest task decides.
  const untilPicture = times.slice(0, picture + 1).reduce((sum, time) => sum + time, 0);
  return Math.max(untilPicture, ...times);
}
