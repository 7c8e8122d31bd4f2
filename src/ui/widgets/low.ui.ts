import { box, type Children } from '../../engine';

const SCREEN = { width: 900, height: 1600 } as const;

/** A part of a full window that keeps to the lower edge of tall screens. Its children stand in the window's points. */
/* @__NO_SIDE_EFFECTS__ */
export function low<C extends Children>(children: C) {
  const scripts = { 'script/plugins/PlugAnchor': { anchorSide: 'BottomLeft' } };
  return box({ ...SCREEN, anchorY: 1, mouseThrough: true, scripts }, children);
}

/** The same for a part at the upper edge, in screens without a title bar: it keeps below the phone's status bar. */
/* @__NO_SIDE_EFFECTS__ */
export function high<C extends Children>(children: C) {
  return box({ ...SCREEN, mouseThrough: true, scripts: { 'script/plugins/PlugAdaptTop': {} } }, children);
}

/** The same for a part that keeps to the middle. */
/* @__NO_SIDE_EFFECTS__ */
export function middle<C extends Children>(children: C) {
  const scripts = { 'script/plugins/PlugAnchor': { anchorSide: 'Left' } };
  return box({ ...SCREEN, anchorY: 0.5, mouseThrough: true, scripts }, children);
}
