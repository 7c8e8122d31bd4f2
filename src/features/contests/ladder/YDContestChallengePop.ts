/*
 * Shows one opponent's name, win score and line-up, and starts the fight from a button. `create`
 * is the way in, as the constructor is private; its `isBuy` flag is only carried along until
 * `PBydcontest.fight` gets it. While open, the popup closes itself as soon as a new list of
 * opponents no longer holds this one.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { showLineup } from '../../../kits/people/Lineup';
import type { YDPlayerInfo } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { YDContestChallengePopUI } from './ladder.ui';
import { PBydcontest } from './PBydcontest';
import { isSame, opponent, text, YDContestHelp } from './YDContestHelp';

const PEOPLE = { w: 132, h: 132, spaceX: 60, spaceY: 20 };

/** Who fights for an opponent, and what a win brings. */
export class YDContestChallengePop extends UILayer<YDContestChallengePopUI> {
  private constructor(
    private readonly info: YDPlayerInfo,
    private readonly isBuy: boolean,
  ) {
    super(YDContestChallengePopUI);
  }

  static create(info: YDPlayerInfo, isBuy: boolean): void {
    new YDContestChallengePop(info, isBuy).open();
  }

  override init(): void {
    super.init();
    this.hear(3841, ({ playerInfos }) => {
      // Who is beaten meanwhile goes on choosing.
      if (!playerInfos.some((other) => isSame(other, this.info))) this.close();
    });
    const { ui, info } = this;
    const { name, quality } = opponent(info);
    ui.lb_name.text = name;
    // A quality that yields no colour leaves the one set in the layout.
    ui.lb_name.color = XiakeHelp.getShowPinzColor(quality) || ui.lb_name.color;
    ui.lb_score.text = text('wins', info.winScore);
    showLineup(ui.spr_people, YDContestHelp.getXiakeArray(info), PEOPLE);
    UIHelp.AddClick(ui.btn_challenge, this, this.fight, [], true);
  }

  private fight(): void {
    const { rid, score, npcId } = this.info;
    PBydcontest.fight(rid, score, npcId, this.isBuy);
  }
}
