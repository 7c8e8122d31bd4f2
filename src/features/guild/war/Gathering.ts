/*
 * Runs the gathering of one thing: it tells the server of the beginning, fills a bar over the
 * thing and reports the end. Meanwhile the scene holds an aim, through which it can break off the
 * gathering.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { tweens } from '../../../engine';
import type { Aim } from '../../../kits/walk/WalkField';
import { NOWHERE } from '../../../kits/walk/WalkScene';
import type { WenDingJhResource } from '../../../proto';
import { WenDingGatherUI } from './fixtures.ui';
import { PBwendingjh } from './PBwendingjh';
import { GoodType, WenDingJHHelp } from './WenDingJHHelp';
import type { WenDingJHScene } from './WenDingJHScene';

const [BEGIN, END] = [0, 1];
const FULL = 144;
/** So that the server's time has surely run out as well. */
const AFTER = 10;
const ABOVE_ALL = 999_999;

/** With full hands only tools can be taken along. */
function hasRoom({ id }: WenDingJhResource): boolean {
  // Someone carrying a flag may still take a tool, but for another resource he gets the message
  // and nothing is sent.
  const isFull = [GoodType.resource, GoodType.flag].includes(WenDingJHHelp.getMyResType());
  if (!isFull || WenDingJHHelp.typeOf(id) === GoodType.tool) return true;
  say(Lang.v('wendingjh', 'caijishibai'));
  return false;
}

/** The player takes up something, which needs its time. Whatever else he wants ends it. */
export function gather(scene: WenDingJHScene, one: WenDingJhResource): void {
  const { map } = scene;
  if (!map || !hasRoom(one)) return;
  PBwendingjh.caiji(one.uid, BEGIN);
  const bar = map.roleSprite.addChild(new WenDingGatherUI());
  bar.pos(one.posX - bar.width / 2, one.posY - TableMng.v_n('guildwar_goods', one.id, 'gather'));
  bar.zOrder = ABOVE_ALL;
  const isThere = () => scene.find(one.uid) !== undefined && WenDingJHHelp.getToLiftCD() === 0;
  const finish = () => {
    bar.destroy();
    PBwendingjh.caiji(one.uid, END);
  };
  // There is no place to walk to and nothing to do on arrival; the aim is held for the sake of
  // dropped. If the thing is gone or the player is down by then, only the bar goes and no end is
  // sent.
  const aim: Aim = {
    point: NOWHERE,
    isThere,
    reached: () => {},
    dropped: () => {
      if (isThere()) finish();
      else bar.destroy();
    },
  };
  scene.hold(aim);
  // The table counts in seconds: a pick of 3 gives 3010 milliseconds.
  const time = TableMng.v_n('guildwar_goods', one.id, 'pick') * 1000 + AFTER;
  tweens.to(bar.pn_pro, { width: FULL }, time, null, () => {
    scene.release(aim);
    finish();
  });
}
