/*
 * Lists the lasting bonds of one hero and lets the player activate those that are ready. The popup
 * keeps just the hero's id and looks up his record when it fills the list; each row gets a bond
 * with that id and asks XiakeHelp about its state. A click ends in a request to PBxiake, and
 * nothing is marked active here before the record says so.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { getYuanFanDicId, membersOf } from '../../../../state/heroes/activeBonds';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GeneralYuanfenUI, GenYuanfenItemUI, YuanfenMemberUI } from './GeneralYuanfen.ui';

/**
 * Equals the width of the YuanfenMember layout; the third member thus stands at 216.
 */
const MEMBER_WIDTH = 108;

interface Bond {
  readonly id: number;
  readonly heroId: string;
}

class GenYuanfenItem extends GenYuanfenItemUI {
  private bond: Bond | null = null;

  constructor() {
    super();
    // Bound once for the life of the row, unlike cells that bind on every filling. The handler
    // therefore reads the bond at the time of the click.
    UIHelp.AddClick(this.btn_act, this, this.activate, [], true);
  }

  refreshData(bond: Bond): void {
    // Has to come first, because canActivate reads this field further down.
    this.bond = bond;
    const row = TableMng.getTB('yuanfen');
    // A hero without a record counts as one whose bond is not active.
    const isActive = XiakeHelp.getGenByid(bond.heroId)?.activeFateIds.includes(bond.id) ?? false;
    this.lb_name.text = row.v_s(bond.id, 'name');
    this.lb_name.color = XiakeHelp.getShowPinzColor(row.v_n(bond.id, 'pinzhi'));
    this.lb_attr.text = XiakeHelp.getCommonDesList1(row.v_s(bond.id, 'sx'), { separator: '+', nameColor: '' })
      .map((parts) => parts.join(''))
      .join(' ');
    this.lb_act.visible = isActive;
    this.btn_act.visible = !isActive;
    this.btn_act.gray = !this.canActivate;
    this.img_red.visible = this.canActivate;
    this.showMembers(membersOf(bond.id));
  }

  private get canActivate(): boolean {
    return this.bond !== null && XiakeHelp.isYfCanActive(XiakeHelp.getGenByid(this.bond.heroId), this.bond.id);
  }

  /** Whoever has never come is grey. */
  private showMembers(kinds: readonly number[]): void {
    // A reused row would otherwise keep the members of its former bond beneath the new ones.
    this.sp_members.destroyChildren();
    for (const [index, kind] of kinds.entries()) {
      const member = this.sp_members.addChild(new YuanfenMemberUI());
      member.x = index * MEMBER_WIDTH;
      XiakeHelp.setGenHeadBgSkin(member.img_bg, kind);
      member.img_head.skin = XiakeHelp.getGenIconskin(kind, 0);
      member.img_head.gray = member.img_bg.gray = !XiakeHelp.isYetHasXiake(kind);
      member.lb_name.text = XiakeHelp.getGenNameText(kind);
    }
  }

  private activate(): void {
    // Asked again at the click, since a greyed button stays visible and the state may have changed
    // after the row was drawn.
    if (this.bond && this.canActivate) PBxiake.askActiveYF(this.bond.id);
    else say('人还没到齐，灰着的那位还在路上。');
  }
}

/** The bonds of a hero that last: once all members have travelled with the player. */
export class GeneralYuanfen extends UILayer<GeneralYuanfenUI> {
  private constructor(private readonly heroId: string) {
    super(GeneralYuanfenUI);
  }

  static create(heroId: string): void {
    new GeneralYuanfen(heroId).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.showBonds());
  }

  private showBonds(): void {
    const { ui, heroId } = this;
    const hero = XiakeHelp.getGenByid(heroId);
    // Without a record there is no kind to look up, so the list stays empty and the notice
    // appears.
    const bonds = hero ? getYuanFanDicId(hero.sysId).map((id): Bond => ({ id, heroId })) : [];
    ui.lb_none.visible = bonds.length === 0;
    UIHelp.fillList(ui.list_item, GenYuanfenItem, bonds);
  }
}
