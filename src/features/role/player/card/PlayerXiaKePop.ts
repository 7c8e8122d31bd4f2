/*
 * Opens a pop-up on one hero of another player, drawn from the record given to create. init fills
 * it once and in full: the head, name and power first, then the growth line, the attributes, the
 * arts and the weapons. The record stays unchanged here, and the methods read it through the hero
 * field.
 */
import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import type { Label } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { PBroleSys } from '../../../../login/PBroleSys';
import type { XiaKeSimple } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { AttrSum } from '../../../../ui/widgets/AttrSum';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { showHero } from './PlayerHeroItem';
import { PlayerShenBingItem } from './PlayerShenBingItem';
import { PlayerXiaKePopUI } from './PlayerXiaKePop.ui';

const HEAD_SIZE = 150;
/**
 * The position in this list picks the labels: Atk goes to lb_attrName1 and lb_attr1, Hp to number
 * 3. A fourth entry needs a fourth pair of labels in the layout.
 */
const ATTRIBUTES = [AttrId.Atk, AttrId.Def, AttrId.Hp];
const ARTS = 8;
const ARTS_PER_LINE = 4;
const ART_CELL = { w: 110, spaceX: 50, spaceY: 16 };
const WEAPONS = 4;
const WEAPON_PITCH = 164;

/** A hero of another player: strength, arts and weapons. */
export class PlayerXiaKePop extends UILayer<PlayerXiaKePopUI> {
  private constructor(private readonly hero: XiaKeSimple) {
    super(PlayerXiaKePopUI);
  }

  static create(hero: XiaKeSimple): void {
    new PlayerXiaKePop(hero).open();
  }

  override init(): void {
    super.init();
    const { ui, hero } = this;
    showHero(HeadItemHelp.Create2(ui.spr_head, HEAD_SIZE), hero);
    ui.lb_name.text = PBroleSys.playerInfoVo?.getHeroName(hero) ?? '';
    ui.lb_name.color = XiakeHelp.getShowPinzColor(hero.quality);
    ui.lb_power.text = GameUtil.numberShow(Number(hero.score));
    ui.lb_growth.text = this.growthText();
    this.showAttributes();
    this.showArts();
    // The loop runs over the fixed slots, not over sbList: a shorter list yields undefined, which
    // refreshData shows as an empty cell.
    for (let slot = 0; slot < WEAPONS; slot++) {
      const cell = ui.box_weapons.addChild(new PlayerShenBingItem());
      // The slots stand at 0, 164, 328 and 492. Each is 132 wide, so the last ends at 624, as wide
      // as the attribute panel.
      cell.x = slot * WEAPON_PITCH;
      cell.refreshData(hero.sbList[slot]);
    }
  }

  private growthText(): string {
    const { quality, jingmai, juexingLv } = this.hero;
    const grade = XiakeHelp.getPinziNameDict(quality);
    // The table is asked only for a jingmai above 0; otherwise the star count is 0 without a
    // lookup.
    const star = jingmai > 0 ? TableMng.v_n('xiakjm', jingmai, 'qixlv') : 0;
    return GameUtil.format(Lang.v('playerinfo', 'xiakexx'), grade, star, juexingLv);
  }

  private showAttributes(): void {
    const sum = new AttrSum();
    sum.parseOrAdd(this.hero.attrs);
    for (const [index, attrId] of ATTRIBUTES.entries()) {
      const attribute = sum.getDictData().get(attrId);
      this.ui.named<Label>(`lb_attrName${index + 1}`)!.text = GameUtil.getAttrDefineName(attrId);
      // An attribute that the hero's attrs don't contain reads "0", so no label stays blank.
      this.ui.named<Label>(`lb_attr${index + 1}`)!.text = attribute?.valueShow() ?? '0';
    }
  }

  private showArts(): void {
    const cells = GoodsItemMng.CreateGoodsNum(
      this.ui.spr_arts,
      GoodsPrefab.noname,
      ARTS,
      ART_CELL,
      ARTS_PER_LINE,
      false,
    );
    for (const [slot, cell] of cells.entries()) {
      // Slots past the end of gongFaIds become 0, and 0 stands for an empty cell.
      const art = this.hero.gongFaIds[slot] ?? 0;
      cell.UpdateByItem(art > 0 ? ItemCreateHelp.createItem(AttrId.GongFa, art) : null);
      // Only filled cells get a click. The handler keeps the art of its own slot, since art is a
      // new constant in each turn of the loop.
      if (art > 0) UIHelp.AddClick(cell.body, this, () => use('GenGongfaTip')?.createByOtherRole(art));
    }
  }
}
