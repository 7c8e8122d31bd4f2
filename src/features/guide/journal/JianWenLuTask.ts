/*
 * Shows one category of the journal with a row of chapters, the stage award of the chosen chapter
 * and its sorted tasks. The data lives in PBjianwenlu; this view keeps just the type, the chosen
 * chapter and whether it was entered before. A server answer puts the category into the store and
 * calls the opener, which creates the view if it is not there yet. From then on `update` brings
 * the view in line with the store, and touches either choose a chapter locally or send a request
 * whose answer changes the store.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { LOGIN } from '../../../core/net/commands';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { JianWenLuHelp, type StageAward, TaskStatus } from '../../../state/journal/JianWenLuHelp';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { JianWenLuTaskUI, POINT_BAR } from './JianWenLuTask.ui';
import { isChapterRed, JianWenLuTaskBtn } from './JianWenLuTaskBtn';
import { JianWenLuTaskItem } from './JianWenLuTaskItem';
import { PBjianwenlu } from './PBjianwenlu';

/**
 * Asked for when the view is wanted before any category has arrived.
 */
const FIRST_TYPE = 1;
const VISIBLE_CHAPTERS = 4;
/** What can be done stands first. */
const ORDER = [TaskStatus.ready, TaskStatus.open, TaskStatus.closed, TaskStatus.claimed];

/** A category of the journal: its chapters, and the tasks of the chosen one. */
export class JianWenLuTask extends UILayer<JianWenLuTaskUI> {
  /**
   * 0 until the first update, so that the first category that arrives differs from it and goes
   * through showType.
   */
  private type = 0;
  private chapter = 0;
  private entered = false;

