/** Objects of the bag, by kind. The name of an item tells its kind; without a name its id does. */

import { at, chance, hash, mix, noShadow, type Pen, paint, pick, shadow } from './canvas';
import { ItemArt, type ItemDrawing } from './itemArt';
import { BOX_ITEMS, FOOD_ITEMS, MATERIAL_ITEMS, MONEY_ITEMS, PLAY_ITEMS, READING_ITEMS } from './itemsGoods';
import { WORN_ITEMS } from './itemsWorn';

const DRAWINGS = {
  ...WORN_ITEMS,
  ...READING_ITEMS,
  ...FOOD_ITEMS,
  ...BOX_ITEMS,
  ...MATERIAL_ITEMS,
  ...MONEY_ITEMS,
  ...PLAY_ITEMS,
};

export type ItemKind = keyof typeof DRAWINGS;

export const ITEM_KINDS = Object.keys(DRAWINGS) as ItemKind[];

export const isItemKind = (name: string): name is ItemKind => name in DRAWINGS;

/** Words of item names. The last one in a name is the thing itself: a sword manual is a manual. */
const NAME_WORDS: readonly (readonly [string, ItemKind])[] = [
  ['残页|残卷|残篇|书页', 'page'],
  ['银票|票据', 'banknote'],
  ['红包', 'envelope'],
  ['虎符|兵符', 'tally'],
  ['藏宝图|地图', 'map'],
  ['画卷|字画|山水图', 'painting'],
  ['铜钱|铜币', 'coin'],
  ['元宝|金锭', 'ingot'],
  ['银两|白银', 'silver'],
  ['灵芝|蘑菇', 'mushroom'],
  ['人参|何首乌|参$', 'ginseng'],
  ['莲|荷', 'lotus'],
  ['月饼', 'mooncake'],
  ['粽', 'dumpling'],
  ['糖葫芦', 'candy'],
  ['葫芦', 'gourd'],
  ['骰', 'dice'],
  ['灯笼|花灯|灯$', 'lantern'],
  ['烟花|爆竹|鞭炮', 'firework'],
  ['锦囊|荷包|福袋|袋', 'pouch'],
  ['礼包|礼盒', 'gift'],
  ['宝箱|箱|匣|盒', 'chest'],
  ['篮|篓', 'basket'],
  ['秘籍|心法|拳谱|剑谱|诀|经|谱|录|书|籍|典|册', 'book'],
  ['卷|轴|图', 'scroll'],
  ['信|函|请柬|帖', 'letter'],
  ['符', 'talisman'],
  ['券|票|卡', 'ticket'],
  ['令|牌', 'token'],
  ['印|玺', 'seal'],
  ['勋|徽|章', 'medal'],
  ['丹|丸', 'pill'],
  ['散|膏|露|液|药|水', 'bottle'],
  ['酒|酿|坛', 'jar'],
  ['茶|壶', 'tea'],
  ['包子|馒头|饼|糕|饭', 'bun'],
  ['粥|面|汤|羹', 'bowl'],
  ['鱼', 'fish'],
  ['桃', 'peach'],
  ['肉|腿|鸡', 'meat'],
  ['蛋', 'egg'],
  ['果|枣|杏|梅|葡萄|荔枝', 'fruit'],
  ['糖', 'candy'],
  ['剑', 'sword'],
  ['刀', 'sabre'],
  ['匕', 'dagger'],
  ['枪|矛|戟', 'spear'],
  ['棍|棒|杖', 'staff'],
  ['弓|箭', 'bow'],
  ['鞭', 'whip'],
  ['镖|暗器|锥', 'dart'],
  ['针', 'needles'],
  ['斧', 'axe'],
  ['锤', 'hammer'],
  ['扇', 'fan'],
  ['盾', 'shield'],
  ['甲|铠', 'armour'],
  ['袍|衫|衣|裳|裙', 'robe'],
  ['盔|帽', 'helmet'],
  ['冠', 'crown'],
  ['面具|脸谱', 'mask'],
  ['靴|鞋|履', 'boots'],
  ['腰带|带$', 'belt'],
  ['护腕|护手|手套', 'bracer'],
  ['戒|指环', 'ring'],
  ['项链|坠|珠串', 'necklace'],
  ['玉|佩|璧', 'jade'],
  ['簪|钗', 'hairpin'],
  ['鞍|马', 'saddle'],
  ['晶', 'crystal'],
  ['珍珠|珠', 'pearl'],
  ['宝石|翡翠|玛瑙|钻', 'gem'],
  ['魂|魄', 'soul'],
  ['铁|铜|钢|锭', 'bar'],
  ['矿|石', 'ore'],
  ['绸|缎|布|丝|锦|纱', 'silk'],
  ['木|竹|柴', 'wood'],
  ['羽|翎', 'feather'],
  ['花|兰|菊', 'flower'],
  ['种子|籽|豆', 'seed'],
  ['草|叶|藤', 'herb'],
  ['牙|角|骨', 'fang'],
  ['皮|革', 'hide'],
  ['星', 'star'],
  ['灵|精华|经验|修为', 'orb'],
  ['钥', 'key'],
  ['香|烛', 'incense'],
  ['棋', 'chess'],
  ['笛|箫', 'flute'],
  ['琴|筝|瑟', 'zither'],
  ['鼓', 'drum'],
  ['伞', 'umbrella'],
  ['鸢|风筝', 'kite'],
  ['镜', 'mirror'],
  ['笔', 'brush'],
  ['墨|砚', 'ink'],
  ['竿|鱼饵', 'rod'],
  ['镐|锄', 'pick'],
  ['铃|钟', 'bell'],
  ['心', 'heart'],
  ['火|焰', 'flame'],
  ['罗盘', 'compass'],
  ['结|绳', 'knot'],
  ['旗|幡', 'flag'],
  ['锁|链', 'chain'],
  ['币|金', 'coin'],
];

