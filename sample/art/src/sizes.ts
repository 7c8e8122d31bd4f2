/** Pictures that are shown larger than others of their kind, or in another shape. Paths without root and extension. */
const SIZES: readonly (readonly [path: RegExp, width: number, height: number])[] = [
  [/^actfistgift\/banner$/, 630, 400],
  [/^chat\/lt_/, 99, 48],
  [/^common\/actelement\/kfcb_wen$/, 150, 150],
  [/^common\/artword\/sgxs_tag01$/, 130, 44],
  [/^common\/artword\/vq_di[a-z]+ming$/, 130, 54],
  [/^common\/artword\/vq_zhiyeicon_/, 64, 64],
  [/^common\/element\/vq_add_01$/, 80, 80],
  [/^common\/element\/vq_chongicon_01$/, 64, 64],
  [/^common\/element\/vq_(?:gailv|suiji|zixuan)$/, 74, 40],
  [/^common\/element\/vq_lock$/, 80, 80],
  [/^common\/funcuntext\//, 160, 160],
  [/^daojianwar\/name\//, 112, 300],
  [/^duijue\/tier_/, 300, 300],
  [/^factionrp\/hongbao$/, 620, 860],
  [/^flyrace\/(?:start|end)$/, 120, 420],
  [/^general\/pifu\/100000[12]$/, 620, 1063],
  [/^goldfp\/ybfp_/, 250, 318],
  [/^goldfp\/stage$/, 840, 740],
  [/^icon\/item\/\d{3}a?$/, 120, 120],
  [/^lianxupay\/baoxiang/, 170, 170],
  [/^mail\/icon_mail_/, 88, 88],
  [/^recharge\/recharge\/goods_/, 112, 112],
  [/^saiji\/tequan\/icon_/, 220, 220],
  [/^saiji2\/baoku\/bk_icon/, 420, 370],
  [/^saiji2\/yuanjun\//, 230, 230],
  [/^sgame\/art_/, 810, 310],
  [/^shop\/pages\/tab_/, 143, 70],
  [/^story\/xszy_kapai$/, 620, 860],
  [/^(?:activity|activityfuli|recharge|tequan|yongchuangtq)\/(?:\w+\/)?tab_/, 156, 70],
  [/^tujian\/tj_xiayi_/, 120, 40],
  [/^tujian\/tj_xktitle_/, 150, 44],
  [/^war\/barricade$/, 240, 112],
  [/^war\/banner_/, 380, 703],
  [/^xianshilibao\/bigimage_/, 660, 330],
  [/^xiulian\/\w+\/tab_/, 190, 70],
  [/^zhanyi\/icon\/(?!zytitle)/, 778, 380],
];

/**
 * The patterns are tried from top to bottom and the first match decides, so a narrower pattern
 * must stand above a wider one that also fits. The path has to come without root and extension,
 * since many patterns are anchored at both ends: "war/barricade" gives 240 by 112, while
 * "war/barricade.png" gives undefined.
 */
export function ownSize(path: string): readonly [width: number, height: number] | undefined {
  // The patterns carry no g flag, so test() starts at the beginning of each path and keeps no
  // position between calls.
  const found = SIZES.find(([pattern]) => pattern.test(path));
  // An unlisted path passes on the undefined of find(), which leaves the choice of a size to the
  // caller.
  return found && [found[1], found[2]];
}
