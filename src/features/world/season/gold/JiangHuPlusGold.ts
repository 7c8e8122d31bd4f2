/*
 * Shows the sites of one gold mine on a RoomBoard, where the player can take a site, move to
 * another or open the award window for his own. The board reads PBchanye through callbacks and
 * asks for pages through it, while the listeners set in init redraw it as messages arrive. The
 * city that gateOf gives for the mine decides whether the player may stay.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { ask, say } from '../../../../core/data/registry/prompts';
import { LOGIN } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { powerText } from '../../../../core/text/powerText';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { RoomBoard } from '../../rooms/RoomBoard';
import type { RoomHolder } from '../../rooms/RoomSlot';
import { PBchanye, SitePage } from '../industry/PBchanye';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { yieldText } from '../yields';
import { JiangHuPlusGoldUI } from './gold.ui';
import { gateOf, goldModel, goldTimeText } from './goldMines';
import { JiangHuPlusGoldAward } from './JiangHuPlusGoldAward';

const RULES = 132;
/**
 * Taken while the module loads, so JiangHuPlusHelp has to be ready by then.
 */
const text = JiangHuPlusHelp.getLangStr;

/** The sites of a gold mine: everybody of the power that holds its city takes one. */
export class JiangHuPlusGold extends UILayer<JiangHuPlusGoldUI> {
  override keepForBattle = true;
  /**
   * Set in init, before the listeners that use it are registered.
   */
  private board!: RoomBoard;

  private constructor(private readonly mine: number) {
    super(JiangHuPlusGoldUI);
  }

  static create(mine: number): void {
    new JiangHuPlusGold(mine).open();
  }

  override init(): void {
    super.init();
    const { ui, mine } = this;
    ui.lb_title.text = JiangHuPlusHelp.getCityName(mine);
    ui.lb_time.html = goldTimeText('scene');
    this.shows(() => this.describe());
    // The callbacks are read anew at each call, so the board needs no copy of the sites: a changed
    // PBchanye shows at the next update.
    this.board = new RoomBoard(ui, {
      first: () => PBchanye.goldNowOccupySiteId,
      taken: () => {
        const { len: count, max: highest } = PBchanye.getGoldMaxInfo();
        return { count, highest };
      },
      holder: holderOf,
      own: () => (PBchanye.getMyGoldSite().isMy ? '我的坑位' : ''),
      band: () => '',
      // The board's own paging names its page, unlike findSite, which passes 0 and lets the kind
      // of search decide.
      ask: (page) => PBchanye.reqGoldSitePage(mine, page, SitePage.given),
      find: () => this.findSite(),
      press: (site) => this.press(site),
    });
    tellRules(ui.btn_sm, RULES);
    this.hear(LOGIN, () => this.board.renew());
    this.hear(5838, () => this.minesFound());
    this.hear(5839, () => this.board.build());
    // These messages update the board in place, where 5839 builds it again and a login renews it.
    this.hear([5840, 5841], () => this.board.update());
    this.board.build();
  }

  protected override missed(): void {
    PBchanye.reqGoldClose();
  }

  override dispose(): void {
    // Tells the server that the player has left the mine, before the layer is torn down.
    PBchanye.reqGoldClose();
    super.dispose();
  }

  /** Each evening other gold is found, and the city may change hands. */
  private describe(): void {
    const { ui, mine } = this;
    const { lv, name, awardStr } = goldModel();
    // Worked out at every call rather than kept, because the owner, and with it the city's colour,
    // can change while the window is open.
    const gate = gateOf(mine);
    const city = HtmlText.font(JiangHuPlusHelp.getCityName(gate), JiangHuPlusHelp.getCityNameColor(gate));
    ui.lb_num.html = yieldText(awardStr, text('gold_chanliang', '{0}'));
    ui.lb_city.html = text('gold_city', city);
    ui.lb_lv.text = text('gold_lv', name, lv);
  }

  private findSite(): void {
    // With a site of his own the player is taken to it, otherwise to a free one.
    PBchanye.reqGoldSitePage(this.mine, 0, PBchanye.getMyGoldSite().isMy ? SitePage.mine : SitePage.free);
  }

  /** Each evening all sites are free again, and the mine's city may have changed hands. */
  private minesFound(): void {
    // Only the player's own power counts here; a city held by its ally ends the visit too.
    if (PBjianghuplus.isMyPowerCity(gateOf(this.mine))) {
      this.board.renew();
      return;
    }
    UILayerMng.gInst().removeAll();
    say(text('gold_tip_end'));
  }

  private press(site: number): void {
    // The order of the cases matters: his own site opens the award, somebody else's is refused,
    // and a free one is taken at once if he has none. If he already holds one, he is asked first,
    // as he would move.
    const holder = holderOf(site);
    if (holder?.rid === PBrole.getRid()) JiangHuPlusGoldAward.create(site);
    else if (holder) say(text('tip_12'));
    else if (!PBchanye.getMyGoldSite().isMy) PBchanye.reqGoldSiteGo(site);
    else ask(this, text('gold_tip_up'), () => PBchanye.reqGoldSiteGo(site));
  }
}

function holderOf(site: number): RoomHolder | null {
  // A site that is unknown or has no name counts as free, and press relies on this null to offer
  // it.
  const info = PBchanye.getGoldSiteInfo(site);
  if (!info?.name) return null;
  const { roleId: rid, name, quality, modelId: model, zhanli } = info;
  return { rid, name, quality, model, guild: '', line: powerText(zhanli) };
}
