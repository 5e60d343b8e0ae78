const ORIENTATION_TAG = 0x0112;
const HEADER_BYTES = 65_536;

/** How the camera was held: 1 is upright. Everything that doesn't say counts as upright. */
export async function readOrientation(photo: Blob): Promise<number> {
  const bytes = new DataView(await photo.slice(0, HEADER_BYTES).arrayBuffer());
  try {
    return findOrientation(bytes) ?? 1;
  } catch (error) {
    // A damaged header names offsets beyond its end.
    if (error instanceof RangeError) return 1;
    throw error;
  }
}

function findOrientation(bytes: DataView): number | null {
  const JPEG_START = 0xffd8;
  const APPLICATION_DATA = 0xffe1;
  if (bytes.byteLength < 4 || bytes.getUint16(0) !== JPEG_START) return null;

  for (
    let segment = 2;
    bytes.getUint8(segment) === 0xff;
    segment += 2 + bytes.getUint16(segment + 2)
  ) {
    const isExif =
      bytes.getUint16(segment) === APPLICATION_DATA && bytes.getUint32(segment + 4) === 0x45786966;
    if (isExif) return orientationOf(bytes, segment + 10);
  }
  return null;
}

/** `start` is where the tag directory's own offsets count from. */
function orientationOf(bytes: DataView, start: number): number | null {
  const isLittleEndian = bytes.getUint16(start) === 0x4949;
  const directory = start + bytes.getUint32(start + 4, isLittleEndian);
  const entries = bytes.getUint16(directory, isLittleEndian);
  for (let index = 0; index < entries; index++) {
    const entry = directory + 2 + index * 12;
    if (bytes.getUint16(entry, isLittleEndian) === ORIENTATION_TAG) {
      return bytes.getUint16(entry + 8, isLittleEndian);
    }
  }
  return null;
}
