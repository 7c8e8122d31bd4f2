import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { registerLayoutClass } from '../../../engine';
import type { HEAD_INFO, TombUnit } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BattleMulHeadUI } from './BattleMultView.ui';
import { showModelHead } from './sideHead';

const SIZE = 84;
const NPC_SIDE = 1;
const FIGHTING = '#39c236';
const WAITING = '#dec047';
/** Whoever is in no state of these is beaten. */
const State = { waits: 0, fights: 1 } as const;

/** A member of a side in a fight of several waves. */
export class BattleMulHead extends BattleMulHeadUI {
  isFighting = false;
  private readonly headItem = HeadItemHelp.Create1(this.imgHead, SIZE);
  private index = 0;

  initData({ type, id }: HEAD_INFO, index: number): void {
    this.index = index;
    if (type === NPC_SIDE) this.headItem.updateIcon(TableMng.v_n('battleout', id, 'tx'), true);
    else showModelHead(this.headItem, id);
  }

  /** Of a war in waves; the head is a picture's name. */
  showUnit({ head, state }: TombUnit): void {
    this.headItem.updateIcon(head, true);
    this.show(state !== State.waits && state !== State.fights, state === State.fights);
  }

  /** `current` is the member who fights now. */
  setStatus(current: number): void {
    this.show(current > this.index, current === this.index);
  }

  private show(isBeaten: boolean, isFighting: boolean): void {
    this.isFighting = isFighting;
    this.headItem.setGray(isBeaten);
    this.laStatusDie.visible = isBeaten;
    this.laStatus.visible = !isBeaten;
    this.laStatus.text = Lang.v('fight', isFighting ? 'statusfight' : 'statuswait');
    this.laStatus.color = isFighting ? FIGHTING : WAITING;
  }
}
registerLayoutClass(BattleMulHeadUI.path, BattleMulHead);
