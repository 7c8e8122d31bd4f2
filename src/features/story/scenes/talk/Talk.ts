import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { findOpener } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { DadianStep } from '../../../../core/host/DadianStep';
import { SysId } from '../../../../defs/SysId';
import { type Callback, clock, runCallback } from '../../../../engine';
import { beginReading, endReading } from '../../../../framework/reading';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { TweenHelp } from '../../../../gfx/tween/TweenHelp';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { StoryMng } from '../StoryMng';
import { AutoNext } from './AutoNext';
import { showSpeaker } from './showSpeaker';
import { TalkUI } from './Talk.ui';
import { TalkBaiHui } from './TalkBaiHui';
import type { TalkPanel } from './TalkPanel';
import { TalkQiYu } from './TalkQiYu';
import { TalkRecruit } from './TalkRecruit';
import { TalkWriter, WRITE_EVERY } from './TalkWriter';
import { type Bounty, TalkXuanS } from './TalkXuanS';

const ARROW_SWING = 15;
const TEST = { row: 100282, words: '灯油添满了，风也小了。', lines: 5, left: 1000002, right: 1000001 };

/** The dialogue box: shows lines one after another, each with its speaker, and perhaps a panel with answers. */
export class Talk extends UILayer<TalkUI> {
  /** The row of the campaign story whose dialogue is open; 0 for none. */
  static fbPlotId = 0;

  override uihideIgnore = true;
  private talkInfo: readonly TalkInfo[] = [];
  /** The next line. */
  private showIndex = 0;
  private lastShowNextT = 0;
  private panel: TalkPanel | null = null;
  private readonly writer = new TalkWriter((markup) => this.write(markup));
  /** A panel's questions wait for the player. */
  private auto: AutoNext | null = null;

  /** `closesByPanel`: the end of the lines does not close the box. */
  protected constructor(
    private readonly callBack: Callback | null,
    private readonly makePanel: ((box: Talk) => TalkPanel) | null = null,
    private readonly closesByPanel = false,
  ) {
    super(TalkUI);
  }

  /**
   * Opens a plain dialogue. `ended` runs when the last line has been read. In the place of one that a fight has closed
   * it goes on with the line that stood there.
   */
  static create(lines: readonly TalkInfo[], ended: Callback | null = null, closed: UILayer | null = null): Talk {
    const view = new Talk(ended);
    view.talkInfo = closed instanceof Talk ? closed.unread : lines;
    view.unPreLoadImg = true;
    view.open();
    return view;
  }

  /** A gift or a match that somebody on the map offers. */
  static createBaiHui(eventId: number, ended: Callback | null = null): void {
    new Talk(ended, (box) => new TalkBaiHui(box, eventId), true).open();
  }

  /** The talk with an outlaw; `answered` gets the answer's number, or nothing when none was asked for. */
  static createXuanS(bounty: Bounty, answered: (answer?: number) => void): void {
    new Talk(
      () => answered(),
      (box) => new TalkXuanS(box, bounty, answered),
      true,
    ).open();
  }

  /** The inn's invitation. */
  static createRecruit(): void {
    new Talk(null, (box) => new TalkRecruit(box), true).open();
  }

  /** The talk with somebody in an encounter. */
  static createQiYu(adventureId: number, npcId: number): void {
    new Talk(null, (box) => new TalkQiYu(box, adventureId, npcId)).open();
  }

