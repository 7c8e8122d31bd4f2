/*
 * Shows the guild's red packets on one tab and, on the other, the kinds in table `hongbao` that
 * have not been given yet. Both tabs share one list and one row type, and `isPreview` in the
 * window tells which of them may fill it. Tapping a packet hands it to FactionHelp.
 */
import { TableMng } from '../../core/data/TableMng';
import { UISound } from '../../core/host/UISound';
import { LOGIN, NEW_DAY } from '../../core/net/commands';
import { request } from '../../core/net/request';
import { GameColor } from '../../core/text/GameColor';
import { nameHtml } from '../../core/text/nameHtml';
import { UIHelp } from '../../framework/UIHelp';
import { type ArmyRedbag, create } from '../../proto';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionHelp } from './FactionHelp';
import { FactionWindow } from './FactionWindow';
import { FactionRPUI, FactionRPUnitUI } from './redPackets.ui';
import { showOccasion } from './redPacketText';

/** A packet, or a kind of packet that nobody has earned yet. */
interface PacketRow {
  readonly packet: ArmyRedbag;
  readonly isPreview: boolean;
}

/** Somebody has given another packet. */
const NEW_PACKET = 2585;
const KINDS_GIVEN = 2590;
const MIDDLE = 141;

/** The guild's red packets, and on the second tab what else there could be. */
export class FactionRP extends FactionWindow<FactionRPUI> {
  protected readonly title = 'vq_namebg_hb';
  private isPreview = false;

  static create(): void {
    new FactionRP(FactionRPUI).open();
  }

  override init(): void {
    super.init();
    this.hear([LOGIN, NEW_DAY, NEW_PACKET], () => PBfaction.askRedP());
    this.hear([LOGIN, NEW_PACKET], () => {
      // Needed only while the preview is open, as `choose` asks anyway on entering that tab.
      if (this.isPreview) request(KINDS_GIVEN, {});
    });
    this.hear(KINDS_GIVEN, ({ triggeredRedBagId }) => {
      // The answer can arrive after the player has changed back, and would then replace the
      // packets with previews.
      if (this.isPreview) this.showPreview(triggeredRedBagId);
    });
    this.hideTitleBg();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_qhb, this, this.choose, [false]);
    UIHelp.AddClick(ui.btn_preview, this, this.choose, [true]);
    UIHelp.AddClick(ui.btn_lq, PBfaction, PBfaction.recFuKa, [], true);
    this.showTabs();
    ui.img_none.visible = ui.red_lq.visible = false;
    this.shows(() => this.showPackets());
    PBfaction.askRedP();
  }

  private choose(isPreview: boolean): void {
    UISound.playUISound(UISound.qhan_7);
    this.isPreview = isPreview;
    this.showTabs();
    this.ui.img_none.visible = false;
    // Emptied at once, so the other tab's rows don't stand there while an answer is awaited.
    this.fill([]);
    if (isPreview) request(KINDS_GIVEN, {});
    else this.showPackets();
  }

  private showTabs(): void {
    this.ui.btn_qhb.selected = !this.isPreview;
    this.ui.btn_preview.selected = this.isPreview;
  }

  /** Those that can be taken come first. */
  private showPackets(): void {
    const list = PBfaction.msg_GC_2582;
    if (!list || !PBfaction.askRPData) return;
    // Comes before the check of the tab, so the dot stays current on both.
    this.ui.red_lq.visible = list.hasExtraReward;
    if (this.isPreview) return;
    // False counts as 0 and true as 1, and packets of the same group keep their order. This sorts
    // the stored message itself.
    list.redbags.sort((a, b) => Number(a.unavailable) - Number(b.unavailable));
    this.ui.img_none.visible = list.redbags.length === 0;
    this.fill(list.redbags.map((packet) => ({ packet, isPreview: false })));
  }

  private showPreview(given: readonly number[]): void {
    // Made numbers because `includes` doesn't match a string with a number. Kinds 1, 2 and 3 with
    // [2] given leave 1 and 3.
    const kinds = TableMng.getTB('hongbao').aIds.map(Number);
    const missing = kinds.filter((kind) => !given.includes(kind));
    this.fill(missing.map((confId) => ({ packet: create('ArmyRedbag', { confId }), isPreview: true })));
  }

  private fill(rows: readonly PacketRow[]): void {
    UIHelp.fillList(this.ui.lst_rp, FactionRPUnit, rows);
  }
}

class FactionRPUnit extends FactionRPUnitUI {
  private row: PacketRow | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.open);
  }

  refreshData(row: PacketRow): void {
    this.row = row;
    const { packet, isPreview } = row;
    // A preview's packet is made from its `confId` alone, so it counts as open too. That is why
    // `img_red` also asks for `isPreview`.
    const isOpen = !packet.unavailable;
    this.lb_plname.html = isPreview ? '' : GameColor.replaceColor(nameHtml(packet.name));
    showOccasion(this.lb_des, packet.confId);
    this.img_gold.visible = !isPreview;
    this.lb_sum.text = isPreview ? '' : String(packet.total);
    UIHelp.alignToBtnCenter(MIDDLE, this.img_gold);
    this.img_view.visible = !isOpen;
    this.img_unrec.visible = isOpen;
    this.img_qhb.visible = !isPreview;
    this.img_wcf.visible = isPreview;
    this.img_red.visible = !isPreview && isOpen;
  }

  private open(): void {
    // There is no row before the first `refreshData`, and a preview has nothing to take, so
    // neither reacts to a tap.
    if (this.row && !this.row.isPreview) FactionHelp.rpRecOrView(this.row.packet);
  }
}
