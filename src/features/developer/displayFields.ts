type Fields = readonly [name: string, quality?: string];

/** Where tables keep the name of a row and its quality, when they call them otherwise. */
export const tbNameDict: Readonly<Record<string, Fields>> = {
  Item: ['name', 'quality'],
  zhuangbei: ['mz', 'zbpz'],
  xiake: ['name', 'pinzhi'],
  Trunk_chapter: ['name'],
  ChapterTask: ['desc'],
  xkgongfa: ['gongfamc', 'pinz'],
  shenb: ['mz', 'zbpz'],
  chongzhi: ['name'],
  lingdi: ['name'],
  saiji: ['name'],
  title: ['name'],
  Travel_region: ['name'],
  qy: ['name'],
  Trunk_event: ['name'],
  ChapterReward: ['target'],
};

export const displayFields = (table: string): Fields => tbNameDict[table] ?? ['name', 'quality'];
