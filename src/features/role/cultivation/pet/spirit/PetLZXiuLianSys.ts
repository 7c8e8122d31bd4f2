/*
 * Lets the player raise one slot of the pet's spirit node by node and page through the other slots
 * of the same level. `kwId` is the slot on show, and the bar, marks and texts are derived from it,
 * so a change of it must be followed by `update` and `showFlame`. Cultivating only sends a
 * request; message 4051 starts the celebration if the slot on show is now full. While that runs,
 * `isEff` holds back the arrows and a second celebration.
 */
import { say } from '../../../../../core/data/registry/prompts';
import { TableMng } from '../../../../../core/data/TableMng';
import { HtmlText } from '../../../../../core/text/HtmlText';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { PBpet } from '../../../../../state/cultivation/PBpet';
import { GoodsItemMng } from '../../../../../ui/widgets/GoodsItemMng';
import { CheckPropEnough, getcurPetid, RAISED } from '../petGrowth';
import { PetLZMarkUI, PetLZXiuLianSysUI } from './PetLingZhi.ui';
import {
  calIsUnLockC,
  calKongIsFinish,
  costOf,
  getIdArrByKwId,
  getXiuLianData,
  nextNode,
  nodesReached,
  premisesOf,
} from './PetLingZhiHelp';
import { attributeOf, slotNames, spiritText } from './spiritTexts';

const MARKS = 5;
/**
 * The length of the bar. The layout has its own constant for the track and the fill, and the two
 * must stay equal, or the mask and the marks no longer fit the picture.
 */
const HEIGHT = 624;
const EFFECT = { companion: 4001139, flame: 4001140, lit: 4001141, finished: 4001142 };
const PAUSE = 200;
const COST = { w: 92, h: 92, spaceX: 80, center: true };
const COST_LABEL = {
  fontSize: 26,
  color: '#45516b',
  enoughColor: RAISED,
  noEnoughColor: '#9e091a',
  stroke: 0,
  posY: 3,
};

/** One slot of the pet's spirit, cultivated node by node. */
export class PetLZXiuLianSys extends UILayer<PetLZXiuLianSysUI> {
  private marks: readonly PetLZMarkUI[] = [];
  /** The marks light up one after another; the arrows wait. */
  private isEff = false;

  private constructor(
    private kwId: number,
    private readonly kongIdArr: readonly number[],
  ) {
    super(PetLZXiuLianSysUI);
  }

  /**
   * Finds the level that lists the slot, since the arrows page through that level's slots in table
   * order. A slot that no level lists opens nothing.
   */
  static create(slot: number): void {
    const level = TableMng.getTB('cwgnosis').aIds.find((id) => getXiuLianData(Number(id)).includes(slot));
    if (level !== undefined) new PetLZXiuLianSys(slot, getXiuLianData(Number(level))).open();
  }

  override init(): void {
    super.init();
    this.hear(4051, ({ gnosisInfo }) => {
      // The player may have gone on to another slot meanwhile.
      if (gnosisInfo?.pos === this.kwId && calKongIsFinish(this.kwId) && !this.isEff) this.celebrate();
    });
    const { ui } = this;
    this.marks = Array.from({ length: MARKS }, (_, index) => {
      const mark = ui.spr_marks.addChild(new PetLZMarkUI());
      // The lower edges of the marks divide the bar into fifths: with marks 60 high, the first has
      // its top at 124.8 - 60 = 64.8 and the last at 624 - 60 = 564.
      mark.y = ((index + 1) / MARKS) * HEIGHT - mark.height;
      mark.img_msg.text = spiritText(`mark${index}`);
      return mark;
    });
    UIHelp.AddClick(ui.img_zuo, this, this.move, [-1], true);
    UIHelp.AddClick(ui.img_you, this, this.move, [1], true);
    UIHelp.AddClick(ui.btn_peiyang, this, this.cultivate, [], true);
    EffectMng.addEffect(EFFECT.companion, ui.mainEffSp, { loop: true });
    this.shows(() => this.update());
    this.showFlame();
  }

