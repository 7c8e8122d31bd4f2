/*
 * Runs the main screen of the tournament: it takes the stage from PBtheone.mineType, chooses a
 * panel for it and lays out the buttons that belong there. Most events lead to updataView, which
 * works out stage and bracket, dresses the frame and ends in showPanel. Clicks change the bracket
 * through turn, or the panel directly. SaiChengId, StageId and panel remember what is on view, so
 * a refresh keeps the page the player chose until the stage changes.
 */
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { Button } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PBtheone } from './PBtheone';
import { Stage } from './Stage';
import { TheOneBatt } from './TheOneBatt';
import { TheOneCai } from './TheOneCai';
import { BRACKETS, TheOneHelp } from './TheOneHelp';
import { TheOneMinReport } from './TheOneMinReport';
import { TheOneMoBai } from './TheOneMoBai';
import { TheOneRward } from './TheOneRward';
import { TheOneSaiCheng } from './TheOneSaiCheng';
import { TheOneScore } from './TheOneScore';
import { TheOneYuGao } from './TheOneYuGao';
import { TheOneMainUI } from './tournament.ui';

const RULES = 11;
const BUTTON = { width: 100, step: 170 } as const;
const SCREEN = 900;

/**
 * closed has no panel behind it: all three stay hidden and just the frame with its buttons
 * remains.
 */
type Shown = 'score' | 'tree' | 'champion' | 'closed';

/** The tournament: it shows what its stage is about. */
export class TheOneMain extends UILayer<TheOneMainUI> {
  override keepForBattle = true;
  private SaiChengId = 0;
  /**
   * The bracket on view. 0 means not chosen yet, and updataView then takes the one from getStage.
   */
  private StageId = 0;
  private panel: Shown | null = null;
  private readonly panels: { score: TheOneScore; tree: TheOneBatt; champion: TheOneMoBai };

  constructor(private isOpen: boolean) {
    super(TheOneMainUI);
    // Their place comes with the layout.
    this.panels = {} as TheOneMain['panels'];
  }

  static create(isOpen = true): void {
    const shown = UILayerMng.gInst().getLayerByName('TheOneMain');
    // Covers both no layer and one of another class. A screen that is already there is updated
    // instead of opened a second time.
    if (!(shown instanceof TheOneMain)) {
      new TheOneMain(isOpen).open();
      return;
    }
    // Who waits before the closed gate sees it open.
    shown.isOpen ||= isOpen;
    shown.updataView();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { sp_panel } = ui;
    Object.assign(this.panels, {
      score: new TheOneScore(sp_panel, this),
      tree: new TheOneBatt(sp_panel, this),
      champion: new TheOneMoBai(sp_panel, this),
    });
    tellRules(ui.btn_sm, RULES);
    // isOpen is read at the click, because create may turn it to true while the screen stands.
    UIHelp.AddClick(ui.btn_saic, this, () => TheOneSaiCheng.create(this.isOpen), [], true);
    UIHelp.AddClick(ui.btn_report, this, TheOneMinReport.create, [], true);
    UIHelp.AddClick(ui.btn_reward, this, TheOneRward.create, [], true);
    // Without islv the betting screen gets bracket 0 instead of the one on view.
    UIHelp.AddClick(ui.btn_cai, this, () => TheOneCai.create(PBtheone.info?.islv ? this.StageId : 0), [], true);
    UIHelp.AddClick(ui.btn_buzhen, this, () => UIOpen.zhengShow?.(), [], true);
    UIHelp.AddClick(ui.btn_benjie, this, () => this.showPanel('tree'), [], true);
    UIHelp.AddClick(ui.btn_mobai, this, () => this.showPanel('champion'), [], true);
    UIHelp.AddClick(ui.btn_left, this, this.turn, [-1], true);
    UIHelp.AddClick(ui.btn_right, this, this.turn, [1], true);
    // With the player's place in the ring, to which the champion's page leads.
    this.hear([3881, 3882, 3883, 3885, 3902, 3903, 3704], () => this.updataView());
    this.hear(3901, ({ state }) => this.timeChanged(state));
    // After a break the server no longer knows who watches.
    this.hear(1001, () => this.isOpen && PBtheone.reqInfo());
    this.hear(3905, () => {
      // Picks the bracket afresh, which drops the one the player had turned to.
      this.StageId = TheOneHelp.getStage();
      this.updataView();
    });
    this.updataView();
  }

  override refreshRedTip(): void {
    this.ui.red_cai.visible = RedTipMng.getRedStatus(SysId.ARENA_THEONE_JC);
  }

