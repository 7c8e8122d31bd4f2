/*
 * Lists the small games whose systems are open and leads into them. On entering, the ids of table
 * `xiaoyouxi` are filtered by `checkOpenSys`, and each row then finds its own system, pictures and
 * rewards. A press goes through `SysOpenMng`, so nothing here depends on a particular game. News
 * of red tips only refreshes the rows; the choice of games is made anew on the next entering.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { idsOf, numberOf, rows, textOf } from '../../../ui/widgets/rows';
import { tellRules } from '../../../ui/widgets/tellRules';
import { SGameTZItemUI, SGameTZSysUI } from './SGameTZSys.ui';

const GAMES = rows('xiaoyouxi');
const RULES = 82;
const REWARDS = { w: 105, h: 105, spaceX: 20, center: true };

const systemOf = (id: number) => numberOf(GAMES, id, 'jumpSys');

/** The games that are open, each with what it brings. */
export class SGameTZSys extends view(SGameTZSysUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    tellRules(this.ui.btn_sm, RULES);
  }

  override onEnter(): void {
    super.onEnter();
    const games = idsOf(GAMES).filter((id) => SysOpenMng.gInst().checkOpenSys(systemOf(id), false));
    UIHelp.fillList(this.ui.lst_items, SGameTZItem, games);
  }

  override refreshRedTip(): void {
    this.scene?.lst_items.refresh();
  }
}

class SGameTZItem extends SGameTZItemUI {
  private system = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.box_click, this, () => {
      // It is 0 until the row has been filled, and then a press does nothing.
      if (this.system) SysOpenMng.gInst().OpenSys(this.system);
    });
  }

  refreshData(id: number): void {
    this.system = systemOf(id);
    // Asked again although the list is filtered, because a refresh keeps the ids chosen on
    // entering. A closed system shows the lock and what opens it instead of title and rewards.
    const isOpen = SysOpenMng.gInst().checkOpenSys(this.system, false);
    this.box_click.skin = `res/sgame/${textOf(GAMES, id, 'fontTitle')}.png`;
    this.img_title.skin = `res/sgame/${textOf(GAMES, id, 'mingczs')}.png`;
    const rewards = rewardsOf(id);
    this.img_title.visible = isOpen;
    this.sp_rewards.visible = isOpen && rewards !== '';
    this.img_lock.visible = this.lb_luck.visible = !isOpen;
    this.lb_luck.text = isOpen ? '' : SysOpenMng.gInst().getOpenDes(this.system);
    GoodsItemMng.CreateAndUpdate(this.spr_items, rewards, REWARDS);
  }
}

/** From a day and a level on it brings more. */
function rewardsOf(id: number): string {
  const condition = TableMng.v_s('xiaoyouxi', id, 'codition');
  const [day = 0, level = 0] = condition.split('_').map(Number);
  // With "3_40" both day 3 and level 40 must be reached. An empty condition would be read as 0 and
  // 0 and always hold, so it is ruled out first.
  const isGrown = condition !== '' && ServerTime.getKaifuDay() >= day && PBrole.getLV() >= level;
  return textOf(GAMES, id, isGrown ? 'exhibition2' : 'exhibition');
}