  private get place(): number {
    return this.kongIdArr.indexOf(this.kwId);
  }

  private update(): void {
    const { ui, kwId } = this;
    const share = nodesReached(kwId) / getIdArrByKwId(kwId).length;
    // Rounding down lights a mark only when the fill has reached its lower edge. With 7 of 10
    // nodes the share is 0.7: the bar is 436.8 high and floor(3.5) = 3 marks are lit.
    const lit = Math.floor(share * MARKS);
    ui.img_name.text = TableMng.v_s('cwexercise', kwId, 'name');
    ui.img_zuo.visible = this.place > 0;
    ui.img_you.visible = this.place < this.kongIdArr.length - 1;
    ui.maskP.height = Math.max(1, HEIGHT * share);
    for (const [index, { img_dian, img_msg }] of this.marks.entries()) {
      img_dian.skin = `res/pet/petlingzhi/cw_fgd${index < lit ? '' : '1'}.png`;
      img_msg.alpha = index < lit ? 1 : 0.5;
    }
    const reward = attributeOf(TableMng.v_s('cwexercise', kwId, 'attribute'));
    ui.lb_lwMsg.html = spiritText('lwTips', reward.name + HtmlText.font(reward.value, RAISED));
    this.showNext();
  }

  /** What the next node costs and brings. */
  private showNext(): void {
    const { ui } = this;
    const node = nextNode(this.kwId);
    ui.maxSp.visible = node === undefined;
    ui.pySp.visible = node !== undefined;
    if (node === undefined) return;
    const gain = attributeOf(TableMng.v_s('cwnode', node, 'attribute'));
    ui.lb_pyMsg.html = spiritText('pyTips', gain.name + HtmlText.font(gain.value, RAISED));
    GoodsItemMng.createXiaohaoItems(ui.box_xiaohao, TableMng.v_s('cwnode', node, 'consume'), COST, COST_LABEL);
  }

  /** A full slot burns. */
  private showFlame(): void {
    // Clearing first keeps flames from piling up, and removes the one of a full slot when the
    // player pages to an unfinished one.
    this.ui.huoEffSp.destroyChildren();
    if (calKongIsFinish(this.kwId)) EffectMng.addEffect(EFFECT.flame, this.ui.huoEffSp, { loop: true });
  }

  private celebrate(): void {
    this.isEff = true;
    for (const [index, { dianEffSp }] of this.marks.entries()) {
      // The marks start at 1, 200, 400, 600 and 800; the first would otherwise have a delay of 0.
      // The closing step follows at 6 * 200 = 1200, after the last mark has begun.
      this.after(Math.max(1, index * PAUSE), () => EffectMng.addEffect(EFFECT.lit, dianEffSp));
    }
    this.after((MARKS + 1) * PAUSE, () => {
      // The arrows work again from here on. The flame waits until now so that it follows the
      // marks.
      this.isEff = false;
      EffectMng.addEffect(EFFECT.finished, this.ui.mainEffSp);
      this.showFlame();
    });
  }

  // ---- touches ----

  private move(step: number): void {
    // Past either end the index finds nothing and `next` is undefined, so a step too far is
    // ignored.
    const next = this.kongIdArr[this.place + step];
    if (this.isEff || next === undefined) return;
    // A locked neighbour is not entered: the message names the slots that it depends on, and
    // `kwId` stays as it was.
    if (!calIsUnLockC(next)) {
      say(spiritText('kwTips', slotNames(premisesOf(next))));
      return;
    }
    this.kwId = next;
    this.update();
    this.showFlame();
  }

  private cultivate(): void {
    const node = nextNode(this.kwId);
    // A full slot and a cost that cannot be met end in the same message. Nothing is counted up
    // here; the progress shown comes from the pet's state.
    if (node !== undefined && CheckPropEnough(costOf(node))) PBpet.reqPyKong(getcurPetid(), this.kwId);
    else say(spiritText('btnTips'));
  }
}
