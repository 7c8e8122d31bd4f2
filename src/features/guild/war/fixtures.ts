/*
 * Tells the walking field of the guild war which fixtures to draw: camps, flag pedestals, the
 * player's own store, and loose goods. Each marker family lists its entries, names a key and a
 * point for each, makes the view, and gives the message numbers that concern it. The lists are
 * read from the stored message 5051 and are empty before it arrives. Goods carry their own
 * position, while whatever belongs to an army stands at a point that the table `guildwar_site`
 * gives for its site.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { Image, type Node, type Point } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { Marker, MarkerFamily } from '../../../kits/map/MarkerSet';
import { fixture } from '../../../kits/walk/WalkField';
import type { WenDingJhArmy, WenDingJhResource } from '../../../proto';
import { WenDingArmyUI, WenDingPlaceUI, WenDingResourceUI } from './fixtures.ui';
import { PBwendingjh } from './PBwendingjh';
import { GoodType, isHeld, WenDingJHHelp } from './WenDingJHHelp';

const HAND_IN_ARROW = 4001051;
const FLAG_ARROW = 4001053;
const FLAG_LIGHT = 4001054;
const SHOWN_FLAGS = 3;
const FLAG = { width: 56, height: 100 } as const;
/** After these messages anything of the field may stand elsewhere. */
const CHANGES = [5051, 5052, 5053, 5058, 5059];

type PointColumn = 'bornPoint' | 'flagScope' | 'goodsScope' | 'name';

/**
 * "300_450" becomes x 300 and y 450. A missing half counts as 0, but text that is no number stays
 * NaN, since the defaults replace undefined alone.
 */
const toPoint = (text: string): Point => {
  const [x = 0, y = 0] = text.split('_').map(Number);
  return { x, y };
};

/** The first point that the table gives a guild's site. */
export const siteAt = (site: number, column: PointColumn): Point =>
  toPoint(TableMng.v_s('guildwar_site', site, column).split(',')[0]!);

/**
 * Undefined when the player's guild has no army on the field, so callers must be ready for that.
 */
export const ownArmy = (): WenDingJhArmy | undefined => WenDingJHHelp.getArmyInfo(PBrole.getSectID());

class Resource extends WenDingResourceUI implements Marker<WenDingJhResource> {
  constructor({ id }: WenDingJhResource) {
    super();
    EffectMng.addEffect(TableMng.v_n('guildwar_goods', id, 'effect'), this.spr_model, { loop: true });
  }

  update(): void {}
}

/** Whatever lies about; flags that a guild holds stand in its camp instead. */
const resources: MarkerFamily<WenDingJhResource> = {
  // Held flags are filtered out here, because `Camp` draws them from `flagsOf`.
  list: () => PBwendingjh.msg_5051?.resources.filter(({ armyId }) => !isHeld(armyId)) ?? [],
  key: ({ uid }) => uid,
  at: ({ posX, posY }) => ({ x: posX, y: posY }),
  place: 'on',
  make: (one) => new Resource(one),
  commands: [5051, 5058, 5059],
};

class Camp extends WenDingArmyUI implements Marker<WenDingJhArmy> {
  /**
   * No real count equals -1, so the first `update` gets past its comparison even for a camp
   * without flags.
   */
  private flags = -1;

  constructor({ pos, armyId }: WenDingJhArmy) {
    super();
    const side = WenDingJHHelp.sideOf(armyId);
    this.img_banner.skin = `res/war/name_side_${side}.png`;
    this.lb_name.color = WenDingJHHelp.getArmyColor(pos, false);
    // The camp itself stands at its `name` point, so whatever hangs on it is placed relative to
    // that. With `flagScope` 500_300 and `name` 450_200 the light goes to 50, 100.
    const [at, sign] = [siteAt(pos, 'flagScope'), siteAt(pos, 'name')];
    this.spr_model.pos(at.x - sign.x, at.y - sign.y).visible = false;
    EffectMng.addEffect(FLAG_LIGHT, this.spr_model, { loop: true });
  }

