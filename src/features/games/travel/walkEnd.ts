/*
 * Settles a walk on the travel board. The end of a region brings the items of its table row, the
 * steps bring experience, and both are shown apart from what the answer itself carried in `rew`.
 * After the showing, the walk is handed to PBtravel to be ended. Walks left over once TravelMain
 * is closed take the same path.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { AttrId } from '../../../defs/GameEnum';
import { UILayerMng } from '../../../framework/UILayerMng';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsFlyMore } from '../../../ui/prompts/GoodsFlyMore';
import { PBtravel, type Walk } from './PBtravel';
import { TravelHelp } from './TravelHelp';

const REGIONS = 'travel_region';

export function flyItems(text: string): void {
  if (text) UIOpen.GoodsFlyOneShowAll?.(ItemCreateHelp.itemsIn(text));
}

/** Shows what a walk has brought, and whether the region was crossed with it. */
export function endWalk(walk: Walk): boolean {
  const { answer, start, target } = walk;
  const { regionId, isFirstEnd = false, rew = '' } = answer;
  // Landing exactly on the length counts as crossing: with a length of 30, a target of 30 ends the
  // region and 29 does not.
  const isEnd = target >= TravelHelp.lengthOf(regionId);
  const items = isEnd
    ? ItemCreateHelp.itemsIn(TableMng.v_s(REGIONS, regionId, isFirstEnd ? 'stjiangli' : 'tgjiangli'))
    : [];
  // Paid by the step: a `youlibus` of 10 and a walk from 3 to 7 give 40, before any raise by
  // expCheckWorld.
  const experience = TableMng.v_n('rolelv', PBrole.getLV(), 'youlibus') * (target - start);
  const gained = PBrole.haveExpUp ? PBrole.expCheckWorld(experience) : experience;
  if (gained > 0) items.push(ItemCreateHelp.createItem(AttrId.Exp, 0, gained));
  flyItems(rew);
  // The title image belongs to the list of several; a single item, or none, goes to the plain
  // opener.
  if (items.length > 1) GoodsFlyMore.show(items, null, `res/travel/title_${isFirstEnd ? 'stjl' : 'tgjl'}.png`);
  else UIOpen.GoodsFlyOneShowAll?.(items);
  PBtravel.endWalk(walk);
  if (!isEnd) return false;
  const goodbye = TableMng.v_s(REGIONS, regionId, isFirstEnd ? 'first' : 'again');
  if (goodbye) say(goodbye);
  EventMng.instance.event(EventMng.TravelResetUpdate);
  return true;
}

/** The board was left before the dice had answered: nobody else ends these walks. */
export function endForgottenWalks(): void {
  if (UILayerMng.gInst().checkExist('TravelMain')) return;
  for (const walk of PBtravel.walks) endWalk(walk);
}
