/*
 * Lets the player give the member with the passed rid one of three positions. Every button ends in
 * appoint, which sends the choice and closes two layers; handing over the guild asks for a
 * confirmation first. The class is also registered under its name, so that other code can reach it
 * through the registry.
 */
import { provide } from '../../core/data/registry/helpers';
import { ask } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { PBfaction } from '../../state/guild/PBfaction';
import { FactionHelp } from './FactionHelp';
import { FactionRenMUI } from './popups.ui';

const MARK = '#0f78bb';
const LEADER = 1;
const VICE_LEADER = 2;
const ELDER = 3;

/** Gives a member a position. Only the leader has more than one to give. */
export class FactionRenM extends UILayer<FactionRenMUI> {
  constructor(private readonly rid: string) {
    super(FactionRenMUI);
  }

  static create(rid: string): void {
    new FactionRenM(rid).open();
  }

  override init(): void {
    super.init();
    const { btn_yjbz, btn_fb, btn_rmzl, lb_des } = this.ui;
    const isLeader = FactionHelp.getMyPosition() === PBfaction.bangzhuPosId;
    // For anybody else just btn_rmzl remains, and it moves to x 0 to fill the gap that the hidden
    // buttons leave.
    btn_yjbz.visible = btn_fb.visible = isLeader;
    if (isLeader) {
      // The number in the text is read from the table, so a change of the limit there shows here
      // without a change of code.
      const most = HtmlText.font(TableMng.v_n('guanzhi', VICE_LEADER, 'count'), MARK, 0, false, '', MARK, 1);
      lb_des.html = GameUtil.format(Lang.v('faction', 'bangzuqx'), most);
    } else btn_rmzl.x = 0;
    UIHelp.AddClick(btn_yjbz, this, this.askHandOver, [], true);
    UIHelp.AddClick(btn_fb, this, this.appoint, [VICE_LEADER], true);
    UIHelp.AddClick(btn_rmzl, this, this.appoint, [ELDER], true);
  }

  /** Nobody gives his guild away by a slip of the finger. */
  private askHandOver(): void {
    ask(this, Lang.v('faction', 'yijiaoqr'), () => this.appoint(LEADER));
  }

  /** The member's card closes too: it shows what he was. */
  private appoint(position: number): void {
    PBfaction.renMing(this.rid, position);
    const views = UILayerMng.gInst();
    // Two calls for two layers, this pop-up and then the card beneath, so it counts on having been
    // opened directly over that card.
    views.removeTLy();
    views.removeTLy();
  }
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    FactionRenM: typeof FactionRenM;
  }
}
provide('FactionRenM', FactionRenM);
