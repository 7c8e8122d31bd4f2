/*
 * Shows a row of icons for what is going on in the world. WAR_ICONS says for each system when it
 * is due and what its icon shows; gather keeps those that are due and open to the player, and
 * createIcon sets each in its place. An icon draws its own time, red dot and glow from the
 * functions of its entry, so state is read afresh on every update and nothing is copied. A touch
 * opens the system of the entry.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SysId } from '../../../../defs/SysId';
import type { Node } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { belowIcon } from '../../../../kits/activity/activityTime';
import { ICON, MainTopActivityUI } from '../../../../kits/activity/MainTopActivity.ui';
import { MainTopActivityHelp } from '../../../../kits/activity/MainTopActivityHelp';
import { PBroleSys } from '../../../../login/PBroleSys';
import { IconRow, type RowIcon } from '../../../../ui/widgets/IconRow';
import { JiangHuDaoZeiHelp } from '../../bandits/JiangHuDaoZeiHelp';
import { PBchanye } from '../../season/industry/PBchanye';
import { PBjianghuplus } from '../../season/PBjianghuplus';
import { PBjianghuplustask } from '../../season/task/PBjianghuplustask';
import { JiangHuTables } from '../JiangHuTables';
import { PBjianghu } from '../PBjianghu';

const GLOW = 4000686;
const IN_ROW = 3;

/** Something that goes on in the world. */
interface WarIcon {
  readonly system: SysId;
  /**
   * Asked together with the check that the system is open; both must hold for the icon to be
   * there.
   */
  when(): boolean;
  text?(): string;
  /** An effect runs round the icon. */
  runs?(): boolean;
  red?(): boolean;
}

const isSeason = () => JiangHuTables.isJiangHuPlus();

/**
 * Filtering keeps this order, so it also sets the order of the icons. Entries for the season alone
 * ask isSeason first and don't touch the season's state on the plain map.
 */
const WAR_ICONS: readonly WarIcon[] = [
  {
    system: SysId.JIANGHU_ORDER,
    when: () => (isSeason() ? PBjianghuplus.orderNum > 0 : PBjianghu.getWarOrderIcon().status),
  },
  {
    system: SysId.JIANGHU_LaiXi,
    when: () => PBjianghu.getWarLaiXiIcon().status,
    text: () => PBjianghu.getWarLaiXiIcon().str,
    // Without an entry, or with an empty list of cities, nothing runs round the icon.
    runs: () => Boolean(PBjianghu.laiXiIcon?.cityIds.length),
  },
  { system: SysId.JIANGHU_DAOZEI, when: () => true, red: JiangHuDaoZeiHelp.daoZeiRed },
  { system: SysId.JIANGHU_POWER_BOSS, when: () => isSeason() && PBjianghuplus.getPowerBossIconStatus() },
  { system: SysId.JIANGHU_POWER_SEL, when: () => isSeason() && PBjianghuplus.getPowerSelIconStatus() },
  { system: SysId.JIANGHU_POWER_MAX, when: () => isSeason() && PBjianghuplus.powerMaxIcon },
  {
    system: SysId.JIANGHU_PLUS_TASK,
    when: () => isSeason() && PBjianghuplustask.getIcon().status,
    text: () => PBjianghuplustask.getIcon().str,
    runs: () => PBjianghuplustask.getIcon().type === 1,
  },
  { system: SysId.JIANGHU_PLUS_GOLD, when: () => isSeason() && PBchanye.getIconStatus() },
  {
    system: SysId.SAIJI2_SHANG_CI,
    when: () => PBroleSys.getDynIcon(SysId.SAIJI2_SHANG_CI) !== null,
    // Update asks for the text before it checks whether the icon is still due, so the entry may be
    // gone by then; 0 takes the place of its time.
    text: () => ServerTime.distServerTimeStr(PBroleSys.getDynIcon(SysId.SAIJI2_SHANG_CI)?.leftTime ?? 0),
  },
];

/** What the player can't open yet stays away, whatever goes on there. */
const isShown = ({ system, when }: WarIcon): boolean => SysOpenMng.gInst().checkOpenSys(system, false) && when();

/** One of them, with its name and a time below. */
class MainTopActivity implements RowIcon<WarIcon> {
  private readonly ui = new MainTopActivityUI();
  /**
   * Doubles as the record of whether the glow is on: null means that none runs.
   */
  private glow: EffectSprite | null = null;

  constructor(
    parent: Node,
    x: number,
    y: number,
    public netData: WarIcon,
  ) {
    const { img_bg, img_icon, lb_name, btn_click } = this.ui;
    parent.addChild(this.ui).pos(x, y);
    img_bg.visible = false;
    // An empty name from the table falls back as well, which ?? would not do.
    img_icon.skin = `res/icon/activity/${MainTopActivityHelp.iconOf(netData.system) || 'icon2_czfl'}.png`;
    lb_name.text = SysOpenMng.gInst().readTbValue(netData.system, 'name');
    // The entry is read at the touch, not when the icon is made, so a netData put in later is the
    // one that opens.
    UIHelp.AddClick(btn_click, this, () => UIOpen.OpenSys?.(this.netData.system), [], true);
    this.Update();
  }

  Update(): boolean {
    const { text, runs, red } = this.netData;
    // Entries without a text, red or runs function count as an empty text and as false.
    this.ui.lb_time.text = belowIcon(text?.() ?? '');
    this.ui.img_red.visible = red?.() ?? false;
    const isRunning = runs?.() ?? false;
    // A glow that already matches is left alone, so it doesn't start over with each update.
    if (isRunning !== (this.glow !== null)) {
      EffectMng.removeEffect(this.glow);
      this.glow = isRunning ? EffectMng.addEffect(GLOW, this.ui.spr_eff1, { loop: true }) : null;
    }
    // True means that the icon is no longer due. It is the same test as in gather, so the two
    // can't disagree about an entry.
    return !isShown(this.netData);
  }

  dispose(): void {
    this.ui.destroy();
  }
}

/** The wars and hunts of the moment; a touch opens them. */
export class WarIcons extends IconRow<WarIcon, MainTopActivity> {
  protected gather(): readonly WarIcon[] {
    return WAR_ICONS.filter(isShown);
  }

  /**
   * The system serves as the key, so a system should stand in WAR_ICONS only once.
   */
  protected keyOf({ system }: WarIcon): number {
    return system;
  }

  protected createIcon(icon: WarIcon, index: number): MainTopActivity {
    // Fills rows of three from the left: index 4 gives column 1 and row 1, the middle of the
    // second row.
    const [column, row] = [index % IN_ROW, Math.floor(index / IN_ROW)];
    return new MainTopActivity(this.parentNode, column * ICON.width, row * ICON.height, icon);
  }
}
