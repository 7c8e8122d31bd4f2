import { SCENE_KINDS, type SceneKind } from './scenery';

/** Pictures by their names; what stands here without a number goes for all numbers. */
const PLACES: Readonly<Record<string, SceneKind>> = {
  // Behind windows
  arenafight: 'ring',
  'fish/bg': 'fishing',
  factionyard: 'guildYard',
  jingjie_zheng: 'peak',
  jqbg_02: 'innRoom',
  jqbg_03: 'town',
  l: 'lake',
  leitai_boss: 'wideArena',
  tiaozhan_ta: 'aloft',
  toplight_snow: 'summit',
  vq_image: 'garden',
  // Doors to contests and small games
  art_banghui: 'ring',
  art_caiyao: 'valley',
  art_denglong: 'festival',
  art_dukou: 'dock',
  art_garden: 'kitchenGarden',
  art_gongdian: 'palace',
  art_gumu: 'tomb',
  art_jianghu: 'arena',
  art_jingjie: 'bamboo',
  art_junying: 'peak',
  art_leitai: 'arena',
  art_qiu: 'wheatField',
  art_shengong: 'smithy',
  art_siyuan: 'market',
  art_wanansi: 'temple',
  art_wendingjh: 'camp',
  art_xue: 'snow',
  art_ye_: 'night',
  art_yongch: 'peak',
  art_zhanyi: 'camp',
  // Leaderboards
  phbbg_djph: 'peak',
  phbbg_jhjwl: 'study',
  phbbg_phph: 'hall',
  phbbg_whs: 'temple',
  phbbg_zlph: 'arena',
  phbbg_zxzj: 'valley',
  // The journal: its road, its people, its streets and its arts
  cj_jhjwl_1: 'valley',
  cj_jhjwl_2: 'camp',
  cj_jhjwl_3: 'market',
  cj_jhjwl_4: 'temple',
  img_jhjwl_1: 'valley',
  img_jhjwl_2: 'camp',
  img_jhjwl_3: 'market',
  img_jhjwl_4: 'temple',
  // Industries stand before it
  chanye_ground: 'valley',
  // Offers for a few hours
  bigimage_1: 'rain',
  bigimage_2: 'snow',
  // Campaigns and what happens in them
  caiyao: 'herbGarden',
  dukou: 'dock',
  gongdian: 'palace',
  shamo: 'desert',
  siyuan: 'temple',
  ying: 'camp',
  zhulin: 'bamboo',
  // Wars and journeys
  junying: 'camp',
};

/** The place that a picture shows, if its name is known or ends with the place itself. */
export function placeOf(path: string): SceneKind | undefined {
  const name = path.split('/').at(-1)?.replace(/^hua_/, '') ?? '';
  const plain = name.replace(/_?\d+$/, '');
  return (
    PLACES[path] ??
    PLACES[name] ??
    PLACES[plain] ??
    SCENE_KINDS.find((kind) => `_${plain}`.endsWith(`_${kind.toLowerCase()}`))
  );
}

/** The same for drawing: an unknown place is a mistake, and no picture may be missing for it. */
export function sceneFor(path: string): SceneKind {
  const place = placeOf(path);
  if (!place) console.warn(`nobody knows which place the picture ${path} shows`);
  return place ?? 'hills';
}
