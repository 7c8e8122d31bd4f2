/*
 * The page lists the skins that belong to one hero and shows the chosen one in detail. wearOf()
 * judges each skin, and cells, button and wear() all go by that judgement. A touch on a cell
 * changes only the choice on this page; the button sends the requests. Activation takes two steps:
 * wear() asks for it, and when message 1157 arrives for this hero, activated() asks to put the
 * skin on.
 */
import { use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import type { Texts } from '../../../../defs/Texts';
import { UIHelp } from '../../../../framework/UIHelp';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { HeroPage } from '../HeroPage';
import { type GeneralPifuUI, PifuCellUI } from './GeneralPifu.ui';

const FIGURE_SCALE = 0.5;

/** What a touch of the button does with a skin. */
enum Wear {
  get,
  activate,
  putOn,
  worn,
}
const LABELS: Readonly<Record<Wear, Texts['xiake']>> = {
  [Wear.get]: 'pfHuoqu',
  [Wear.activate]: 'pfJihuo',
  [Wear.putOn]: 'pfDaichu',
  [Wear.worn]: 'pfChuanzhe',
};

/**
 * The order of the checks matters, as each state presumes the one before. With allSkinIds [1, 2],
 * activeSkinIds [1] and skinId 1, skin 1 is worn, 2 can be activated and 3 has yet to be got.
 */
function wearOf(hero: XiaKeInfo, skin: number): Wear {
  if (!hero.allSkinIds.includes(skin)) return Wear.get;
  if (!hero.activeSkinIds.includes(skin)) return Wear.activate;
  return hero.skinId === skin ? Wear.worn : Wear.putOn;
}

interface Skin {
  readonly hero: XiaKeInfo;
  readonly skin: number;
  readonly isChosen: boolean;
  choose(): void;
}

class PifuCell extends PifuCellUI {
  private skin: Skin | null = null;

  constructor() {
    super();
    // The handler is added once and looks up the skin at the touch, so refreshData() can give the
    // cell another skin without adding a second handler.
    UIHelp.AddClick(this, this, () => this.skin?.choose());
  }

  refreshData(shown: Skin): void {
    this.skin = shown;
    const { hero, skin, isChosen } = shown;
    const row = TableMng.getTB('pifu');
    const wear = wearOf(hero, skin);
    XiakeHelp.setGenGoodBgSkin(this.img_bg, row.v_n(skin, 'pinz'));
    this.img_icon.skin = `res/icon/item/${row.v_s(skin, 'icon')}.png`;
    this.img_icon.gray = wear === Wear.get;
    this.img_select.visible = isChosen;
    this.img_worn.visible = wear === Wear.worn;
    this.img_red.visible = wear === Wear.activate;
    this.lb_name.text = row.v_s(skin, 'pifmingc');
  }
}

/** The clothes page of the hero screen. */
export class GeneralPifu extends HeroPage<GeneralPifuUI> {
  /**
   * Id of the hero shown last, to tell a change of hero from a mere update of the same one.
   */
  private shownHero = '';
  private chosen = 0;
  /**
   * The model that stands in spr_xiake now, 0 before the first.
   */
  private model = 0;

  override initView(ui: GeneralPifuUI): void {
    UIHelp.AddClick(ui.btn_ok, this, this.wear, [], true);
    this.hear(1157, ({ id }) => this.activated(id));
  }

  override updateHero(hero: XiaKeInfo, ui: GeneralPifuUI): void {
    // Another hero starts with the skin he wears; an update of the same hero keeps what the player
    // has chosen.
    if (hero.id !== this.shownHero) this.chosen = hero.skinId;
    this.shownHero = hero.id;
    const rows = TableMng.getTB('pifu');
    // Table `pifu` refers to heroes by their initial id, so the comparison uses that and not
    // hero.id.
    const skins = rows.aIds.map(Number).filter((skin) => rows.v_n(skin, 'gid') === XiakeHelp.getInitialId(hero));
    // The choice must be one of the listed skins. Otherwise the first takes its place, or 0 if the
    // hero has none.
    if (!skins.includes(this.chosen)) this.chosen = skins[0] ?? 0;
    const toCell = (skin: number): Skin => ({
      hero,
      skin,
      isChosen: skin === this.chosen,
      choose: () => this.choose(skin),
    });
    UIHelp.fillList(ui.list_skin, PifuCell, skins.map(toCell));
    this.showSkin(hero, ui);
  }

  private choose(skin: number): void {
    // Set before the update, which for the same hero leaves the choice alone.
    this.chosen = skin;
    this.updateInfo();
  }

  private showSkin(hero: XiaKeInfo, ui: GeneralPifuUI): void {
    const row = TableMng.getTB('pifu');
    const wear = wearOf(hero, this.chosen);
    ui.lb_name.text = row.v_s(this.chosen, 'pifmingc');
    ui.lb_name.color = XiakeHelp.getShowPinzColor(row.v_n(this.chosen, 'pinz'));
    ui.lb_des.text = row.v_s(this.chosen, 'xs');
    ui.lb_attr.text = XiakeHelp.getCommonDesList1(row.v_s(this.chosen, 'sx'), { separator: '+', nameColor: '' })
      .map((parts) => parts.join(''))
      .join('　');
    ui.btn_ok.label = Lang.v('xiake', LABELS[wear]);
    ui.btn_ok.gray = wear === Wear.worn;
    ui.img_red.visible = wear === Wear.activate;
    const model = XiakeHelp.skinModel(hero, this.chosen);
    // The figure is rebuilt only for another model, so choosing between skins of equal model or
    // receiving new data doesn't restart it. Whatever must be refreshed each time belongs above
    // this return.
    if (model === this.model) return;
    this.model = model;
    ui.spr_xiake.destroyChildren();
    SkeletonMng.addXiaKeZS(model, ui.spr_xiake, 0, 0, FIGURE_SCALE);
  }

  private wear(): void {
    const { hero, chosen } = this;
    if (!hero) return;
    // Judged anew at the touch, since the hero's data may have changed since the label was
    // written. A worn skin has a gray button, yet a touch that gets here is still answered with a
    // hint.
    const wear = wearOf(hero, chosen);
    if (wear === Wear.get) use('ToolsHelp')?.GetLocal(AttrId.GenSkin, chosen);
    else if (wear === Wear.activate) PBxiake.askActivePifu(hero.id, chosen);
    else if (wear === Wear.putOn) PBxiake.askChangePifu(hero.id, chosen);
    else say(Lang.v('xiake', 'yichuanTip'));
  }

  /** What was just activated is put on at once. */
  private activated(id: string): void {
    // The message may concern a hero other than the one on this page; then nothing is said or put
    // on here.
    if (id !== this.hero?.id) return;
    say(Lang.v('xiake', 'jihuoSucc'));
    // The id is taken out and reset before the request, so one activation leads to one change of
    // skin at most. With 0 nothing is waiting, and only the page is updated.
    const skin = PBxiake.yetActiveSkinId;
    PBxiake.yetActiveSkinId = 0;
    if (skin > 0) PBxiake.askChangePifu(id, skin);
    this.updateInfo();
  }
}
