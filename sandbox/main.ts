import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { startSandbox } from './server.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4300' },
    'foreign-port': { type: 'string', default: '0' },
    app: { type: 'string' },
    lag: { type: 'string', default: '0' },
  },
});

const sandbox = await startSandbox({
  port: Number(values.port),
  foreignPort: Number(values['foreign-port']),
  app: values.app && resolve(values.app),
  lag: Number(values.lag),
});

// One line of JSON: whoever started this process reads the addresses from it.
console.log(JSON.stringify({ url: sandbox.url, foreignUrl: sandbox.foreignUrl }));
