/*
 * Shows one wudao skill with its conditions and price, and lets the player learn it for a hero.
 * init() sets what stays the same and listens for LEARNT, while refByNetData() redraws what
 * depends on the player's state. A tap goes through the checks in learn() before the request is
 * sent, and LEARNT starts an effect that holds back further learning until it's complete.
 */
import { ask, say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlText } from '../../../../core/text/HtmlText';
import { textsOf } from '../../../../core/text/textsOf';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { XiaKeInfo } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { costOf, JuexingwudaoHelp, prerequisitesOf } from './JuexingwudaoHelp';
import { PBjuexingwudao } from './PBjuexingwudao';
import { JXWDItemTipsUI } from './WudaoPage.ui';
import { showWudaoSkill } from './wudaoSkill';

const LEARNT = 5862;
const LEARN_EFFECT = 4001278;

const text = textsOf('juexingwudao');
const colored = (line: string, isMet: boolean) =>
  HtmlText.font(line, GameColor.getColor(isMet ? GameColor.GREEN : GameColor.RED));

/** What a wudao skill does, what it asks for, and the button to learn it. */
export class JXWDItemTips extends UILayer<JXWDItemTipsUI> {
  /** The effect of learning plays; nothing can be touched meanwhile. */
  private isBusy = false;

  private constructor(
    private readonly id: number,
    private readonly hero: XiaKeInfo,
  ) {
    super(JXWDItemTipsUI);
  }

  static create(id: number, hero: XiaKeInfo): void {
    new JXWDItemTips(id, hero).open();
  }

  override init(): void {
    super.init();
    // isBusy goes up with the effect and comes down only in its complete callback, so learn()
    // ignores taps in between.
    this.hear(LEARNT, () => {
      this.isBusy = true;
      EffectMng.addEffect(LEARN_EFFECT, this.ui.effSp, {
        complete: () => {
          this.isBusy = false;
        },
      });
    });
    const { ui, id } = this;
    showWudaoSkill(ui, id);
    ui.lb_msg.html = TableMng.v_s('jxwd', id, 'miaoshu');
    ui.lb_tips1.text = text('lwTips');
    ui.btn_lw.label = text('btn_lw');
    UIHelp.AddClick(ui.btn_lw, this, this.learn, [], true);
  }

  override refByNetData(): void {
    this.updateInfo();
  }

  /**
   * Both conditions have to hold, the one about earlier skills and the one from lingwutiaojian2;
   * showConditions() colours them separately.
   */
  private get isMet(): boolean {
    return JuexingwudaoHelp.getIsCanLW(this.id) && JuexingwudaoHelp.getIsCanLW1(this.id);
  }

  private updateInfo(): void {
    const { ui, id, hero, isMet } = this;
    // The skill is learnt, blocked by another one, or open. Learnt is decided first, so a learnt
    // skill is never shown as blocked, and the button belongs to the open state alone. The price
    // also needs the conditions to be met.
    const isLearnt = JuexingwudaoHelp.getIsActive(id);
    const isBlocked = !isLearnt && JuexingwudaoHelp.getIsActiveOther(hero.sysId, id);
    const isOpen = !isLearnt && !isBlocked;
    ui.img_get.visible = isLearnt;
    ui.lb_tips1.visible = isBlocked;
    ui.btnSp.visible = isOpen;
    ui.box_xiaohao.visible = isOpen && isMet;
    // What it took stays to be read; only the price takes its place.
    ui.lwSp.visible = !ui.box_xiaohao.visible;
    this.showConditions();
    const canLearn = JuexingwudaoHelp.showRed(hero.sysId, id);
    ui.img_red.visible = canLearn;
    ui.btn_lw.gray = !canLearn;
    const colors = {
      fontSize: 28,
      color: '#45516b',
      enoughColor: '#0b8940',
      noEnoughColor: '#9e091a',
      posY: 3,
      stroke: 0,
    };
    GoodsItemMng.createXiaohaoItems(
      ui.box_xiaohao,
      TableMng.v_s('jxwd', id, 'suoxudaoju'),
      { w: 110, center: true },
      colors,
    );
  }

  private showConditions(): void {
    const { lb_lwTips0, lb_lwTips1 } = this.ui;
    const names = prerequisitesOf(this.id).map((before) => TableMng.v_s('jxwd', before, 'mingzi'));
    // Two names A and B are joined as A》, the word lb_huo, 《B; the outermost brackets aren't added
    // here. With no earlier skills the line is left empty.
    const before = text('lwTips1', names.join(`》${text('lb_huo')}《`));
    lb_lwTips0.html = names.length > 0 ? colored(before, JuexingwudaoHelp.getIsCanLW(this.id)) : '';
    const condition = TableMng.v_s('jxwd', this.id, 'lingwutiaojian2');
    // A condition such as 3_5 hands 3 and 5 to the text as separate values.
    const together = text('lwTips3', ...condition.split('_'));
    lb_lwTips1.html = condition ? colored(together, JuexingwudaoHelp.getIsCanLW1(this.id)) : '';
  }

  /**
   * The order matters: busy first, then the conditions, then the price, and the question last, so
   * the player is asked only about something he can go through with.
   */
  private learn(): void {
    if (this.isBusy) return;
    if (!this.isMet) {
      say(text('lwTips2'));
      return;
    }
    if (!ConsumeHelp.getConsumeTip(costOf(this.id), '{0}').status) return;
    const learn = () => PBjuexingwudao.reqLearn(this.hero.id, this.id);
    // With fenzhilx 0 the request goes out at once; with any other value it's handed to the
    // question as its callback.
    if (TableMng.v_n('jxwd', this.id, 'fenzhilx') === 0) learn();
    else ask(this, text('btnTips'), learn);
  }
}
