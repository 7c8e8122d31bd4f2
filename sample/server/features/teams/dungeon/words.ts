/** What is said in the dungeons: before a chapter, when it begins, at its end, and when its time is over. */
export const chapterWords: Readonly<Record<number, Readonly<Record<'intro' | 'start' | 'won' | 'late', string>>>> = {
  1: {
    intro: '三匹马借了三年，今天去还。马还不知道。',
    start: '上马。今天别说还字，它们听得懂。',
    won: '马还了。主人看了看，说再借三年吧。',
    late: '时辰到了。马认得路，先把你们驮了回来。',
  },
  2: {
    intro: '山里的学堂缺一口钟。钟很重，一路自己响。',
    start: '抬稳。它响一声，山就多一个人醒。',
    won: '钟挂上了。敲第一下，迟到的都跑起来。',
    late: '天黑了，学堂散了。钟先寄在路边茶棚。',
  },
  3: {
    intro: '九驿之外，山里亮着第十盏。谁点的？',
    start: '往亮处走。雪里看着近，其实很远。',
    won: '是个放羊的孩子，在等羊。羊一直跟在你们身后。',
    late: '雪大，先回来。那盏灯还亮着，等得起。',
  },
};

/** What those who bar the way say before a fight, and after they have lost it. */
export const eventWords: Readonly<Record<number, readonly [before: string, after: string]>> = {
  11: ['马吃得，我也吃得！', '这草……越嚼越甜。'],
  12: ['这片雾是我家的。', '雾散了，我家也没了。'],
  13: ['这马有病，五文卖我！', '它比我懂行。'],
  14: ['三年！我看看瘦了没有！', '没瘦。倒是你们瘦了。'],
  21: ['吵什么！我才睡着！', '再响一声，我好起床。'],
  22: ['这口钟，论斤卖不卖？', '称坏了，不称了。'],
  23: ['吼！', '吼。（它听得入了神。）'],
  24: ['桥只过人，不过钟！', '过吧，我扶一把。'],
  25: ['没有钟，就不算迟到！', '先生……还在教么？'],
  31: ['口、口、口令！', '换岗的，来了没有？'],
  32: ['嗷——', '呜。（它们只想烤火。）'],
  33: ['夜里没影子，买一条？', '影子送你，别回头。'],
  34: ['我化了，你赔得起么！', '春天……再打……'],
  35: ['再亮，我就吹了！', '吹不灭。谁教他用手护着的？'],
  36: ['……', '咩。'],
};
