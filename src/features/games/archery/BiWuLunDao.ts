import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Sprite } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { enemiesOf, showLineup } from '../../../kits/people/Lineup';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { BiWuLunDaoUI } from './BiWuLunDao.ui';
import { PBarchery } from './PBarchery';

const CELLS = { w: 132, h: 132, spaceX: 15 };

/** The masters who wait at a city, as strong as the world is. */
export class BiWuLunDao extends UILayer<BiWuLunDaoUI> {
  /** Without a city of the season it is one of the world map. */
  private constructor(private readonly cityId: number) {
    super(BiWuLunDaoUI);
  }

  static create(cityId = 0): void {
    new BiWuLunDao(cityId).open();
  }

  override init(): void {
    super.init();
    const { ui, cityId } = this;
    const row = rowOf(PBrole.getWorldLv());
    const lineUp = TableMng.v_n('menpnpc', row, 'biwld');
    const qualityOf = (id: number) => TableMng.v_n('battleinside', id, 'quality');
    const people = enemiesOf(lineUp).sort((a, b) => qualityOf(b.id) - qualityOf(a.id));
    showLineup(ui.pl_npc.addChild(new Sprite()), people, CELLS, people.length);
    ui.font_zl.value = GameUtil.numberPower(TableMng.v_n('battleout', lineUp, 'tjzl'));
    GoodsItemMng.CreateAndUpdate(ui.pl_good.addChild(new Sprite()), TableMng.v_s('menpnpc', row, 'biwldjl'), CELLS);
    const fight = () => (cityId ? use('PBjianghuplus')?.reqEventPk(cityId) : PBarchery.reqBiWuLunDao());
    UIHelp.AddClick(ui.btn_ok, this, fight, [], true);
  }
}

/** The row of a world level; beyond the table its nearest one. */
function rowOf(level: number): number {
  const ids = idsOf(rows('menpnpc'));
  return Math.min(ids.at(-1)!, Math.max(ids[0]!, level));
}
