const scripts = new Map<string, Promise<HTMLScriptElement>>();

/** Loads an outside script once; a later caller gets the same element. */
export function loadScript(src: string): Promise<HTMLScriptElement> {
  const known = scripts.get(src);
  if (known) return known;

  const loading = new Promise<HTMLScriptElement>((resolve, reject) => {
    const script = document.createElement('script');
    script.async = true;
    script.src = src;
    script.onload = () => resolve(script);
    script.onerror = () => {
      unloadScript(src);
      reject(new Error(`Script could not be loaded: ${src}`));
    };
    // Before the page's own scripts, where outside clients look for themselves.
    document.head.insertBefore(script, document.head.querySelector('script'));
  });
  scripts.set(src, loading);
  return loading;
}

/** Removes the script's element, so that the next `loadScript` runs it again. */
export function unloadScript(src: string): void {
  scripts.delete(src);
  document.querySelectorAll('script').forEach((script) => {
    if (script.getAttribute('src') === src) script.remove();
  });
}
