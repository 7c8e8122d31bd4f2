/*
 * Shows the missions of the player's power with their outcome, and a bar of rewards for his own
 * victories. Opening requests the data, and `show` draws everything from the store whenever the
 * window is refreshed. A tick each second renews the remaining time and notices the moment the
 * missions end, upon which the rows are redrawn with results. The season's icon decides whether
 * the window opens at all, while the mission data decides whether the rows count as running.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { LOGIN } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { AttrId } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { JHMissionInfo } from '../../../../proto';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { rows, setting } from '../../../../ui/widgets/rows';
import { StepBar } from '../../../../ui/widgets/StepBar';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplustask } from './PBjianghuplustask';
import { JiangHuPlusTaskCityUI, JiangHuPlusTaskUI } from './task.ui';

const RULES = 129;
const BAR = 720;
/** Rows of table `s2taskcont`. */
const Row = { bonus: 2, awards: 4, mainAward: 5, skill: 6 };
const RESULT = { won: 'res/common/artword/vq_bg_sl.png', lost: 'res/common/artword/vq_bg_sb.png' };
const CELLS = { w: 96, spaceX: 12 };
const INK = { attack: '#9a4a2f', defence: '#1b5998' };

const text = JiangHuPlusHelp.getLangStr;

/** What a mission that is won brings: a skill if there is one, the main award, then the others. */
function missionAwards(): string {
  const skill = Number(setting('s2taskcont', Row.skill));
  // Written in the same form as the other awards, so that all can be joined into one list. Skill 7
  // becomes the `GenSkill` id followed by `_7_1`; 0 adds nothing.
  const skills = skill > 0 ? [`${AttrId.GenSkill}_${skill}_1`] : [];
  // Empty settings are dropped before joining, or stray commas would leave blank entries in the
  // award list.
  return [...skills, setting('s2taskcont', Row.mainAward), setting('s2taskcont', Row.awards)].filter(Boolean).join(',');
}

class JiangHuPlusTaskCity extends JiangHuPlusTaskCityUI {
  refreshData({ cityId, oldForce, nowForce, force }: JHMissionInfo): void {
    const power = PBrole.getMyPowerId();
    // A city that didn't belong to the player's power under `oldForce` is one to take; one that
    // did is to be held. The title, its ink and the mark follow from this.
    const attacks = oldForce !== power;
    const city = JiangHuPlusHelp.getCityName(cityId);
    const isOver = !PBjianghuplustask.isRunning;
    JiangHuPlusHelp.setCityFace(this.img_city, cityId);
    this.img_kind.skin = `res/war/mark_${attacks ? 'war' : 'council'}.png`;
    this.lb_title.html = HtmlText.font(
      text(attacks ? 'task_atk' : 'task_def', city),
      attacks ? INK.attack : INK.defence,
    );
    this.lb_city.text = city;
    this.lb_city.color = JiangHuPlusHelp.getCityNameColor(cityId, false);
    this.img_power.visible = nowForce > 0;
    this.img_power.skin = JiangHuPlusHelp.getPowerModel(nowForce)?.minflag ?? '';
    this.img_buff.visible = !isOver;
    this.img_buff.text = text('task_buff', setting('s2taskcont', Row.bonus));
    this.img_result.visible = isOver;
    // Set even while the missions run, when the picture is hidden. The result compares `force`
    // with the player's power, so it reads the same for attack and defence.
    this.img_result.skin = force === power ? RESULT.won : RESULT.lost;
    GoodsItemMng.CreateAndUpdate(this.sp_good, missionAwards(), CELLS);
    UIHelp.AddClick(this.btn_ok, this, () => UIOpen.JiangHuSysShow?.(cityId, true), [], true);
  }
}

/** The missions of the player's power, and what his own victories have earned. */
export class JiangHuPlusTask extends view(JiangHuPlusTaskUI) {
  override keepForBattle = true;
  private bar!: StepBar;
  /**
   * Whether the missions ran at the last drawing. `tick` needs it to tell the moment of ending
   * from any later second.
   */
  private wasRunning = false;

  /** Only while there is a task, and for those who belong to a power. */
  static show(): void {
    // The icon's status stays true after the missions are settled until its end time, so the
    // window can still be opened to see the results.
    if (!PBjianghuplustask.getIcon().status) say(text('task_no'));
    else if (JiangHuPlusHelp.isPowerId()) JiangHuPlusTask.create();
  }

  override init(): void {
    super.init();
    const bar = new StepBar(BAR, {
      ...rows('s2killtask', { point: 'num', reward: 'reward' }),
      // Passed as a function, because the bar is built before the data has arrived; `bar.update()`
      // then reads the current count.
      value: () => PBjianghuplustask.data?.killNum ?? 0,
      taken: claimedBoxes,
      claim: PBjianghuplustask.reqAward,
      bar: 'plain',
    });
    this.bar = this.ui.sp_exp.addChild(bar);
    tellRules(this.ui.btn_sm, RULES);
    this.hear(LOGIN, () => PBjianghuplustask.reqData());
    this.every(1000, () => this.tick());
    this.shows(() => this.show());
    PBjianghuplustask.reqData();
  }

  private show(): void {
    const { list_item, img_list_no, lb_exp } = this.ui;
    const missions = PBjianghuplustask.data?.mission ?? [];
    // Must be set before `tick` is called below. With the old value still true after the end,
    // `tick` would call `show` again, and so on without end.
    this.wasRunning = PBjianghuplustask.isRunning;
    this.bar.update();
    lb_exp.text = String(PBjianghuplustask.data?.killNum ?? 0);
    UIHelp.fillList(list_item, JiangHuPlusTaskCity, missions);
    img_list_no.visible = missions.length === 0;
    this.tick();
  }

  /** When the missions end, the rows show how. */
  private tick(): void {
    this.ui.lb_time.text = PBjianghuplustask.getIcon().str;
    // Fires once: `show` sets `wasRunning` to false, and the following ticks only renew the time.
    if (this.wasRunning && !PBjianghuplustask.isRunning) this.show();
  }
}

/** Claiming a box claims all before it. */
function claimedBoxes(): number[] {
  // The server keeps just the highest box claimed. If that is 3, ids 1, 2 and 3 count as taken;
  // without data it is 0.
  const last = PBjianghuplustask.data?.killNumReward ?? 0;
  return TableMng.getTB('s2killtask')
    .aIds.map(Number)
    .filter((id) => id <= last);
}
