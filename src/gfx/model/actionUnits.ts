import { ActionMode } from '../../defs/GameEnum';
import type { Node } from '../../engine';
import { ActionName } from './ActionName';
import { ActionUnit } from './ActionUnit';

/** Map bodies have the model's number and two digits more. */
const MAP_BODY = 2;

/** A model in side view, standing in `parent`; a given one is used again. */
export function getActionUnitNoShadow(
  model: ActionUnit | null | undefined,
  parent: Node,
  x: number,
  y: number,
  body: number | string,
  scale = 1,
  time = 0,
  action: string = ActionName.stand,
  mode: ActionMode = ActionMode.Loop,
  withShadow = true,
): ActionUnit {
  const unit = model ?? new ActionUnit();
  unit.defaultAction = action;
  place(unit, parent, x, y, scale);
  unit.setBody(body);
  unit.setAction(action, time, mode);
  if (withShadow) unit.setShadow(1);
  unit.startTimer();
  return unit;
}

/** A small model that turns to eight ways. */
export function getActionUnitInMap8way(
  model: ActionUnit | null | undefined,
  parent: Node,
  x: number,
  y: number,
  modelId: number,
  scale = 1,
  way = 0,
  action: string = ActionName.stand,
  mode: ActionMode = ActionMode.Loop,
): ActionUnit {
  const unit = model ?? new ActionUnit();
  place(unit, parent, x, y, scale);
  unit.setBody(modelId * 100 + MAP_BODY);
  unit.setWay(way);
  unit.setAction(action, 0, mode);
  unit.startTimer();
  return unit;
}

function place(unit: ActionUnit, parent: Node, x: number, y: number, scale: number): void {
  unit.setXY(x, y);
  if (scale !== 1) unit.scale(scale, scale);
  parent.addChild(unit);
}
