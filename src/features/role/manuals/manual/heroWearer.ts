/*
 * Lets the shared slot and choosing window work with a hero: `heroWearer` answers their questions
 * about worn and free manuals and turns their wishes into requests. `showHeroSlot` works out
 * whether a slot is open and worth a red dot, then hands the cell its wearer and what a tap does.
 * The wearer holds the hero object it was given, so make a new one when the hero is replaced.
 */
import { use } from '../../../../core/data/registry/helpers';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { GenGongfaDress } from '../../../../kits/formation/GenGongfaDress';
import type { GenGongfaItem } from '../../../../kits/formation/GenGongfaItem';
import type { Wearer } from '../../../../kits/formation/Wearer';
import type { GongFaItem, XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { GongFaHelp } from '../../../../state/manuals/GongFaHelp';
import { PBgongfa } from '../../../../state/manuals/PBgongfa';

/** Tells where manuals come from. */
const MANUAL_SOURCE = 3000013;

/** A hero as somebody who wears manuals. */
export const heroWearer = (hero: XiaKeInfo): Wearer => ({
  // An empty slot is told as null, also when the lookup gives undefined.
  worn: (slot) => GongFaHelp.getGenDressIndex(hero, slot) ?? null,
  wornTypes: () => GongFaHelp.getGenYetTypeList(hero),
  free: GongFaHelp.getNoDressList,
  dress: ({ unitId }, slot) => PBgongfa.askDress(unitId, slot, hero.id),
  // No slot is passed here: `askDressGf` picks one itself, unlike `dress`, where the caller names
  // it.
  wear: (manual) => GongFaHelp.askDressGf(hero, manual),
  takeOff: ({ unitId }) => PBgongfa.askDown(unitId),
  tell: (manual) => use('GenGongfaTip')?.create(hero, manual),
});

/** A slot of a hero: quality and talent open it. */
export function showHeroSlot(cell: GenGongfaItem, hero: XiaKeInfo, slot: number): void {
  const exists = slot <= GongFaHelp.slotCountOf(hero);
  // A negative result carries the talent that the slot asks for: at talent 4, a slot that needs 5
  // gives -5, and the lock text shows 5.
  const talent = GongFaHelp.isOpenKong(hero, slot);
  const isOpen = exists && talent > 0;
  const wearer = heroWearer(hero);
  const lock = exists ? GameUtil.format(Lang.v('xiake', 'tianfuOpen'), Math.abs(talent)) : '';
  // A null lock means open. A slot beyond the hero's count gets an empty text instead, so it stays
  // locked without a reason.
  cell.showSlot(wearer, slot, {
    lock: isOpen ? null : lock,
    isRed: isOpen && canImprove(hero, wearer.worn(slot)),
    choose: () => choose(wearer, slot),
  });
}

/** Heroes of the formation show what can be done for them. */
function canImprove(hero: XiaKeInfo, manual: GongFaItem | null): boolean {
  // An occupied slot is judged by whether its manual can be raised, an empty one by whether there
  // is something to put on.
  if (!PBxiake.isInZhen(hero.sysId)) return false;
  return manual ? GongFaHelp.isCanUpLevel(manual) : GongFaHelp.getCanDressList(hero).length > 0;
}

/**
 * With no free manual there is nothing to choose from, so the player is shown where to get one.
 */
function choose(wearer: Wearer, slot: number): void {
  if (wearer.free().length > 0) GenGongfaDress.create(wearer, slot);
  else use('ToolsHelp')?.GetLocal(AttrId.Tool, MANUAL_SOURCE);
}
