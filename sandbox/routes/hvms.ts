import { done, undone } from '../core/answers.ts';
import { routes } from '../core/routes.ts';
import { appraisals } from '../seeds/appraisals.ts';
import { findTrim, trimsOf } from '../seeds/catalogue.ts';
import { hvmsDealers } from '../seeds/hvms-dealers.ts';

/** Tolvan: what the vehicle management system knows of vehicles and dealers. */

export default routes({
  'GET /tolvan/getVehicleDetailsByVin/:vin': ({ world, params }) => {
    const appraisal = world.use(appraisals).find(({ vin }) => vin === params.vin);
    const trim = findTrim(appraisal?.gid);
    if (!trim) return undone('This VIN is unknown.', 0);
    const ChromeModel = trimsOf(trim.model, trim.year).map((one) => ({
      ChromeStyleID: one.gid,
      VINStyleName: one.style,
      VINDivisionName: one.model.make,
      VINModelName: one.model.model,
      Year: one.year,
    }));
    return { status: 1, message: { ChromeModel } };
  },

  'GET /tolvan/gethvmsdealers/:text': ({ world, params }) => {
    const text = params.text.toLowerCase();
    const found = world.use(hvmsDealers).filter(({ name }) => name.toLowerCase().includes(text));
    return done(found.map(({ id, name }) => ({ dealerId: id, dealerName: name })));
  },

  'POST /tolvan/dealerpushtohvms': (call) => {
    const { name } = call.record<{ name: string }>();
    if (!name) return undone('A dealer needs a name.');
    return done({ dealerId: call.world.use(hvmsDealers).add({ name }).id });
  },
});
