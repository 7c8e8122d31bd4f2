import { TableMng } from '../../core/TableMng';
import type { HEAD_INFO } from '../../proto';
import { UIHelp } from '../../ui/framework/UIHelp';
import { UILayer } from '../../ui/framework/UILayer';
import { BattleMng } from '../model/BattleMng';
import './BattleTjItem1';
import { BattleTongjiUI } from './BattleTongji.ui';

const NPC_SIDE = 1;

function nameOf(side: HEAD_INFO | undefined): string {
  if (!side) return '';
  return side.type === NPC_SIDE ? TableMng.v_s('battleout', side.id, 'name') : side.name;
}

/** Damage dealt and taken and healing of every unit. */
export class BattleTongji extends UILayer<BattleTongjiUI> {
  override uihideIgnore = true;

  static create(): void {
    new BattleTongji(BattleTongjiUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_close, this, this.close, [], true);
    const { tongjiInfo, fightData } = BattleMng.gInst();
    const statistics = tongjiInfo?.gInfo;
    if (!statistics) {
      console.log('统计数据为空 返回');
      this.close();
      return;
    }
    ui.laNameLeft.text = nameOf(fightData?.initdata.atkInfo);
    ui.laNameRight.text = nameOf(fightData?.initdata.defInfo);
    const { att, def } = statistics;
    const largest = Math.max(
      ...[...att, ...def].flatMap((unit) => [unit.damage, unit.recvDams, unit.addHp].map(Number)),
    );
    const left = [ui.itemLeft1, ui.itemLeft2, ui.itemLeft3, ui.itemLeft4, ui.itemLeft5, ui.itemLeft6];
    const right = [ui.itemRight1, ui.itemRight2, ui.itemRight3, ui.itemRight4, ui.itemRight5, ui.itemRight6];
    for (const [index, item] of left.entries()) item.setData(att[index], largest);
    for (const [index, item] of right.entries()) item.setData(def[index], largest);
  }
}
