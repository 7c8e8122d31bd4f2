/*
 * Shows a hero's attributes, skills and level, and raises the level while a button is held. Each
 * redraw goes through updateHero, which remembers the hero's id and fills the parts of the page.
 * Pressing the button asks for one level at once and then on a timer, without waiting for answers,
 * so the checks count from the level to come and not from the one already reached. Releasing the
 * button, leaving it, hiding the page or disposing of it must end the timer.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { TimerMgr } from '../../../core/time/TimerMgr';
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item, XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GenLevelPageUI } from './GenLevelPage.ui';
import type { GenStrongSys } from './GenStrongSys';
import { HeroPage } from './HeroPage';
import { GenShuxTip } from './tip/GenShuxTip';
import { GenSkillTip } from './tip/GenSkillTip';

/** A held button asks for the next level so often, in milliseconds. */
const HOLD_STEP = 200;

/**
 * The order counts: the index of a cell picks both its text in showAttributes and its tip in
 * attributeRows.
 */
const attributeCells = ({ attr1, attr2, attr3, attr4, attr5, attr6 }: GenLevelPageUI) => [
  attr1,
  attr2,
  attr3,
  attr4,
  attr5,
  attr6,
];

/** The basic attributes, then the others, as their texts come. */
function attributeRows(): string[] {
  const rows = TableMng.getTB('xiakesx');
  // The ids are copied first, because sort works in place and would reorder the table's own list.
  // Rows with the same leix keep their table order.
  return [...rows.aIds].sort((a, b) => rows.v_n(a, 'leix') - rows.v_n(b, 'leix'));
}

/**
 * Two caps apply, the number of level rows and the role's own level, and the lower one wins. With
 * 100 rows and a role at level 30, a hero is at the top from 30 on.
 */
const isAtTop = (level: number): boolean => level >= Math.min(TableMng.getTB('shengjisx').aIds.length, PBrole.getLV());

/**
 * The row is that of the level to be reached, so callers pass the present level plus one.
 */
const costOf = (level: number): Item => ItemCreateHelp.createItemByString(TableMng.v_s('shengjisx', level, 'xiaohao'));

/** Whether the next level can be paid after those that are on their way. */
function canPayNext(hero: XiaKeInfo): boolean {
  const costs: Item[] = [];
  // The levels already asked for are not paid yet as far as hero.lv tells, so their costs count
  // too. With hero.lv 10 and level 12 to come, the rows 11, 12 and 13 are added up.
  for (let level = hero.lv + 1; level <= PBxiake.levelToCome(hero) + 1; level++) {
    ItemCreateHelp.overlayItemNums(costs, [costOf(level)]);
  }
  // The sums are compared, not the single costs: three levels may each be affordable while all
  // three together are not.
  return costs.every((cost) => ConsumeHelp.getConsumeTip(cost, '').status);
}

/** Whoever of the formation is furthest behind, while he can rise. */
function nextPupil(): XiaKeInfo | undefined {
  const pupil = XiakeHelp.findPupil();
  return pupil && XiakeHelp.canUpLevelOne(pupil) ? pupil : undefined;
}

/** The first page of the hero screen: what a hero can do, and his next level. */
export class GenLevelPage extends HeroPage<GenLevelPageUI> {
  /** The button is held down. */
  isPressAsk = false;
  /**
   * Only the id is kept, and ask looks the hero up again each time, so a held button works with
   * the current data.
   */
  private heroId = '';
  private timer = 0;

  constructor(
    parent: Node,
    private readonly screen: GenStrongSys,
  ) {
    super(parent, screen, GenLevelPageUI);
  }

  override initView(ui: GenLevelPageUI): void {
    const { btn_up, btn_next } = ui;
    UIHelp.AddClick(btn_next, this, this.turnToNext, [], true);
    for (const [index, cell] of attributeCells(ui).entries()) {
      UIHelp.AddClick(cell, this, () => GenShuxTip.create(cell, attributeRows()[index] ?? 0));
    }
    btn_up.on('mousedown', this, this.startAsking);
    btn_up.on('mouseup', this, this.stopAsking);
    // A pointer that slides off the button is released somewhere else, so without this the hold
    // would go on with no finger on the button.
    btn_up.on('mouseout', this, this.stopAsking);
  }

  override updateHero(hero: XiaKeInfo, ui: GenLevelPageUI): void {
    this.heroId = hero.id;
    ui.lb_job.text = [XiakeHelp.juexFormOf(hero).title, TableMng.v_s('xiake', hero.sysId, 'bingqi')].join(' · ');
    this.showAttributes(hero, ui);
    this.showSkills(hero, ui);
    this.showNextLevel(hero, ui);
  }

