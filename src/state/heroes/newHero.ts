import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { ReachTarget } from '../../framework/ReachTarget';

/** How a kind is presented when the player obtains one: only as soul stones, the first time, or every time. */
enum Presentation {
  never = 0,
  firstTime = 1,
}

/** A hero who waits to be presented. */
export interface NewHero {
  readonly kind: number;
  readonly isFirst: boolean;
}

/** A repeated hero turns into soul stones. */
export function tellRepeat(): void {
  say(Lang.v('recruit', 'pop_transform'));
}

/** Presents a hero that the player has just obtained; true when a pop-up will come. */
export function showSpeXiake(kind: number, isFirst: boolean): boolean {
  const presentation = TableMng.v_n('xiake', kind, 'zhanshi');
  if (presentation === Presentation.never || (presentation === Presentation.firstTime && !isFirst)) {
    if (!isFirst && !ReachTarget.onfuben) tellRepeat();
    return false;
  }
  ReachTarget.addTarget('GeneralGetTipShow', { kind, isFirst });
  ReachTarget.showOutFb();
  return true;
}
