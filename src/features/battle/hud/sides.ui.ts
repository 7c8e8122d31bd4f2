/** Keeps a part on its side of the screen, whatever its length; the part's children count from there. */
export const on = (anchorSide: string) => ({
  mouseThrough: true,
  scripts: { 'script/plugins/PlugAnchor': { anchorSide } },
});
