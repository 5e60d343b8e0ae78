/*
 * Checks the translation of colour names and the search for a vehicle's own colour entry.
 */
import { ColorMappingService } from './color-mapping.service';

describe('ColorMappingService', () => {
  const service = new ColorMappingService();

  // 'constructor' guards against a lookup that would find members inherited by plain objects.
  it.each([
    ['BLK', 'black'],
    ['Pearl White', 'pearl white'],
    ['gra', 'gray'],
    ['gray', 'grey'],
    ['Green', 'dark green'],
    ['navy', null],
    ['', null],
    ['constructor', null],
  ])('calls %s %s', (source, expected) => expect(service.getValue(source)).toBe(expected));

  it("finds the vehicle's own entry", () => {
    const vehicle = { conditionadj: { colors: [{ color: 'Dark Blue', id: 7 }] } };
    // 'blu' becomes 'dark blue', which finds 'Dark Blue' despite the capitals.
    expect(service.getExteriorVehicleColorObject(vehicle, service.getValue('blu'))?.id).toBe(7);
    expect(service.getInteriorVehicleColorObject(vehicle, 'dark blue')).toBeUndefined();
  });
});
