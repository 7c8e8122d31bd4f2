import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Label } from '../../../engine';
import type { HEAD_INFO } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { HeadItem } from '../../../ui/widgets/HeadItem';

const NPC_SIDE = 1;

/** The head of a hero's model; one that the table of heads doesn't name is the picture itself. */
export function showModelHead(head: HeadItem, heroId: number): void {
  const model = TableMng.v_n('xiake', heroId, 'moxingid');
  head.updateIcon(model, !TableMng.getTB('toux').has(model));
}

/** Shows who leads a side of a fight. A side of the game's own has its row in table `battleout`. */
export function showSide(
  info: HEAD_INFO | undefined,
  head: HeadItem,
  name: Label,
  level: Label,
  onPaper = false,
): void {
  if (!info) return;
  const row = info.type === NPC_SIDE ? TableMng.getLine('battleout', info.id) : undefined;
  if (row) head.updateIcon(row.v_n('tx'), true);
  else if (info.headId > 0) head.updateIcon(info.headId);
  else showModelHead(head, info.id);
  head.updateFrame(info.headframe);
  name.text = row?.v_s('name') ?? info.name;
  name.color = XiakeHelp.getShowPinzColor(row?.v_n('pz') ?? info.pinzi, !onPaper);
  level.text = GameUtil.format(Lang.v('fight', 'sideLv'), info.lv);
}

export function showPower(label: Label, info: HEAD_INFO | undefined): void {
  if (info) label.text = GameUtil.format(Lang.v('fight', 'zhanli'), GameUtil.numberShowM(Number(info.zl), true));
}
