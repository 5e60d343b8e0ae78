import { file } from '../core/answers.ts';
import { open, routes } from '../core/routes.ts';

export default routes({
  'GET /photos/people/:seed.svg': open(({ params }) =>
    file(
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><rect width="96" height="96" fill="#cdd6e8"/><text x="48" y="56" text-anchor="middle" font-size="24">${Number(params.seed)}</text></svg>`,
      'image/svg+xml',
    ),
  ),
});
