import { ask } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import type { Image } from '../../../engine';
import type { Secret } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBsecret } from './PBsecret';
import { SecretOperation } from './SecretConst';

/** The round head of the hero who wears a piece. */
export function showWearer(image: Image, heroId: string): void {
  const wearer = heroId ? XiakeHelp.getGenByid(heroId) : undefined;
  image.visible = wearer !== undefined;
  if (wearer) image.skin = GoodsInfoHelp.getNIQInfo(wearer.sysId, AttrId.General, true).iconskin;
}

/** Puts a piece on; one that somebody wears only after asking. */
export function takeOn({ sid, gid }: Secret, heroId: string): void {
  const go = () => PBsecret.changeById(heroId, SecretOperation.wear, sid);
  if (gid === '') go();
  else ask(PBsecret, Lang.v('secret', 'pop_change_confirm'), go);
}