  override hide(): void {
    // A page that is switched away while the button is held would otherwise go on asking for
    // levels.
    this.stopAsking();
  }

  override dispose(): void {
    this.stopAsking();
    super.dispose();
  }

  private showAttributes(hero: XiaKeInfo, ui: GenLevelPageUI): void {
    const plain = { separator: '', nameColor: '' };
    // Basic attributes come before the advanced ones, as in attributeRows. If one of the two
    // orders changed alone, a cell would open the tip of another attribute.
    const rows = [...XiakeHelp.jichuDesList1(hero, plain), ...XiakeHelp.gaojiDesList1(hero, plain)];
    for (const [index, cell] of attributeCells(ui).entries()) {
      // The part before the first @ is the name, and the rest is joined into the value: "a@b@c"
      // gives "a" and "bc". A cell without a row is left with two empty texts.
      const [name = '', ...value] = (rows[index] ?? '').split('@');
      cell.lb_name.text = name;
      cell.lb_value.text = value.join('');
    }
  }

  private showSkills(hero: XiaKeInfo, { skill1, skill2, skill3 }: GenLevelPageUI): void {
    const skills = XiakeHelp.getSKillList(hero.sysId, hero.id);
    for (const [index, cell] of [skill1, skill2, skill3].entries()) {
      const skillId = skills[index];
      // A hero may have fewer than three skills; the cells left over are hidden.
      cell.visible = skillId !== undefined;
      if (skillId === undefined) continue;
      UIHelp.AddClick(cell, this, () => GenSkillTip.create(skillId, cell));
      const openLevel = XiakeHelp.wuXueOpenLv(hero, skillId);
      XiakeHelp.setSkillSkin(cell.img_icon, skillId);
      // Below its opening level a skill is grey, and its name gives way to the level that opens
      // it.
      cell.img_icon.gray = hero.lv < openLevel;
      cell.lb_name.text =
        hero.lv < openLevel
          ? GameUtil.format(Lang.v('common', 'openlv'), openLevel)
          : TableMng.v_s('skillsys', skillId, 'name');
    }
  }

  /** The role's hero rises with the role; no other rises above it. Then somebody else of the formation may. */
  private showNextLevel(hero: XiaKeInfo, ui: GenLevelPageUI): void {
    const isRole = XiakeHelp.isRole(hero);
    // The level shown includes those asked for but not yet answered, so the number keeps up with a
    // held button.
    const level = PBxiake.levelToCome(hero);
    const isHighest = isAtTop(level);
    ui.lb_lv.text = String(level);
    ui.btn_up.visible = ui.box_cost.visible = !isRole && !isHighest;
    // Both buttons stand in the same place, so this one may show only while the other is hidden.
    ui.btn_next.visible = !ui.btn_up.visible && nextPupil() !== undefined;
    ui.img_red.visible = ui.btn_next.visible || XiakeHelp.canUpLevelOne(hero);
    ui.lb_hint.text = '';
    if (isRole) ui.lb_hint.text = Lang.v('xiake', 'roleLv');
    else if (isHighest) ui.lb_hint.text = Lang.v('xiake', 'fullLv');
    // Past this point a next level is certain; at the top there may be no row from which to read a
    // cost.
    if (!ui.box_cost.visible) return;
    ConsumeHelp.setConsumeLbShow(ui.box_cost, costOf(level + 1), {
      fontSize: 26,
      imgWidth: 38,
      color: '#2b3538',
      strokeSize: 0,
    });
  }

  private turnToNext(): void {
    const pupil = nextPupil();
    if (pupil) this.screen.turnTo(pupil.id);
  }

  private startAsking(): void {
    // A second press without a release in between must not leave an earlier timer running, since
    // only the latest one is remembered.
    this.stopAsking();
    this.isPressAsk = true;
    // The first request does not wait for the timer, so a short tap is enough for one level.
    this.ask();
    this.timer = TimerMgr.AddTimer(HOLD_STEP, -1, this, this.ask);
  }

  private stopAsking(): void {
    this.isPressAsk = false;
    TimerMgr.RemoveTimer(this.timer);
  }

  private ask(): void {
    const hero = XiakeHelp.getGenByid(this.heroId);
    if (!hero) return;
    // The server has no answer to one level too many, and the next hero would wait for it.
    if (isAtTop(PBxiake.levelToCome(hero)) || !canPayNext(hero)) {
      this.stopAsking();
      return;
    }
    PBxiake.askUpLv(hero);
    UISound.playRise(UISound.jssj_15);
    this.updateInfo();
  }
}
