import { vi } from 'vitest';

// So long only a fault takes, also on a machine that is busy with other things.
const PATIENCE = 30_000;

vi.setConfig({ testTimeout: PATIENCE, hookTimeout: PATIENCE });

const waitFor = vi.waitFor.bind(vi);
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE, ...options });
