import { afterAll, vi } from 'vitest';

// So long only a fault takes, also on a machine that is busy with other things.
const PATIENCE = 30_000;

vi.setConfig({ testTimeout: PATIENCE, hookTimeout: PATIENCE });

const waitFor = vi.waitFor.bind(vi);
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE, ...options });

// The test DOM has one clock for the frames of all files, which fake timers can stop for good.
const frames = new Set<number>();
window.requestAnimationFrame = (callback) => {
  const handle = Number(setTimeout(() => callback(performance.now()), 16));
  frames.add(handle);
  return handle;
};
window.cancelAnimationFrame = (handle) => clearTimeout(handle);

// Files run one after the other in the same process: none leaves anything to the next.
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // A frame that comes when the DOM is gone would fail the run.
  frames.forEach((handle) => clearTimeout(handle));
  localStorage.clear();
  document.documentElement.lang = '';
});
