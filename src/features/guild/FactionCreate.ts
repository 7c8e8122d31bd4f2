/*
 * Takes a name for a new guild and has it checked before createFaction is called. send goes from
 * the player's right to found, over a blank name, to the text check, and stops at the first that
 * fails with a message of its own.
 */
import { PBrole } from '../../core/data/PBrole';
import { say } from '../../core/data/registry/prompts';
import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { TextShield } from '../../core/text/TextShield';
import { PBfaction } from '../../state/guild/PBfaction';
import { RoleHelp } from '../../state/role/RoleHelp';
import { fly } from './fly';
import { showPrice } from './guildPrice';
import { FactionCreateUI } from './popups.ui';
import { TextPop } from './TextPop';

const FOUNDING = 4;
const VIP_LEVEL = 1;
const NAME_CHANNEL = 1;
/** Its longest text depends on the language. */
const NAME = 1;

/**
 * A function and not a constant, so send sees a level reached while the window is open.
 */
const mayFound = (): boolean => PBrole.getVipLv() >= VIP_LEVEL || VexGlobal.iosNoChongzhi;

/** Founds a guild. The record of the new guild opens its yard, which closes this. */
export class FactionCreate extends TextPop<FactionCreateUI> {
  protected readonly answer = 2552;

  static create(): void {
    new FactionCreate(FactionCreateUI).open();
  }

  override init(): void {
    super.init();
    RoleHelp.setInputMaxChar(this.ui.inp_name, NAME);
    const { lb_hint, img_gold, lb_use, btn_yes } = this.ui;
    // The hint just announces the rule. The check that counts is made again in send, which refuses
    // with a message.
    if (!mayFound()) lb_hint.text = '贵宾一级的会员，才能自己立帮';
    showPrice(FOUNDING, img_gold, lb_use, btn_yes);
  }

  protected override send(name: string): void {
    if (!mayFound()) {
      const rule = GameUtil.format(Lang.v('faction', 'huiyuan'), VIP_LEVEL) + Lang.v('faction', 'kechuangjian');
      say(rule);
    } else if (!name.trim()) fly('qingsrmz');
    else TextShield.nameTextShield(name, this, PBfaction.createFaction, NAME_CHANNEL);
  }
}
