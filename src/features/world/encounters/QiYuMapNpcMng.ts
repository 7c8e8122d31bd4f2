/*
 * Keeps the figures standing in one scene in step with the people PBqiyu knows of. `Init` ties a
 * marker set to the scene; after that, server messages and the watch event both end in `redraw`,
 * which has the set compare its figures with a fresh list from QiYuHelp. `signs` and `places` are
 * read from the figures themselves, and `delRes` ends it all.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { type Node, type Point, type Rect, Sprite } from '../../../engine';
import { MarkerSet } from '../../../kits/map/MarkerSet';
import { QiYuHelp, type QiYuNpcVo } from './QiYuHelp';
import { QiYuMapNpc } from './QiYuMapNpc';

/** The people of encounters in a scene. */
export class QiYuMapNpcMng {
  private readonly layer = new Sprite();
  private people: MarkerSet<QiYuNpcVo> | null = null;

  /** Where their signs and names stand. */
  get signs(): Rect[] {
    // The cast holds as long as the layer contains nothing but what `make` returns.
    return this.layer.children.map((npc) => (npc as QiYuMapNpc).signArea);
  }

  /** Where their feet stand. */
  get places(): Point[] {
    // A figure of 200 by 230 at (300, 100) has its feet at (400, 330).
    return this.layer.children.map(({ x, y, width, height }) => ({ x: x + width / 2, y: y + height }));
  }

  Init(parent: Node, scene: number): void {
    const layer = parent.addChild(this.layer);
    this.people = new MarkerSet<QiYuNpcVo>(
      {
        list: () => QiYuHelp.getMapNpcList(scene),
        // Encounter and person together make the key, so somebody new at the same place counts as
        // another marker. QiYuMapNpc needs this, as its `update` changes nothing.
        key: ({ data }) => `${data.adventureId}_${data.npcId}`,
        at: ({ pos }) => {
          const [x, y] = QiYuHelp.getPoint(pos);
          return { x, y };
        },
        place: 'feet',
        make: (npc) => new QiYuMapNpc(npc),
        // A walk shows the whole road at once; there is no map that comes near.
        isWide: true,
        commands: [5203, 5205],
      },
      layer,
      { getCityVoById: () => undefined, pathSprite: layer },
    );
    // Following another encounter changes who stands at a shared place without any message from
    // the server, so this event has to bring it here.
    EventMng.instance.on(EventMng.QiYuWatchShowNpc, this, this.redraw);
    this.redraw();
  }

  netResponse(cmd: number): void {
    // Before `Init` there is no set, and messages are passed over.
    if (this.people?.hears(cmd)) this.redraw();
  }

  delRes(): void {
    EventMng.instance.offAllCaller(this);
    this.people?.clear();
  }

  private redraw(): void {
    this.people?.compare();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    QiYuMapNpcMng: typeof QiYuMapNpcMng;
  }
}
provide('QiYuMapNpcMng', QiYuMapNpcMng);
