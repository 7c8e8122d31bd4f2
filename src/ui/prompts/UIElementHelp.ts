/*
 * Builds labels, images and boxes from plain numbers and hands each back after placing it. The
 * three methods share place(), which sets anchor and position and adds the node to its parent;
 * side() turns a numeric choice into the name of an alignment.
 */
import { Box, Image, Label, type Node } from '../../engine';

const ACROSS = ['left', 'center', 'right'] as const;
const DOWN = ['top', 'middle', 'bottom'] as const;

/** 1 is the middle and 2 the end; anything else is the start. */
function side<T>(sides: readonly [start: T, middle: T, end: T], choice: number): T {
  // A choice of 2 gives the third entry; 0, 3 or -1 give the first.
  return sides[choice === 1 || choice === 2 ? choice : 0];
}

function place<T extends Node>(parent: Node | null, node: T, x: number, y: number, anchorX = 0, anchorY = 0): T {
  // An anchor of 0 isn't written, so the node keeps the one it has.
  if (anchorX) node.anchorX = anchorX;
  if (anchorY) node.anchorY = anchorY;
  node.pos(x, y);
  // Without a parent the node is still made and returned, for the caller to add.
  parent?.addChild(node);
  return node;
}

/** Makes display elements in one call, for screens that build them in code. */
export class UIElementHelp {
  static Label(
    parent: Node | null,
    text: string,
    color: string,
    fontSize: number,
    x: number,
    y: number,
    width = 0,
    height = 0,
    anchorX = 0,
    anchorY = 0,
    align = 0,
    valign = 0,
  ): Label {
    const label = new Label(text);
    label.color = color;
    label.fontSize = fontSize;
    // Zero means "not given" for size and alignment alike: the label keeps its own values.
    if (width) label.width = width;
    if (height) label.height = height;
    if (align) label.align = side(ACROSS, align);
    if (valign) label.valign = side(DOWN, valign);
    return place(parent, label, x, y, anchorX, anchorY);
  }

  static Image(parent: Node | null, skin: string, x: number, y: number, anchorX = 0, anchorY = 0): Image {
    return place(parent, new Image(skin), x, y, anchorX, anchorY);
  }

  static Box(parent: Node | null, width: number, height: number, x: number, y: number, anchorX = 0, anchorY = 0): Box {
    return place(parent, new Box().size(width, height), x, y, anchorX, anchorY);
  }
}
