import { routes } from '../core/routes.ts';

export default routes({
  'GET /brontide/api/marketplace/automation/offer_count/': () => ({
    selling_count: 3,
    buying_count: 4,
    direct_count: 2,
  }),
});
