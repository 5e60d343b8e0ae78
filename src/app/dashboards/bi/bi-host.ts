import { loadScript, unloadScript } from '@app/core/platform/load-script';

/** A widget of the BI host. It draws itself into its container. */
export interface BiWidget {
  readonly $$initialized?: boolean;
  readonly metadata?: { canClearSelection?(): boolean; clearSelection?(): void };
  container?: HTMLElement;
  initialize?(): void;
  refresh(): void;
  redraw(): void;
  destroy(): void;
}

export interface BiDashboard {
  readonly widgets: { get(id: string): BiWidget | undefined };
  readonly $$model: { readonly filters: { update(filter: BiFilter, options: object): void } };
}

export interface BiApplication {
  readonly dashboards: { load(id: string): Promise<BiDashboard> };
}

interface BiFilter {
  readonly jaql: {
    readonly dim: string;
    readonly datatype: 'text';
    readonly filter: { readonly members: readonly string[] };
  };
}

declare global {
  interface Window {
    Sisense?: { connect(root: string, savesChanges: boolean): Promise<BiApplication> };
  }
}

/** The script stays for later visits: it isn't made to run twice in one page. */
export async function connectToBiHost(hostname: string): Promise<BiApplication> {
  const script = `${hostname}/js/sisense.v1.js`;
  await loadScript(script);
  if (!window.Sisense) {
    unloadScript(script);
    throw new Error('Sisense object not defined');
  }
  try {
    return await window.Sisense.connect(`${hostname}/`, false);
  } catch (cause) {
    throw new Error('Sisense connect failed', { cause });
  }
}

/** Shows only what belongs to the members. The host's own copy of the dashboard stays as it is. */
export function restrictDimension(
  dimension: string,
  members: readonly string[],
  dashboard: BiDashboard,
): void {
  dashboard.$$model.filters.update(
    { jaql: { dim: dimension, datatype: 'text', filter: { members } } },
    { save: false, refresh: false, unionIfSameDimensionAndSameType: false },
  );
}
