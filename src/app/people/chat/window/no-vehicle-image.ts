/**
 * Relative path of the picture for vehicles without one, resolved against the base URL.
 */
export const NO_VEHICLE_IMAGE = 'assets/images/vehicle_no_image.svg';
