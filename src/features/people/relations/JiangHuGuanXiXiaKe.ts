/*
 * Builds the page with the hero map, the fame bar, the skill slots and the sums of the attributes.
 * The constructor makes the slots and fills in all that needs no map; loadMap comes later and,
 * once the map data is decoded, openMap adds heroes and lines. From then on updateData refreshes
 * heroes and slots alike from the shared store. Taps on heroes go out through the owner, taps on
 * slots open the skill's layer.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { followScreen } from '../../../core/host/plugins/followScreen';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { SafeHandler } from '../../../core/time/SafeHandler';
import { type Point, Sprite } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { MapDataMng } from '../../../gfx/map/MapDataMng';
import type { XiaKeInfo } from '../../../proto';
import { showPanelColumns } from './attrColumns';
import { showExpBar } from './expBar';
import { JiangHuGuanXiHelp, PERCENT } from './JiangHuGuanXiHelp';
import { JiangHuGuanXiLine } from './JiangHuGuanXiLine';
import { JiangHuGuanXiMap } from './JiangHuGuanXiMap';
import { JiangHuGuanXiSkillInfo } from './JiangHuGuanXiSkillInfo';
import { JiangHuGuanXiSkillItem } from './JiangHuGuanXiSkillItem';
import { JiangHuGuanXiXiaKeAu } from './JiangHuGuanXiXiaKeAu';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiXiaKeUI } from './pages.ui';

const MAP = 70000;
const RULES = 97;
/**
 * Must equal the width given to `bar` in this page's layout, or a full level would not match the
 * track.
 */
const BAR_WIDTH = 496;
const SKILL_PITCH = 132;

/** What the page asks of the window. */
interface Owner {
  onXiaKeGift(heroId: string): void;
  close(): void;
}

/** The heroes on their map, the fame that they bring, and what the player has learnt of them. */
export class JiangHuGuanXiXiaKe extends JiangHuGuanXiXiaKeUI {
  private map: JiangHuGuanXiMap | null = null;
  private heroes: readonly JiangHuGuanXiXiaKeAu[] = [];
  private readonly skills: readonly JiangHuGuanXiSkillItem[];

  constructor(private readonly owner: Owner) {
    super();
    UIOpen.CommonTitle1Show?.(this, 'res/jianghuguanxi/title_jhgx.png', RULES);
    this.skills = JiangHuGuanXiHelp.getSkillPosList().map((slot) => new JiangHuGuanXiSkillItem(slot));
    for (const [index, skill] of this.skills.entries()) {
      // Centres the row on the x of sp_skill: four slots have their middles at -198, -66, 66 and
      // 198. Half the slot's own width then comes off, as x is its left edge.
      const middle = (index - (this.skills.length - 1) / 2) * SKILL_PITCH;
      this.sp_skill.addChild(skill).x = middle - skill.width / 2;
      UIHelp.AddClick(skill.img_bg, this, () => this.openSkill(skill));
    }
    this.updateData();
  }

  /** Begins when the page stands on the screen, which gives the map its size. */
  loadMap(): void {
    // Sets the width of pl_map, which openMap hands to the map as its window.
    followScreen(this, () => {
      this.pl_map.width = ScreenInfo.width;
    });
    MapDataMng.instance.Decode(MAP, SafeHandler.create(this, this.openMap), true);
  }

  updateData(): void {
    const fame = JiangHuGuanXiHelp.gexExpInfo(PBjianghuguanxi.lv);
    this.lb_lv.text = JiangHuGuanXiHelp.getLangStr('lb_lv', PBjianghuguanxi.lv);
    // At the highest fame level the span is null, which gives a full bar without text.
    showExpBar(this.pn_exp, this.lb_exp, BAR_WIDTH, PBjianghuguanxi.getNowExp(), fame.isMax ? null : fame);
    const all = JiangHuGuanXiHelp.getAllAtrrList();
    // Percentages get a column of their own. An empty column is dropped below, so that a single
    // one stands in the middle.
    const columns = [all.filter(({ type }) => type !== PERCENT), all.filter(({ type }) => type === PERCENT)];
    showPanelColumns(
      this.pl_attr,
      columns.filter(({ length }) => length > 0),
    );
    // Empty until openMap has run, so the call from the constructor reaches the slots only.
    for (const hero of this.heroes) hero.updateData();
    for (const skill of this.skills) skill.updateData();
  }

  /** Where on the stage the slot of a skill is. */
  skillPoint(skillId: number): Point | null {
    const slot = JiangHuGuanXiHelp.getSkillPos(skillId);
    // The page may have no slot for this skill; the answer is then null, and callers must allow
    // for it.
    const item = this.skills.find((skill) => skill.slot === slot);
    return item?.localToGlobal({ x: 0, y: 0 }) ?? null;
  }

  override destroy(): void {
    this.map?.close();
    this.map = null;
    super.destroy();
  }

  private openMap(): void {
    const record = MapDataMng.instance.GetMapVo(MAP);
    // A second call would put another map on top of the first, and without a record there is no
    // size to open it with.
    if (this.map || !record) return;
    const map = new JiangHuGuanXiMap(this.pl_map);
    this.map = map;
    map.open(MAP, record.mapWidth, record.mapHeight, 1, this.sp_map);
    const places = JiangHuGuanXiHelp.getXiaKeList();
    this.heroes = places.map((place) => new JiangHuGuanXiXiaKeAu(place, (hero) => this.tapHero(hero)));
    // Added before the names, so that the lines which JiangHuGuanXiLine moves into it lie beneath
    // them.
    const ground = map.pathSprite.addChild(new Sprite());
    for (const line of JiangHuGuanXiHelp.getXiaKeLineList())
      map.pathSprite.addChild(new JiangHuGuanXiLine(line, ground));
    for (const hero of this.heroes) map.citySprite.addChild(hero);
    // Pairs by index, which holds because `heroes` was mapped from `places` in the same order.
    map.auDict = Object.fromEntries(places.map(({ id }, index) => [id, this.heroes[index]!]));
    if (places[0]) map.watch(places[0].x, places[0].y, true);
  }

  /** Without the hero there is nobody to give to, but somebody to invite. */
  private tapHero(hero: XiaKeInfo | undefined): void {
    if (hero) {
      this.owner.onXiaKeGift(hero.id);
      return;
    }
    // The window closes only once the player agrees, and before the other one opens.
    ask(this, JiangHuGuanXiHelp.getLangStr('tip_0'), () => {
      this.owner.close();
      UIOpen.KeZhanXiaKeShow?.();
    });
  }

  private openSkill(skill: JiangHuGuanXiSkillItem): void {
    const { x, y } = skill.localToGlobal({ x: 0, y: 0 });
    JiangHuGuanXiSkillInfo.create(skill.slot, x, y);
  }
}
