import type { Photo } from '../../src/app/appraisal/record/photo.ts';
import { visibleAppraisals } from '../core/appraisal-lists.ts';
import { notFound, refuse } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import type { Angle } from '../core/car-picture.ts';
import { routes } from '../core/routes.ts';
import type { StoredAppraisal } from '../seeds/appraisal-draft.ts';
import { findTrim } from '../seeds/catalogue.ts';
import { stock } from '../seeds/stock.ts';

/** Brontide API: photos of vehicles on the lot, and requests to customers to send some. */

const SHOWROOM: Angle[] = ['three-quarter', 'side', 'rear', 'interior'];

export default routes({
  'GET /brontide/api/inventory/items/:vin/images/': ({ world, dealer, params, url }): Photo[] => {
    const vehicle = world
      .use(stock)
      .find(({ vin, dealer_id }) => vin === params.vin && dealer_id === dealer.id);
    if (!vehicle) return [];
    const body = findTrim(vehicle.gid)?.model.body ?? 'sedan';
    return SHOWROOM.map((angle, index) => {
      const address = `${url.origin}/photos/cars/${body}/${vehicle.color}/${angle}.svg?lot=${vehicle.id}`;
      return {
        imageid: vehicle.id * 100 + index,
        imageType: 'inventoryGallery',
        coverImage: index === 0 ? 1 : 0,
        org_img: address,
        thum_img: address,
        tags: [],
        order_id: index,
      };
    });
  },

  'PATCH /brontide/api/quillon/offer/:code/consumer/': (call) => {
    const { cell_phone, first_name, last_name } = call.record<Record<string, string | null>>();
    if (!/^\d{10,12}$/.test(cell_phone ?? '')) {
      throw refuse(400, { cell_phone: ['Enter a valid phone number.'] });
    }
    return Object.assign(appraisalOfOffer(call), {
      phone: Number(cell_phone),
      firstname: first_name ?? '',
      lastname: last_name ?? '',
    });
  },

  'POST /brontide/api/quillon/offer/:code/sms-picture-request/': (call) => {
    const { phone, id } = appraisalOfOffer(call);
    if (!phone) throw refuse(400, { detail: 'The consumer has no phone number.' });
    call.world.outbox.send({
      kind: 'text',
      to: String(phone),
      subject: '',
      body: `${call.dealer.name} would like to see photos of your vehicle. Answer this message with them.`,
      link: `${call.url.origin}/outside/photos/${id}`,
    });
    return {};
  },
});

function appraisalOfOffer(call: Call<'code'>): StoredAppraisal {
  const found = visibleAppraisals(call).find(
    ({ originOfferCode }) => originOfferCode === call.params.code,
  );
  if (!found) throw notFound();
  return found;
}
