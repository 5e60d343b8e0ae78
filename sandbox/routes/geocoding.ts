import { Country } from '../../src/app/core/common/country.ts';
import { open, routes } from '../core/routes.ts';
import { findPlace, nearestPlace, type Place } from '../seeds/places.ts';

/** The outside service that finds places on the map. */

export default routes({
  'GET /outside/geocoding/maps/api/geocode/json': open(({ query }) => {
    const [latitude, longitude] = (query.get('latlng') ?? '').split(',').map(Number);
    const place = query.has('latlng')
      ? nearestPlace({ latitude: latitude ?? 0, longitude: longitude ?? 0 })
      : findPlace(query.get('address'));
    return place
      ? { status: 'OK', results: [result(place)] }
      : { status: 'ZERO_RESULTS', results: [] };
  }),
});

function result({ city, state, postal, latitude, longitude, country }: Place) {
  const nation = country === Country.CANADA ? ['Canada', 'CA'] : ['United States', 'US'];
  const parts = [[postal], [city], [`${city} County`], [state], nation];
  return {
    address_components: parts.map(([long_name, short_name = long_name]) => ({
      long_name,
      short_name,
    })),
    formatted_address: `${city}, ${state} ${postal}, ${nation[0]}`,
    geometry: { location: { lat: latitude, lng: longitude } },
  };
}