const NAME_PATTERNS = NAME_WORDS.map(([words, kind]) => [new RegExp(words, 'g'), kind] as const);

/** Kinds for items of unknown name; the everyday things of a bag, not the rare ones. */
const UNNAMED: readonly ItemKind[] = [
  'pouch',
  'book',
  'bottle',
  'token',
  'chest',
  'scroll',
  'pill',
  'jade',
  'ore',
  'gift',
  'herb',
  'gem',
  'jar',
  'page',
  'silk',
  'mushroom',
  'ticket',
  'seal',
  'crystal',
  'gourd',
  'flower',
  'key',
  'tally',
  'letter',
  'bar',
  'lantern',
  'feather',
  'peach',
];

export function itemKind(id: string, name = ''): ItemKind {
  if (!name) return pick(UNNAMED, hash(id) % UNNAMED.length);
  let best: ItemKind = 'pouch';
  let reach = 0;
  for (const [pattern, kind] of NAME_PATTERNS) {
    for (const found of name.matchAll(pattern)) {
      // Of two words that end at the same place the longer one says more.
      const end = found.index + found[0].length + found[0].length / 10;
      if (end > reach) [best, reach] = [kind, end];
    }
  }
  return best;
}

/** Natural colours; kinds of fixed material need none. */
const BODY_COLOURS: Partial<Record<ItemKind, string>> = {
  book: '#3F6C7C',
  bottle: '#6FA8A0',
  token: '#8C6A35',
  chest: '#8F4A33',
  openChest: '#8F4A33',
  pouch: '#7A5590',
  ore: '#5E7F9C',
  gem: '#B44B62',
  crystal: '#7FB6D8',
  armour: '#5A7D86',
  robe: '#4F7C8C',
  boots: '#46626A',
  belt: '#6B4A3A',
  bracer: '#5A6F7C',
  ring: '#4F9B7C',
  necklace: '#4583B8',
  gift: '#B8453A',
  gourd: '#C98F4A',
  pill: '#B5473A',
  jar: '#7E4B30',
  herb: '#5F8F62',
  mushroom: '#B4583A',
  flower: '#D9705E',
  lotus: '#E48F98',
  seed: '#A87B40',
  orb: '#59A9B5',
  soul: '#6A8FC4',
  silk: '#A8505A',
  feather: '#5C8FA8',
  bar: '#7F8F98',
  ticket: '#B3653B',
  seal: '#4C8A77',
  flag: '#B33B2B',
  fish: '#D0694A',
  egg: '#D9C08E',
  fruit: '#7E5AA0',
  bowl: '#C98A45',
  tea: '#8A5A43',
  basket: '#C9573F',
  umbrella: '#C05A48',
  kite: '#4F87A8',
  brush: '#8A5636',
  shield: '#5A7D86',
  helmet: '#A8443A',
  dagger: '#5B3A6A',
  needles: '#3F6C7C',
  saddle: '#A8443A',
  hide: '#B0764A',
  pearl: '#8FA8B0',
};

const FALLBACK_BODY = '#5A7D86';

/** Colour words in names win over the natural colour. */
const COLOUR_WORDS: readonly (readonly [RegExp, string])[] = [
  [/赤|红|朱|血|火/, '#B8443A'],
  [/青|碧|翠|绿/, '#4F8F74'],
  [/蓝|冰|寒|霜|海/, '#4B83AE'],
  [/紫/, '#7F5AA2'],
  [/金|黄/, '#C4933F'],
  [/白|银|雪|月/, '#A9B8BA'],
  [/黑|玄|墨|乌/, '#3D4A50'],
];

export function itemColour(kind: ItemKind, id: string, name = ''): string {
  for (const [pattern, colour] of COLOUR_WORDS) if (name && pattern.test(name)) return colour;
  const natural = BODY_COLOURS[kind] ?? FALLBACK_BODY;
  // Two things of one kind should not look the same: their colour leans a little to one side.
  const lean = pick(['#B8443A', '#4F8F74', '#4B83AE', '#7F5AA2', '#C4933F'], chance(hash(id))());
  return mix(natural, lean, (hash(id) % 5) * 0.09);
}

/** The first character that the thing does not share with all others of its kind. */
export function keyLetter(name: string): string {
  return (
    [...name].find((letter) => /\p{Script=Han}/u.test(letter) && !'小大中初高级普通上下品的一二三'.includes(letter)) ??
    ''
  );
}

export interface ItemLook {
  letter?: string;
  colour?: string;
}

/** Draws an object of `size` points with its middle at (x, y). */
export function drawItem(pen: Pen, kind: ItemKind, x: number, y: number, size: number, look: ItemLook = {}): void {
  const draw: ItemDrawing = DRAWINGS[kind];
  const scale = size / 100;
  // The shadow belongs to the whole object, not to each of its parts, so the object is drawn aside first.
  const ratio = pen.getTransform().a * scale || scale;
  const box = 116;
  const aside = paint(box, box, Math.min(4, Math.max(0.5, Math.abs(ratio) * 2)), (own) => {
    own.translate(box / 2, box / 2);
    own.lineJoin = own.lineCap = 'round';
    draw(new ItemArt(own, look.letter ?? '', look.colour ?? BODY_COLOURS[kind] ?? FALLBACK_BODY));
  });
  at(
    pen,
    x,
    y,
    () => {
      shadow(pen, 'rgba(30,30,25,.35)', 5, 4);
      pen.imageSmoothingQuality = 'high';
      pen.drawImage(aside, -box / 2, -box / 2, box, box);
      noShadow(pen);
    },
    scale,
  );
}