  update({ pos, armyId, name }: WenDingJhArmy): void {
    // Names of other servers begin with the server: "12.听雨楼".
    this.lb_name.text = name.split('.').at(-1)?.slice(0, 1) ?? '';
    const held = WenDingJHHelp.flagsOf(armyId).length;
    // Rebuilding the flags is skipped while their number stays the same. The name is set above
    // this line, so it follows each update.
    if (held === this.flags) return;
    this.flags = held;
    // The light marks camps where there is a flag to fetch, hence not the player's own.
    this.spr_model.visible = held > 0 && armyId !== PBrole.getSectID();
    showFlags(this.spr_flags, pos, held);
  }
}

/**
 * Draws from scratch on each call: the old flags are destroyed first, so a falling count leaves
 * none behind.
 */
function showFlags(layer: Node, site: number, count: number): void {
  layer.destroyChildren();
  // The cell holds a mirror mark, a semicolon, then places parted by commas, such as
  // "1;100_200,130_200".
  const [mirror, places = ''] = TableMng.v_s('guildwar_site', site, 'flag').split(';');
  const sign = siteAt(site, 'name');
  // Five held flags still give three pictures, and fewer if the table names fewer places. A count
  // of 0 gives none.
  for (const place of places.split(',').slice(0, Math.min(SHOWN_FLAGS, count)).map(toPoint)) {
    const flag = layer.addChild(new Image('res/wendingjh/icon_flag.png')).size(FLAG.width, FLAG.height);
    flag.pos(place.x - sign.x, place.y - sign.y);
    // With the anchor in the middle, a place means the centre of a flag, and mirroring does not
    // push it aside.
    flag.anchorX = flag.anchorY = 0.5;
    if (mirror === '1') flag.scaleX = -1;
  }
}

const camps: MarkerFamily<WenDingJhArmy> = {
  list: () => PBwendingjh.msg_5051?.armys ?? [],
  key: ({ armyId }) => armyId,
  at: ({ pos }) => siteAt(pos, 'name'),
  place: [0, 0],
  make: (army) => new Camp(army),
  commands: [5051, 5053, 5058, 5059],
};

/** Where something is brought; the arrow hangs over it while the player carries such a thing. */
class Goal extends WenDingPlaceUI implements Marker<WenDingJhArmy> {
  constructor(
    picture: string,
    arrow: number,
    private readonly isAwaited: (army: WenDingJhArmy) => boolean,
  ) {
    super();
    this.img_place.skin = picture;
    EffectMng.addEffect(arrow, this.spr_model, { loop: true });
  }

  update(army: WenDingJhArmy): void {
    // Asked again on each update, so the test handed in must read the player's present load and
    // not a value kept from when the goal was made.
    this.spr_model.visible = this.isAwaited(army);
  }
}

const flagPlaces: MarkerFamily<WenDingJhArmy> = {
  list: camps.list,
  key: camps.key,
  at: ({ pos }) => siteAt(pos, 'flagScope'),
  place: [0, 0],
  // Each army gets a pedestal, but the arrow shows over that of the player's own guild alone, and
  // just while he carries a flag.
  make: () =>
    new Goal('res/room/pedestal_stone.png', FLAG_ARROW, ({ armyId }) => {
      return armyId === PBrole.getSectID() && WenDingJHHelp.getMyResType() === GoodType.flag;
    }),
  commands: CHANGES,
};

const ownStore: MarkerFamily<WenDingJhArmy> = {
  // One entry or none. Because no other army can be in this list, the test in `make` looks at the
  // load alone and ignores the army.
  list: () => [ownArmy()].filter((army) => army !== undefined),
  key: camps.key,
  at: ({ pos }) => siteAt(pos, 'goodsScope'),
  place: [0, 0],
  make: () =>
    new Goal('res/jianghu/city/village_1.png', HAND_IN_ARROW, () =>
      [GoodType.resource, GoodType.tool].includes(WenDingJHHelp.getMyResType()),
    ),
  commands: CHANGES,
};

export const fixtures = [fixture(camps), fixture(flagPlaces), fixture(ownStore), fixture(resources)];
