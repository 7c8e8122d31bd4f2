/*
 * Shows one guild red packet, either closed and ready to be opened or straight away as the list of
 * shares. isTaking tells which of the two it is, and it only goes from true to false. A click on
 * the closed packet starts the opening effect and the request side by side. Each of them sets a
 * flag when it is through and calls turn, and the call that finds both flags set swaps the panes
 * and plays the list in. packetState and luckiest work out from the packet alone what the shares
 * pane tells.
 */
import { PBrole } from '../../core/data/PBrole';
import { LOGIN } from '../../core/net/commands';
import { GameColor } from '../../core/text/GameColor';
import { Lang } from '../../core/text/Lang';
import { nameHtml } from '../../core/text/nameHtml';
import { type Box, type HtmlLabel, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { EffectSprite } from '../../gfx/effect/EffectSprite';
import type { ArmyRedbag, RedBagPlayerInfo } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import { FactionRPRecUI, FactionRPViewUnitUI } from './redPackets.ui';
import { showOccasion } from './redPacketText';

/** How a packet stands for the player. */
export enum PacketState {
  open = 0,
  taken = 1,
  /** Others were faster. */
  empty = 2,
  /** He already took one of this kind. */
  sameKind = 3,
}

const SAME_KIND = 2;
const TAKEN = 2583;
const MIDDLE = 329;
const OPENING = 1000;
const OPENING_EFFECT = 4000122;
const GLOW_EFFECT = 4000118;
const GLOW = { x: -1, y: -100 };
const STEP = 300;

/**
 * The order of the checks decides: failType comes before the shares, so a packet refused for its
 * kind is sameKind whatever the list holds. After that, the player's own rid among the infos makes
 * the difference between taken and empty.
 */
export function packetState({ unavailable, failType, infos }: ArmyRedbag): PacketState {
  if (!unavailable) return PacketState.open;
  if (failType === SAME_KIND) return PacketState.sameKind;
  return infos.some(({ rid }) => PBrole.isSelf(rid)) ? PacketState.taken : PacketState.empty;
}

/** Who got most of an empty packet, the first of equals; -1 while there is something left. */
export function luckiest({ leftCnt, infos }: ArmyRedbag): number {
  if (leftCnt > 0 || infos.length === 0) return -1;
  // Shares of 5, 9 and 9 make this 9, and the search below stops at index 1, so one row at most
  // gets the mark.
  const most = Math.max(...infos.map(({ cnt }) => cnt));
  return infos.findIndex(({ cnt }) => cnt === most);
}

/** A red packet: first to be opened, then with everybody's share. */
export class FactionRPRec extends UILayer<FactionRPRecUI> {
  /**
   * Set when the opening delay has run out, whether or not the server has answered by then.
   */
  private hasPlayed = false;
  private hasAnswer = false;

  constructor(
    private packet: ArmyRedbag,
    private isTaking: boolean,
  ) {
    super(FactionRPRecUI);
    // A packet that can no longer be had goes straight to its shares, even if the caller asked for
    // the taking.
    if (packet.unavailable) this.isTaking = false;
  }

  /** A packet that is still on top gives way. */
  static create(packet: ArmyRedbag, isTaking: boolean): void {
    const views = UILayerMng.gInst();
    // Looks at the top layer alone; a packet that lies under another layer stays where it is.
    if (views.gCLayer() instanceof FactionRPRec) views.removeTLy();
    new FactionRPRec(packet, isTaking).open();
  }

  override init(): void {
    super.init();
    this.hear(TAKEN, ({ redbag }) => {
      // On a slow line that of another packet may come first.
      if (!this.isTaking || redbag.id !== this.packet.id) return;
      // The answer may come before the effect has ended. Then turn does nothing yet, and the
      // delayed call in take completes the swap.
      this.hasAnswer = true;
      this.turn();
    });
    const { ui, packet } = this;
    // The answer may have been lost with the line.
    this.hear(LOGIN, () => {
      // take hides the button, so without this the player could not ask again after a lost answer.
      ui.btn_rec.visible = true;
    });
    UIHelp.AddClick(ui.btn_rec, this, this.take, [], true);
    this.showPanes();
    ui.lb_sum.text = String(packet.total);
    UIHelp.alignToBtnCenter(MIDDLE, ui.img_gold);
    if (!this.isTaking) {
      this.showShares();
      return;
    }
    this.showGiver(ui.img_head, ui.lb_name);
    showOccasion(ui.lb_des, packet.confId);
    // Fetched ahead of use: one effect starts with the click, the other when the shares play in.
    for (const effect of [GLOW_EFFECT, OPENING_EFFECT]) EffectSprite.preloadRes(effect);
  }

  private showPanes(): void {
    const { spr_rec, img_bg, spr_view, view_img_bg } = this.ui;
    spr_rec.visible = img_bg.visible = this.isTaking;
    spr_view.visible = view_img_bg.visible = !this.isTaking;
  }

  private showGiver(place: Box, name: HtmlLabel): void {
    const head = HeadItemHelp.Create1(place, place.width);
    head.updateIcon(this.packet.avatar);
    head.updateFrame(this.packet.headBox);
    head.setLvShow(false);
    name.html = GameColor.replaceColor(nameHtml(this.packet.name)) + Lang.v('faction', 'hongbao');
  }

  private take(): void {
    const { btn_rec, rec_eff } = this.ui;
    // Hidden before the request goes out, so that a second click cannot send it again.
    btn_rec.visible = false;
    rec_eff.visible = true;
    PBfaction.recRedP(this.packet.id);
    EffectMng.addEffect(OPENING_EFFECT, rec_eff);
    // The delay counts from the click. An answer after 300 ms waits another 700, while one after
    // 1500 ms swaps the panes as it arrives.
    this.after(OPENING, () => {
      rec_eff.visible = false;
      this.hasPlayed = true;
      this.turn();
    });
  }

  /** The shares show when the packet has opened and the server has answered. */
  private turn(): void {
    if (!this.isTaking || !this.hasPlayed || !this.hasAnswer) return;
    // The packet held so far dates from before the taking, so it is looked up again by its id; the
    // old one stays if none is found.
    this.packet = PBfaction.getTargetRB(this.packet.id) ?? this.packet;
    // Must come before showPanes, which reads it, and it also keeps a later answer from running
    // the swap again.
    this.isTaking = false;
    this.showPanes();
    this.showShares();
    this.playShares();
  }

  private showShares(): void {
    const { ui, packet } = this;
    const { leftCnt, maxCnt, infos } = packet;
    const state = packetState(packet);
    // Somebody without a share in the list sees 0.
    const own = infos.find(({ rid }) => PBrole.isSelf(rid))?.cnt ?? 0;
    const isLate = state === PacketState.empty || state === PacketState.sameKind;
    ui.view_lb_num.text = `${leftCnt}/${maxCnt}`;
    this.showGiver(ui.view_img_head, ui.view_lb_name);
    ui.view_lb_sum.text = String(own);
    UIHelp.alignToBtnCenter(MIDDLE, ui.view_img_gold);
    ui.view_img_gold.visible = !isLate;
    ui.lb_ylq.text = isLate ? Lang.v('faction', state === PacketState.empty ? 'hbyblqw' : 'gaileihbylq') : '';
    const best = luckiest(packet);
    UIHelp.fillList(
      ui.view_lst_pl,
      FactionRPViewUnit,
      infos.map((share, index) => ({ share, isBest: index === best })),
    );
  }

  private playShares(): void {
    const { eff_view, view_spr_aima, view_lst_pl } = this.ui;
    // Read before the list is squeezed to 1, because the last tween has to grow back to it.
    const { height } = view_lst_pl;
    EffectMng.addEffect(GLOW_EFFECT, eff_view, { x: GLOW.x, y: GLOW.y, loop: true });
    view_spr_aima.alpha = 0;
    view_lst_pl.visible = false;
    this.after(STEP, () => tweens.to(view_spr_aima, { alpha: 1 }, STEP));
    // The list starts to unroll at 600 ms, just when the fade that began at 300 ms has run its 300
    // ms.
    this.after(2 * STEP, () => {
      view_lst_pl.visible = true;
      view_lst_pl.height = 1;
      tweens.to(view_lst_pl, { height }, STEP);
    });
  }
}

/**
 * A row cannot compare itself with the others, so showShares works out isBest for it.
 */
interface ShareRow {
  readonly share: RedBagPlayerInfo;
  readonly isBest: boolean;
}

class FactionRPViewUnit extends FactionRPViewUnitUI {
  /**
   * Made once for the row, while refreshData may run again with another share and therefore sets
   * the mark both on and off.
   */
  private readonly head = HeadItemHelp.Create1(this.img_head, this.img_head.width);

  refreshData({ share, isBest }: ShareRow): void {
    this.head.updateIcon(share.avatar);
    this.head.updateFrame(share.headBox);
    this.head.setLvShow(false);
    this.lb_name.html = GameColor.replaceColor(nameHtml(share.name));
    this.lb_num.text = String(share.cnt);
    this.img_sqzj.visible = isBest;
  }
}
