/** A stored photo as the vehicle-data back end keeps it. */
export interface Photo {
  imageid?: number | string | null;
  imageType?: string | null;
  coverImage?: 0 | 1 | null;
  org_img?: string | null;
  thum_img?: string | null;
  caption?: string | null;
  angle?: number | null;
  tags?: (number | string)[];
  order_id?: number | null;
  has_previous_version?: 0 | 1 | boolean | null;
}