  /** For testers: two who speak by turns. */
  static createTest(): void {
    const content = TableMng.getTB('trunk_story').find(TEST.row)?.v_s('content') ?? TEST.words;
    const lines = Array.from({ length: TEST.lines }, (_, index) => {
      const nameLeft = index % 2 === 0;
      return new TalkInfo({ talkName: 'testname', content, nameLeft, skeId: nameLeft ? TEST.left : TEST.right });
    });
    Talk.create(lines);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_close, this, this.onClose);
    UIHelp.AddClick(ui.btn_continue, this, this.showNext);
    UIHelp.AddClick(ui.btn_content, this, this.showNext);
    this.addPanel();
    if (!this.panel) this.auto = new AutoNext(this, ui.lb_nextt, () => this.showNext());
    this.initJump();
    this.showNext();
    if (this.isdelete) return;
    this.every(WRITE_EVERY, () => this.writer.step());
    TweenHelp.ArrowLoopMove(ui.img_ctn, ui.img_ctn.x, ui.img_ctn.y - ARROW_SWING);
    for (const { skeId } of this.talkInfo.slice(this.showIndex)) if (skeId > 0) SkeletonMng.preloadSke(skeId);
  }

  override onEnter(): void {
    super.onEnter();
    beginReading();
  }

  /** A touch: completes the text that is still being written, or shows the next line. */
  showNext(): void {
    if (this.isdelete || (!this.panel && this.callOpener())) return;
    this.auto?.restart();
    if (this.writer.finishRun()) return;
    this.lastShowNextT = clock.now;
    if (this.talkInfo.length === 0) console.error('对话没有内容', this.showIndex, this.talkInfo.length);
    const line = this.talkInfo[this.showIndex];
    if (line) this.show(line);
    else if (this.closesByPanel) {
      this.ui.img_ctn.visible = false;
      this.panel?.talkEnd();
    } else this.talkEnd();
  }

  /** The line has been answered: the next one comes, though this one may still be written. */
  leadOn(): void {
    this.writer.finish();
    this.showNext();
  }

  talkEnd(): void {
    if (this.isdelete) return;
    const ended = this.callBack;
    this.close();
    EventMng.instance.event(EventMng.NewbieTalkClose);
    runCallback(ended);
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.panel?.netResponse?.(cmd);
  }

  override dispose(): void {
    if (!this.isdelete) endReading();
    Talk.fbPlotId = 0;
    this.panel = null;
    super.dispose();
  }

  private get unread(): readonly TalkInfo[] {
    return this.talkInfo.slice(Math.max(0, this.showIndex - 1));
  }

  // ---- opening ----

  private addPanel(): void {
    this.panel = this.makePanel?.(this) ?? null;
    if (!this.panel) return;
    this.ui.spr_other.addChild(this.panel.ui);
    this.talkInfo = this.panel.init();
  }

  /** The campaign's stories can be skipped as a whole. */
  private initJump(): void {
    const { img_jump } = this.ui;
    const rules = use('FuBenPlotHelp');
    const isCampaign = Talk.fbPlotId > 0 && StoryMng.gInst().funcIDForTb === SysId.FUBEN;
    img_jump.visible = !this.panel && isCampaign && (rules?.getTbJumpStatus() ?? false);
    if (!img_jump.visible) return;
    if (rules?.getNetJumpStatus()) UIHelp.AddClick(img_jump, this, this.onClickJump);
    rules?.setJumpPos(img_jump);
  }

  private onClickJump(): void {
    const stage = StoryMng.gInst().uiLayer;
    this.talkEnd();
    stage?.onClickJump?.();
  }

  /** Only an encounter's dialogue can be left before its end. */
  private onClose(): void {
    if (this.panel && !this.closesByPanel) this.talkEnd();
    else this.showNext();
  }

  /** A line may lead to a view, which calls `showNext` when it closes. */
  private callOpener(): boolean {
    const line = this.talkInfo[this.showIndex - 1];
    if (!line?.funcForZy) return false;
    const opener = findOpener(line.funcForZy);
    line.funcForZy = '';
    if (!opener) return false;
    this.auto?.stop();
    opener();
    return true;
  }

  // ---- one line ----

  private show(line: TalkInfo): void {
    if (line.tbid) DadianStep.sendStepByPlot(Number(line.tbid));
    showSpeaker(this.ui, line);
    this.writer.start(line.content.replaceAll('\\n', '<br />'));
    this.ui.img_ctn.visible = !this.panel?.showNext(this.showIndex, this.lastShowNextT);
    this.showIndex++;
  }

  private write(markup: string): void {
    (this.panel?.ui ?? this.ui).lb_cnt.html = markup;
  }
}
