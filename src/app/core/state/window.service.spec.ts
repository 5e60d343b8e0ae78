/*
 * Checks the window measurements at the widths where flags change, and the comparison of two
 * window records. One service is built directly, started once and then driven by resize events, so
 * each case depends on the listener that init() has added.
 */
import { WindowService } from './window.service';
import { WindowState } from './window-state';

describe('WindowService', () => {
  // dispatchEvent runs its listeners before it returns, so the state can be read right after this
  // call.
  const resizeTo = (width: number) => {
    window.innerWidth = width;
    window.dispatchEvent(new Event('resize'));
  };

  it('follows the window once started', () => {
    window.innerWidth = 800;
    const service = new WindowService();
    // The constructor already knows width and screen type, but the flags stay null until init()
    // measures.
    expect(service.getState()).toMatchObject({ width: 800, screenType: 'tablet', isTablet: null });
    service.init();
    expect(service.getState().isTablet).toBe(true);

    const flags = [
      'isMobile',
      'isTablet',
      'isDesktop',
      'isMobilePortrait',
      'isMobileLandscape',
      'isMobileOrTablet',
      'isMobileLandscapeDown',
      'isIphone5sPortrait',
      'isTabletUp',
    ] as const;
    const cases: [number, (typeof flags)[number][]][] = [
      [
        320,
        [
          'isMobile',
          'isMobilePortrait',
          'isMobileOrTablet',
          'isMobileLandscapeDown',
          'isIphone5sPortrait',
        ],
      ],
      [479, ['isMobile', 'isMobilePortrait', 'isMobileOrTablet', 'isMobileLandscapeDown']],
      [480, ['isTablet', 'isMobilePortrait', 'isMobileOrTablet', 'isTabletUp']],
      [
        854,
        [
          'isTablet',
          'isMobileLandscape',
          'isMobileOrTablet',
          'isMobileLandscapeDown',
          'isTabletUp',
        ],
      ],
      [855, ['isTablet', 'isMobileOrTablet', 'isTabletUp']],
      [1023, ['isTablet', 'isMobileOrTablet', 'isTabletUp']],
      [1024, ['isDesktop', 'isTabletUp']],
    ];
    for (const [width, expected] of cases) {
      resizeTo(width);
      const state = service.getState();
      // Filtering keeps the order of flags, so each expected list has to follow that order too.
      expect(
        flags.filter((flag) => state[flag]),
        `width ${width}`,
      ).toEqual(expected);
    }
  });

  it('answers true for records that agree apart from their size', () => {
    // The method can be taken off its class because it doesn't use this.
    const { didChangeExcludingDimensions: compare } = WindowState;
    const tablet = WindowState.create({ width: 800, screenType: 'tablet' });
    expect(compare(null, undefined)).toBe(false);
    expect(compare(null, tablet)).toBe(true);
    expect(compare(tablet, WindowState.create({ width: 900, screenType: 'tablet' }))).toBe(true);
    expect(compare(tablet, WindowState.create({ screenType: 'mobile' }))).toBe(false);
  });
});
