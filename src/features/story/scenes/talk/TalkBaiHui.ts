/*
 * Plays an offer from one table row inside a dialogue box that leaves its closing to this panel.
 * `init` turns the row into lines and hands them to the box, which reports each shown line to
 * `showNext` and the end of the lines to `talkEnd`. A gift is accepted there; any other kind keeps
 * the box open until one of the two buttons is pressed.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { request } from '../../../../core/net/request';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import type { Talk } from './Talk';
import { TalkBaiHuiUI } from './TalkBaiHui.ui';
import type { TalkPanel } from './TalkPanel';

const GIFT = 1;
const SPAR = 3;
const REWARDS = { w: 132, spaceX: 4, center: false };

/** Somebody on the map offers a gift or a match. A gift is taken when the talk ends. */
export class TalkBaiHui implements TalkPanel {
  readonly ui = new TalkBaiHuiUI();
  private talkInfos: TalkInfo[] = [];
  private readonly eventType: number;

  constructor(
    private readonly talkLayer: Talk,
    private readonly tbid: number,
  ) {
    this.eventType = Number.parseInt(TableMng.v_s('baihui', tbid, 'shijleix'), 10);
  }

  init(): TalkInfo[] {
    const { btn_zs, btn_jj, item } = this.ui;
    UIHelp.AddClick(btn_zs, this, this.accept, [], true);
    // Declining goes straight to the box, so no request is sent.
    UIHelp.AddClick(btn_jj, this.talkLayer, this.talkLayer.talkEnd, [], true);
    btn_zs.visible = btn_jj.visible = false;
    if (this.eventType === SPAR) btn_zs.label = Lang.v('common', 'qiecuo');
    GoodsItemMng.CreateAndUpdate(item, TableMng.v_s('baihui', this.tbid, 'jiangl'), REWARDS);
    this.talkInfos = this.findLines();
    return this.talkInfos;
  }

  showNext(index: number): boolean {
    // With three lines the buttons appear at index 2, and the true result hides the arrow.
    const isAsked = this.eventType !== GIFT && index === this.talkInfos.length - 1;
    if (isAsked) this.ui.btn_zs.visible = this.ui.btn_jj.visible = true;
    return isAsked;
  }

  talkEnd(): void {
    if (this.eventType === GIFT) this.accept();
  }

  /**
   * Closes the box without waiting for the reply to the request.
   */
  private accept(): void {
    request(1136, { baihuiEvtId: this.tbid });
    this.talkLayer.talkEnd();
  }

  /** Speakers change sides whenever another one speaks. */
  private findLines(): TalkInfo[] {
    let nameLeft = true;
    let before = 0;
    const lines = TableMng.v_s('baihui', this.tbid, 'duih').split('|').filter(Boolean);
    return lines.map((line) => {
      const [speaker = '', content = ''] = line.split('_');
      const skeId = TableMng.v_n('battleout', speaker, 'tx');
      // Models 7, 7, 9, 7 speak left, left, right, left; the 0 before the first line keeps that
      // one on the left.
      if (before !== 0 && skeId !== before) nameLeft = !nameLeft;
      before = skeId;
      return new TalkInfo({ talkName: TableMng.v_s('battleout', speaker, 'name'), content, skeId, nameLeft });
    });
  }
}
