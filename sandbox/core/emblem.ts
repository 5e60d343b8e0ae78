/** The sign over a dealership's door: a mark and the name. */

const COLORS = ['#1f4f8f', '#a3222b', '#1f6b52', '#c2611f', '#4b3f8f', '#2b3440'];

/** Each in a square of 48. */
const MARKS = [
  // waves and a sun
  '<circle cx="24" cy="18" r="9"/><path d="M4 30c7-5 13-5 20 0s13 5 20 0v5c-7 5-13 5-20 0s-13-5-20 0zM4 39c7-5 13-5 20 0s13 5 20 0v5H4z"/>',
  // a mountain
  '<path d="M2 42L20 10l8 14 5-7 13 25z"/><path fill="#fff" d="M20 10l5 9-5 4-4-3z"/>',
  // a road into the distance
  '<path fill-rule="evenodd" d="M24 3a21 21 0 1 1 0 42a21 21 0 0 1 0-42zM20 12L12 39h8l2-9h4l2 9h8L28 12zM23 15h2l1 6h-4z"/>',
  // a shield with a star
  '<path fill-rule="evenodd" d="M24 3l18 6v14c0 11-8 18-18 22C14 41 6 34 6 23V9zM24 13l-3 8h-8l6 5-2 8 7-5 7 5-2-8 6-5h-8z"/>',
  // a wheel
  '<path fill-rule="evenodd" d="M24 3a21 21 0 1 1 0 42a21 21 0 0 1 0-42zM24 10a14 14 0 1 0 0 28a14 14 0 0 0 0-28z"/><path d="M22 12h4v24h-4zM12 22h24v4H12z"/>',
  // a leaf
  '<path d="M42 5C16 5 6 18 8 32l-4 9 4 3 5-8C30 40 42 28 42 5z"/><path stroke="#fff" stroke-width="2" fill="none" d="M12 36C18 24 26 17 35 12"/>',
];

export function emblem(number: number, name: string): string {
  const color = COLORS[number % COLORS.length];
  const mark = MARKS[(number * 5) % MARKS.length];
  const text = name.replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const width = 72 + name.length * 12.5;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} 64"><rect width="${width}" height="64" fill="#fff"/>
<g transform="translate(8 8)" fill="${color}">${mark}</g>
<text x="66" y="40" font-family="Inter,Arial,sans-serif" font-weight="700" font-size="22" textLength="${name.length * 12}" lengthAdjust="spacingAndGlyphs" fill="${color}">${text}</text></svg>`;
}
