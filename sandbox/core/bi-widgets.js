/* What the application loads from the BI host: dashboards whose widgets draw bars. */
window.Sisense = {
  // The root has to end in a slash, as `api/` is joined straight to it.
  async connect(root) {
    const get = async (path) => {
      const reply = await fetch(`${root}api/${path}`);
      if (!reply.ok) throw new Error(`The BI host answered ${reply.status}`);
      return reply.json();
    };
    // Makes connect itself fail when the host refuses, before any dashboard is asked for.
    await get('connect');
    return { dashboards: { load: (id) => loadDashboard(get, id) } };
  },
};

/**
 * All widgets of a dashboard share one filter map, read anew at each request. A changed filter
 * therefore shows only after the widget's next refresh.
 */
async function loadDashboard(get, id) {
  const { widgets } = await get(`dashboards/${id}`);
  const filters = new Map();
  const query = () => {
    // Only this dimension reaches the host: members 3 and 7 give `?dealers=3,7`.
    const dealers = filters.get('[dealer.dealer_id]');
    return dealers ? `?dealers=${dealers}` : '';
  };
  const all = new Map(
    widgets.map((widget) => [widget, new Widget(() => get(`widgets/${widget}/figures${query()}`))]),
  );
  return {
    widgets: { get: (widget) => all.get(widget) },
    $$model: {
      filters: { update: ({ jaql }) => filters.set(jaql.dim, jaql.filter.members.join()) },
    },
  };
}

/**
 * Needs initialize before refresh, and a container set from outside before anything is drawn.
 */
class Widget {
  $$initialized = false;
  container = null;
  figures = {};
  selected = null;

  metadata = {
    canClearSelection: () => this.selected !== null,
    clearSelection: () => (this.selected = null),
  };

  constructor(ask) {
    this.ask = ask;
  }

  initialize() {
    this.$$initialized = true;
  }

  async refresh() {
    if (!this.$$initialized) throw new Error('Initialize the widget first.');
    this.figures = await this.ask();
    this.redraw();
  }

  /** Bars as long as the container was wide when it was asked. */
  redraw() {
    if (!this.container) return;
    const { clientWidth: width, clientHeight: height } = this.container;
    const entries = Object.entries(this.figures);
    // At least 1, so that figures that are all zero don't lead to a division by zero.
    const most = Math.max(1, ...entries.map(([, value]) => value));
    // Rows share the height but stop at 40 pixels: ten rows in 300 pixels get 30 each.
    const row = Math.min(40, height / Math.max(1, entries.length));
    this.container.replaceChildren(
      ...entries.map(([name, value]) => {
        const line = document.createElement('div');
        line.style.cssText = `display:flex;align-items:center;gap:8px;height:${row}px;cursor:pointer;font-size:12px`;
        line.style.opacity = this.selected === null || this.selected === name ? 1 : 0.3;
        const label = document.createElement('span');
        label.style.cssText =
          'flex:none;width:92px;overflow:hidden;text-overflow:ellipsis;white-space:nowrap';
        label.textContent = name;
        const bar = document.createElement('span');
        // 170 pixels are kept for label, gaps and number. In a container 570 wide, half the
        // highest value gives 200 pixels.
        const length = Math.max(2, ((width - 170) * value) / most);
        bar.style.cssText = `flex:none;width:${length}px;height:60%;border-radius:2px;background:#3d91c2`;
        line.append(label, bar, value.toLocaleString('en-US'));
        line.onclick = () => {
          this.selected = name;
          // Redraws from the figures at hand, without asking the host.
          this.redraw();
        };
        return line;
      }),
    );
  }

  destroy() {
    // A refresh still under way then finds no container and draws nothing.
    this.container?.replaceChildren();
    this.container = null;
    this.$$initialized = false;
  }
}
