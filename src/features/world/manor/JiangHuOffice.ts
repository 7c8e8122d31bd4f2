/*
 * Draws the guild's offices and the state of its privilege, both from what the server answers.
 * Showing the page, logging in again or message 1103 asks for the offices. Answer 2591 builds the
 * cells if there are none yet, and 2593 rebuilds those that exist; both bring the privilege up to
 * date.
 */
import { VexGlobal } from '../../../core/host/VexGlobal';
import { LOGIN } from '../../../core/net/commands';
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { OfficeCell } from '../../../kits/people/OfficeCell';
import { OfficePrivileges } from '../../../kits/people/OfficePrivileges';
import { PBfaction } from '../../../state/guild/PBfaction';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { tellRules } from '../../../ui/widgets/tellRules';
import { guildOffices, headOffice, memberOffices, officesByPlace } from './guildOffices';
import { JiangHuOfficeUI } from './JiangHuManor.ui';

const RULES = { offices: 56, privilege: 61 };
const ACTIVE = 4000983;
const CELL = { x: 420, y: 156 };
const IN_ROW = 2;

/** The offices of the guild and who holds them. */
export class JiangHuOffice extends SubPanel<JiangHuOfficeUI> {
  private cells: OfficeCell[] = [];
  private effect: EffectSprite | null = null;

  constructor(parent: Node, view: UILayer) {
    super(parent, view, JiangHuOfficeUI);
  }

  override initView({ btn_vip, btn_sm, btn_yibo, img_yibo }: JiangHuOfficeUI): void {
    // Only the server knows.
    img_yibo.visible = false;
    UIHelp.AddClick(btn_vip, this, () => OfficePrivileges.create(guildOffices, officesByPlace()), [], true);
    tellRules(btn_sm, RULES.offices);
    tellRules(btn_yibo, RULES.privilege);
    // The sects that the guild holds decide over its offices.
    this.hear([LOGIN, 1103], () => PBfaction.reqOffice());
    // The cells are built on the first answer only, because a later one finds `cells` filled.
    // Rebuilding is left to 2593, which in turn does nothing to offices that were never drawn.
    this.hear(2591, () => {
      if (this.cells.length === 0) this.showOffices();
      this.showPrivilege();
    });
    this.hear(2593, () => {
      if (this.cells.length > 0) this.showOffices();
      this.showPrivilege();
    });
  }

  override show(): void {
    super.show();
    // Asks anew each time the page is shown, but not before there is a scene, since the answers
    // are drawn into it.
    if (this.scene) PBfaction.reqOffice();
  }

  /** The leader above the others, who stand two by two. */
  private showOffices(): void {
    const { box_offices } = this.scene!;
    // The old cells go first; otherwise the new ones would lie on top of them.
    box_offices.destroyChildren();
    const head = box_offices.addChild(new OfficeCell(guildOffices, headOffice()));
    head.pos(CELL.x / 2, 0);
    const members = memberOffices().map((id) => box_offices.addChild(new OfficeCell(guildOffices, id)));
    // Members start one row below the leader. Index 0 lands at (0, 156) and index 3 at (420, 312).
    // The leader's x of 210 puts him midway between the two columns.
    for (const [i, cell] of members.entries()) cell.pos((i % IN_ROW) * CELL.x, (1 + Math.floor(i / IN_ROW)) * CELL.y);
    this.cells = [head, ...members];
  }

  /** Hosts without payments don't speak of it. */
  private showPrivilege(): void {
    const { img_yibo, sp_yibo, btn_yibo } = this.scene!;
    const isOffered = !VexGlobal.iosNoChongzhi;
    const isActive = isOffered && PBfaction.teQuanActive;
    btn_yibo.visible = isOffered;
    img_yibo.visible = isOffered && !isActive;
    // An effect exists exactly while the privilege is shown as active. If that already agrees,
    // nothing is done, so repeated answers neither restart the loop nor stack a second one.
    if (isActive === (this.effect !== null)) return;
    EffectMng.removeEffect(this.effect);
    this.effect = isActive ? EffectMng.addEffect(ACTIVE, sp_yibo, { loop: true }) : null;
  }
}