  /**
   * Runs again for each category answer, so an existing view must end it early; otherwise a second
   * one would be stacked on top. Without data it sends a request and opens nothing: the answer
   * calls this method again, now with typeData set.
   */
  static create(): void {
    if (UILayerMng.gInst().checkExist('JianWenLuTask')) return;
    if (!SysOpenMng.gInst().checkOpenSys(SysId.KNOWLEDGE)) return;
    // It opens with the answer.
    if (PBjianwenlu.typeData) new JianWenLuTask(JianWenLuTaskUI).open();
    else PBjianwenlu.reqType(FIRST_TYPE);
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjianwenlu.reqType(this.type));
    const { ui } = this;
    UIHelp.AddClick(ui.btn_exp, this, this.claimStage);
    UIHelp.ListCommonInit(ui.list_btn, JianWenLuTaskBtn, {
      horizontal: true,
      // Cells are reused for other chapters, so both the callback and the selected state are set
      // at each render.
      onRender: (cell, index) => {
        const chapter = ui.list_btn.array[index] as number;
        cell.onSelect = (chosen) => this.select(chosen);
        cell.setData(chapter, chapter === this.chapter);
      },
    });
    this.shows(() => this.update());
  }

  override onEnter(): void {
    // The first entry needs no request, because `create` opens the view only once typeData is
    // there.
    super.onEnter();
    // What was done in another view may have changed the tasks.
    if (this.entered) PBjianwenlu.reqType(this.type);
    this.entered = true;
  }

  /** Who touches two categories sees the second one, though the first may have come before. */
  private update(): void {
    const type = PBjianwenlu.typeData?.type ?? 0;
    // The same category means that just its contents changed, so the player's chosen chapter is
    // kept. Another category chooses its chapter afresh.
    if (type === this.type) this.ui.list_btn.refresh();
    else this.showType(type);
    this.draw();
  }

  private showType(type: number): void {
    this.type = type;
    const { img_type, list_btn } = this.ui;
    const chapters = JianWenLuHelp.getTypeList(type);
    img_type.skin = `res/jianwenlu/${TableMng.v_s('classification', type, 'icon1')}.png`;
    // Order of choice: the chapter asked for, if this category has it, then the first with
    // something to claim, then the first of all. With chapters 101, 102, 103, no request and a
    // claimable task in 102, it is 102; a category without chapters gives 0.
    this.chapter = chapters.find((id) => id === PBjianwenlu.showTab) ?? chapters.find(isChapterRed) ?? chapters[0] ?? 0;
    list_btn.array = chapters;
    const index = chapters.indexOf(this.chapter);
    // The first three chapters are in view without scrolling. From index 3, the last visible
    // place, the list scrolls so that the chosen one does not sit at the edge.
    if (index >= VISIBLE_CHAPTERS - 1) list_btn.scrollTo(index);
  }

  private select(chapter: number): void {
    UISound.playUISound(UISound.qhan_7);
    this.chapter = chapter;
    this.ui.list_btn.refresh();
    this.draw();
  }

  private draw(): void {
    const info = PBjianwenlu.getTabInfo(this.chapter);
    // The rows come from the table and not from the server's missions, so a task the server has
    // not sent still gets a row, with `task` undefined.
    const rows = JianWenLuHelp.getTabList(this.chapter).map((id) => ({ id, task: PBjianwenlu.getTabTask(info, id) }));
    const rank = ({ task }: (typeof rows)[number]) => ORDER.indexOf(JianWenLuHelp.getTaskStatus(task));
    // Equal statuses fall back to the id. Ready 7, open 2, claimed 1 and open 5 end up as 7, 2, 5,
    // 1.
    rows.sort((a, b) => rank(a) - rank(b) || a.id - b.id);
    UIHelp.fillList(this.ui.list_data, JianWenLuTaskItem, rows);
    // Without server data for the chapter there is no stage, and the whole award box is hidden.
    const stage = info && JianWenLuHelp.getTaskExpInfo(info);
    this.ui.box_award.visible = stage !== undefined;
    if (stage) this.drawStage(stage);
  }

  private drawStage({ state, point, need, award }: StageAward): void {
    const { ui } = this;
    // A title is drawn as a picture in its own box, any other award as a goods cell. The two share
    // one place, so exactly one of them is visible.
    const isTitle = award.type === AttrId.Title;
    ui.img_exp.skin = CommonHelp.getAttrDefineSmallIcon(need.type);
    ui.pn_bar.width = JianWenLuHelp.getExpWidth(point, need.num, POINT_BAR);
    ui.lb_bar.text = `${point}/${need.num}`;
    ui.item.visible = !isTitle;
    ui.box_title.visible = isTitle;
    if (isTitle) RoleHelp.setTitleBgAndIcon(award.id, ui.img_titlebg, ui.img_title);
    else this.showAward(award, state);
    // The touch area is there for a ready or claimed stage. While the stage is still open it is
    // hidden, which leaves the goods cell below it free to take touches.
    ui.btn_exp.visible = state !== TaskStatus.open;
    // The stamp is for titles; a goods cell shows its claimed mark itself, in showAward.
    ui.img_got.visible = isTitle && state === TaskStatus.claimed;
    ui.img_expRed.visible = state === TaskStatus.ready;
  }

  private showAward(award: Item, state: TaskStatus): void {
    const cell = GoodsItem.of(this.ui.item);
    cell.UpdateByItem(award);
    cell.showEff_Ylq(state === TaskStatus.claimed);
    cell.showEff_Klq(state === TaskStatus.ready);
  }

  /**
   * The state is worked out again from the store at the touch. Ready sends the claim, claimed
   * answers with a message, and a missing chapter does nothing.
   */
  private claimStage(): void {
    const info = PBjianwenlu.getTabInfo(this.chapter);
    const state = info && JianWenLuHelp.getTaskExpInfo(info)?.state;
    if (state === TaskStatus.ready) PBjianwenlu.reqreqTypeExpAward(PBjianwenlu.typeData?.type ?? 0, this.chapter);
    else if (state === TaskStatus.claimed) say(Lang.v('jianwenlu', 'tip_1'));
  }
}