  override dispose(): void {
    for (const panel of Object.values(this.panels)) panel.dispose();
    PBtheone.exit();
    super.dispose();
  }

  protected override missed(): void {
    PBtheone.exit();
  }

  updataView(): void {
    const { ui } = this;
    // While the gate is closed the stage counts as 0, whatever the store says.
    const stage = this.isOpen ? PBtheone.mineType : 0;
    const isNewStage = stage !== this.SaiChengId;
    this.SaiChengId = stage;
    if (this.StageId <= 0) this.StageId = TheOneHelp.getStage();
    ui.lb_closed.visible = !this.isOpen;
    // Stage 0 borrows the picture of stage 1.
    ui.img_place.skin = `res/contest/place_pagoda_${Math.max(1, stage)}_1140x2300.jpg`;
    ui.img_rest.skin = ui.img_place.skin;
    const hasBrackets = this.isOpen && TheOneHelp.hasBrackets();
    const bracket = hasBrackets ? `${TheOneHelp.getBracketName(this.StageId)} · ` : '';
    ui.lb_stage.text = bracket + TheOneHelp.getTitleTxt(stage || Stage.announced);
    ui.lb_hours.text = TableMng.v_s('theone_schedule', stage || Stage.announced, 'xingqi');
    const canTurn = hasBrackets && stage !== Stage.over;
    // An arrow shows if the neighbouring bracket has data. At bracket 1 this asks about 0, and
    // turn would refuse that number in any case.
    ui.btn_left.visible = canTurn && TheOneHelp.hasStageInfo(this.StageId - 1);
    ui.btn_right.visible = canTurn && TheOneHelp.hasStageInfo(this.StageId + 1);
    // A new stage brings its own panel. Otherwise the panel stays, so an event does not throw the
    // player out of the page he opened by button.
    if (isNewStage || !this.panel) this.panel = panelOf(stage);
    this.showPanel(this.panel);
    this.refreshRedTip();
  }

  private showPanel(shown: Shown): void {
    const { panels, StageId, ui } = this;
    this.panel = shown;
    // All are hidden first, and the chosen one is then brought up through its own updataView.
    for (const panel of Object.values(panels)) panel.setVisible(false);
    if (shown === 'score') panels.score.updataView(StageId);
    else if (shown === 'tree') panels.tree.updataView(StageId);
    else if (shown === 'champion') panels.champion.updataView();
    const { btn_buzhen, btn_saic, btn_reward, btn_report, btn_cai, btn_benjie, btn_mobai } = ui;
    const buttons: Readonly<Record<Shown, readonly Button[]>> = {
      score: [btn_buzhen, btn_saic, btn_reward, btn_report],
      tree:
        this.SaiChengId === Stage.over
          ? [btn_saic, btn_reward, btn_benjie, btn_mobai]
          : [btn_buzhen, btn_saic, btn_reward, btn_cai],
      champion: [btn_saic, btn_reward, btn_benjie, btn_mobai],
      closed: [btn_saic, btn_reward, btn_report],
    };
    const row = buttons[shown];
    for (const button of [btn_buzhen, btn_saic, btn_reward, btn_report, btn_cai, btn_benjie, btn_mobai]) {
      const index = row.indexOf(button);
      button.visible = index >= 0;
      // Centres the row on the screen. Four buttons start at 450 - 1.5 * 170 - 50 = 145 and end
      // with x 655; three stand at 230, 400 and 570. A button outside the row has index -1 and is
      // hidden, so its x does not matter.
      button.x = SCREEN / 2 + (index - (row.length - 1) / 2) * BUTTON.step - BUTTON.width / 2;
    }
  }

  private turn(by: number): void {
    const bracket = this.StageId + by;
    if (!BRACKETS.some((one) => one === bracket)) return;
    this.StageId = bracket;
    this.updataView();
  }

  private timeChanged(state: number): void {
    // State 1 asks for the info, 0 closes the screen and opens the announcement in its place, and
    // a negative state just closes. Higher states change nothing here.
    if (state === 1) PBtheone.reqInfo();
    else if (state <= 0) this.close();
    if (state === 0) TheOneYuGao.create();
  }
}

function panelOf(stage: number): Shown {
  // The first test that holds decides, so over is asked before the open-ended comparison with
  // tree. The score panel covers the stages from home up to, but not including, tree.
  if (stage === Stage.over) return 'champion';
  if (stage >= Stage.tree) return 'tree';
  return stage >= Stage.home ? 'score' : 'closed';
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    TheOneMain: typeof TheOneMain;
  }
}
provide('TheOneMain', TheOneMain);
