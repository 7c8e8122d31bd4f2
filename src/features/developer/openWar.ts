import { EventMng } from '../../core/data/registry/EventMng';
import { use } from '../../core/data/registry/helpers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { requestEach } from '../../core/net/request';

const CITY = 12;

/** What makes the server begin a war, and the way into it. */
const WARS: Readonly<Record<string, { readonly command: string; enter(): void }>> = {
  city: { command: `war city ${CITY}`, enter: () => use('PBjianghuwar')?.reqWar(CITY) },
  wulin: { command: 'war wulin', enter: () => use('PBwulinfenzheng')?.askEnterMap() },
  guild: { command: 'war guild', enter: () => use('PBwendingjh')?.enterScene() },
  big: { command: 'war big', enter: () => use('PBjianghubigwar')?.reqGoScene() },
};

/** The page's address may name a war: the tester stands in it as soon as the first scene is there. */
export function openWar(): void {
  const war = WARS[VexGlobal.WAR];
  if (!war || !VexGlobal.SHOW_GM_BTN) return;
  EventMng.instance.once(EventMng.NewbieWaitLoaded, war, () => {
    requestEach(1, { gmStr: war.command });
    war.enter();
  });
}
