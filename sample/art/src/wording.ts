/**
 * Pictures that are words. Their file names are shortened; this table gives the words back.
 * The key is the file name without its first part (title_, tab_, btn_ ...); a longer name wins over a shorter one.
 */

const WORDS = `
loading/logo 九驿灯 | dati/ch_zy 状元 | dati/ch_by 榜眼 | dati/ch_th 探花 | dati/pj_1 再读几年 | dati/pj_2 小有文名 | dati/pj_3 满腹灯火
beibao 行囊 | banghui 帮会 | dating 帮会大厅 | huamingce 花名册 | huoyue 活跃 | juanxian 捐献 | xiulian 修炼 | haoyou 好友 | paimai 拍卖行
chongwu 宠物 | pf_cdz 穿戴中 | pf_wjh 未激活 | xiake 侠客 | jieyi 结义 | diaoyu 垂钓 | rank 排行榜 | baoku 宝库 | yuanjun 援军 | jingcai 竞猜 | maichu 卖出 | mairu 买入
word_mail 邮件 | jishi 集市 | vq_namebg_hb 红包 | jhwd_titlebg 江湖问答 | jqtitle_01 境界 | jhgx 江湖关系 | jhjwl 江湖见闻录 | jhyl 江湖游历
djph 等级排行 | zlph 战力排行 | bhph 帮会排行 | phph 帮会排行 | zxzj 主线战绩 | whs 登塔排行 | ceng 层 | mu 幕 | sjph 赛季排行 | sjzl 赛季战令
gmqy 古墓奇缘 | kszd 快速战斗 | qbt 群宝塔 | wlfz 武林纷争 | wlz 武林志 | wldh 武林大会 | wdjh 问鼎江湖 | wddf 巅峰对决 | wgqlf 万国群龙府
djzf 刀剑争锋 | qxzl 群侠之路 | gfrh 功法融合 | qqjh 轻巧江湖 | xzsl 选择数量 | ptdz 普通盗贼 | dzsl 盗贼首领 | ybfp 元宝翻牌 | bj_01 暴击 | bj_02 双倍 | bj_03 三倍 | bj_05 五倍 | yjzh 一键找回 | bctl 补充体力 | bcjl 补充精力
bcgl 补充江湖令 | hdsm 活动说明 | wfsm 玩法说明 | jzml 郡主密令 | stjl 首通奖励 | tgjl 通关奖励 | tstj 提升推荐 | tzjl 挑战奖励 | grjl 个人奖励
bhjl 帮会奖励 | bhxs_title 帮会悬赏 | grxs_title 个人悬赏 | rbjc 人榜竞猜 | dbjc 地榜竞猜 | tbjc 天榜竞猜 | kfjjs 跨服竞技赛 | scjl 赏赐奖励
hdcw 回答错误 | hdzq 回答正确 | erzhan 二战 | sanzhan 三战 | sz02 首战 | chanye_10 金矿产业 | chanye_20 产业 | tiele_jhrw 江湖任务
sldt_02 势力大厅 | slxz02 势力选择 | slxx_02 势力信息 | slmb_01 势力目标 | sjtq1 赛季特权 | jzqlf0 决战之夜 | jzqlf30 战败 | jzqlf33 加速 | jzqlf34 决死
hsfj 魂石分解 | zbhs 装备回收 | xkhy 侠客还原 | gfhs 功法回收 | gfhy 功法还原 | sbhy 神兵还原 | sbhs 神兵回收 | zbdz 装备打造 | ld 炼丹 | ng 练功房
toplight/jzqlf_tzzmr 灯火之巅 | arenaelite/title_seats 论剑六席 | wanansi/title_qbt 望安塔 | tiaozhan/title_tiaozhan 江湖挑战 | tiaozhan/title_biwu 擂台比武 | tiaozhan/title_xianshi 限时江湖
shop01 杂货 | shop02 元宝 | shop03 帮会 | shop04 侠客 | shop05 擂台 | shop06 赛季 | shop07 行商 | shop08 秘籍 | shop09 夜市 | shop10 渔具
sjsd 赛季商店 | ybsd 元宝商店 | zgsd 战功商店 | wdsd 武斗商店 | shangcheng 商城
ljcz 累计充值 | czhl 充值豪礼 | cz 充值 | cz_title01 充值 | czjj 成长基金 | czdl 成长大礼 | thlb 特惠礼包 | dzlb 定制礼包 | dzdzlb_bg_01 定制礼包 | myfl 每月福利
fltitle_bg_01 每月福利 | mrth 每日特惠 | mrthtitle_bg_01 每日特惠 | yjfl 永久福利 | cjgtq 藏书特权 | tzzmrtq 灯火特权 | jhtq 灯火特权 | wastq 登塔特权
gfdcl 功法大成礼 | tpdl 突破大礼 | ksl 考赏令 | zxfb 主线考赏 | kfjz 开服集字 | kfjz_word_02 开服集字 | qysb 奇遇双倍 | djlb 等级礼包 | djjl 等级奖励
hhwc 豪华午餐 | mrqd 每日签到 | qd_word_04 每日签到 | qd_word_7 七日有约 | qd_word_30 月满之礼 | qd_word_60 两月同行 | qd_word_100 百日灯明 | qrdl 七日登录 | qrdl_word_03 七日登录 | cbph 冲榜排行 | cbcj 冲榜成就 | cblb 冲榜礼包
zmlcb 招募冲榜 | cjgcb 藏经阁冲榜 | jydd 今夜点灯 | lxcz_hint1 连着七日，日日有灯 | xlnl 雪路暖炉 | yjgm_01 一键购买 | yjgm_02 已全部领取 | yjgm_03 一键购买
cdm 猜灯谜 | dhd 逛灯会 | dhsd 灯会商店 | axzp 爱心转盘 | mlph 魅力排行 | xblj 寻宝连击 | lmqrj 浪漫佳节 | wljz 江湖任务 | zblb 重聚礼包 | cjwl 重聚武林
cyfh 春游任务 | jrlb 假日礼包 | yqpt 野趣拼图 | jrxq 假日闲趣 | fyqf 风筝祈福 | tqlb 踏青礼包 | zzzt 制作纸鸢 | qtjxs 清明踏青
fsjk 丰收金卡 | wgfd 五谷丰登 | wgfl 五谷福利 | wylb 五月礼包 | wysd 五月商店 | fswy 丰收五月 | ff 翻倍 | mlhl 魅力豪礼 | qxlb 倾心礼包 | xd520 心动佳期 | lhzp 恋花转盘
tqds 童趣打鼠 | act230601/tab_tqlb 童趣礼包 | tqpt 童趣拼图 | tqsd 童趣商店 | tqjh 童趣江湖 | cffl 重逢福利 | cfjk 重逢金卡 | cflb 重逢礼包 | ljzl 累计赠礼
zcjh 再闯江湖 | jhcf 江湖重逢 | cfanfl 重逢返利 | cxsd 畅享商店 | flcj 福利抽奖 | gwlb 购物礼包 | xsms 限时秒杀 | gwj 购物佳节 | xsms_text02 距离结束 | xsms_text03 距离开始
xsms_text04 今日已结束 | dwlb 端午礼包 | mryz 每日一粽 | pxzz 品香抽奖 | sjlz 水上龙舟 | dw_title 端午佳节 | qcsj_title 盛夏射箭 | bdcy 百步穿杨 | dqhj 夺旗换奖
dzht 拼图画卷 | rjkb 日进任务 | yljs 游历锦盒 | shcj 盛会抽奖 | shfy 盛会福运 | shkl 盛会豪礼 | shlb 盛会礼包 | shph 盛会排行 | shqd 盛会签到 | shsd 盛会商店 | fxgz4 江湖盛会
double11_title 江湖购物节 | jcyl 奖池预览 | jlxq 奖励详情 | alljs 活动已结束 | dayjs 今日已结束 | daoshu01 开奖倒计时 | djcl 大奖出炉 | frdj 福运大奖 | fyfp 福运翻牌
znqd_tltle01 周年庆典 | znqd_tltle05 周年庆典 | znqd_tltle06 福运翻牌
ks 开始 | kspp 开始匹配 | qxpp 取消匹配 | wkq 未开启 | jhsl_wkq 未开启 | hs 后手 | xs 先手 | ks01 开始游历 | ks02 停止游历 | qx01 已找到 | yxjs 游戏结束
diyiming 第一名 | dierming 第二名 | disanming 第三名 | vq_bg_sl 胜 | fightresult/bg_sl 胜 | fightresult/bg_sb 负 | vq_bg_sb 负 | ltqy_sb 负 | guanjun_01 冠军 | yajun_01 亚军 | jijun_01 季军 | shengya 胜 | baiya 负
sc_02 淘汰 | wldh_rb 人榜 | wldh_db 地榜 | wldh_tb 天榜 | dz_01 膜拜 | dz_02 已膜拜
yz_khd 可领取 | yz_ygm 已购买 | yz_ygq 已过期 | yz_ylq 已领取 | qrqd_ylq 已领取 | yz_ysq 已售罄 | yz_ysq2 已售罄 | yz_ytg 已通关 | yz_ywc3 已完成 | yz_yyy 已拥有 | mail_yidu 已读 | mail_yilingqu 已领取
fight_baojiz 暴击 | fight_baojihf 暴击 | fight_nuqiz 怒气 | wz_xs 吸收 | wz_sb 闪避 | wz_ft 反弹 | wz_wd 无敌 | wz_my 免疫 | zsh 总伤害 | zzl 总治疗 | txt_st 首通
gdch 获得称号 | gdtx 获得头像 | jianghu/text_01 失守 | jianghu/text_02 占领 | paoku/text_01 得分 | xsyd_01 点击此处 | dys01 一品丹 | dys02 二品丹 | dys03 三品丹
xkzk_word_01 初出茅庐 | xkzk_word_02 名动江湖 | xkzk_word_03 行侠仗义 | xkzk_word_04 侠客之路 | xkzk_word_07 行侠进度 | xkzk_word_08 行侠任务 | xkzk_word_09 初行进度
xkzk_word_10 初行任务 | xkzl_word_11 成名进度 | xkzl_word_12 成名任务 | xgnkq_word_40 一键扫荡
rxys 日行一善 | dedd 大恩大德 | gdwl 功德无量 | label_bz 帮主 | label_bf 副帮主 | label_zl 长老 | yz_wcy 未参与 | yjs 已结束 | yz_wcf 未触发 | sqzj 手气最佳 | btn_qhb 福 | btn_kai 开
lt_xitong 系统 | lt_shijie 世界 | lt_banghui 帮会 | lt_siliao 私聊 | lt_kuafu 跨服 | lt_shili 势力
suiji 随机 | zixuan 自选 | dui_ti 踢 | team_ti 请离 | team_tui 退出 | csuipian 碎 | bh_label01 领先 | bh_label02 被超 | label_01 己方 | label_02 援军 | jqskip_03 目标
shuchu 输出 | roudun 坚守 | fuzhu 辅助 | kongzhi 控制 | zhiyeicon_gong 攻 | zhiyeicon_dun 盾 | zhiyeicon_liao 疗 | zhiyeicon_fu 辅 | zhiyeicon_kong 控
skilllabel_01 心法 | skilllabel_03 内功 | skilllabel_04 外功 | qiaochu 翘楚 | yishi 异士 | haoxia 豪侠 | zongshi 宗师 | chuanqi 传奇 | shenhua 神话
tiaoguojiqing 跳过 | shuoming_icon 说明 | jianshe 建设 | title_tangmen 堂门 | title_menpai 门派 | gongji 攻击 | fangshou 防守 | jinru 进入 | xuanzhan 宣战 | chakan 查看 | mingdan 名单 | tisheng 提升 | shilian 试炼 | guanzhi 官职 | qianwang 前往 | cjg_tbcq_01 抽取一次 | cjg_tbcq_02 抽取五次 | cjg_ybcq_01 抽取一次 | cjg_ybcq_02 抽取五次
tj_xktitle_01 翘楚 | tj_xktitle_02 异士 | tj_xktitle_03 豪侠 | tj_xktitle_04 宗师 | tj_xktitle_05 传奇 | tj_xktitle_06 神话 | tj_xiayi_01 侠义 | tj_xiayi_02 侠义 | tj_xiayi_03 侠义
tj_xiayi_04 侠义 | tj_xiayi_05 侠义 | tj_xiayi_06 侠义 | sgxs_tag01 未达成 | sgxs_tag02 已达成 | yz_ydc 入册
xin_wuming 此信若到，/便知灯还亮着。 | xin_mujiang 桨上一行字，刻得很深：/船归老七。/慢点划。 | feng_denggu 灯谷来信 | xin_denggu 三百户人家，每家写了一句。/墨是锅底灰兑的雪水。/合起来只有一句：/路还在吗？
`;

/**
 * Entries end at a bar or a line break, so neither can be part of a text, while a slash within a
 * text stays in it. The filter drops the empty pieces at both ends of the template. Should a key
 * come twice, the later entry wins.
 */
const TABLE = new Map(
  WORDS.split(/[|\n]/)
    .map((entry) => entry.trim())
    .filter(Boolean)
    .map((entry) => {
      // Only the first space divides, so the words may hold further ones, but a key may not. Each
      // entry needs a space: without one, indexOf gives -1 and the key would lose its last letter.
      const space = entry.indexOf(' ');
      return [entry.slice(0, space), entry.slice(space + 1)] as const;
    }),
);

/** Parts of names that say what a picture is for, not what it says. */
const PREFIX = /^(?:vq_)?(?:title|titile|rewardtitle|tab|btn|text|txt|font|tltle|txdy|market|qg_textnum|xgnkq|jhwd)_/;

/**
 * The place of a sign is its number, from 0 to 10.
 */
const NUMBERS = '零一二三四五六七八九十';

/** The words a picture shows, or nothing when its name does not tell. `path` has no extension. */
export function wordsOf(path: string): string {
  // For a path without a slash the folder is empty, and the key that begins with it finds nothing.
  const parts = path.split('/');
  const name = parts[parts.length - 1] ?? '';
  const folder = parts[parts.length - 2] ?? '';
  // This goes before the table, so a name that ends this way never reaches it. text_day3 gives
  // 第三天; text_day12 is beyond the signs of NUMBERS and keeps its digits, 第12天.
  const day = /(?:text_day|qrfl_d|day)(\d+)$/.exec(name);
  if (day) return `第${NUMBERS[Number(day[1])] ?? day[1]}天`;
  const speed = /title_x(\d+)$/.exec(name);
  if (speed) return `×${speed[1]}`;
  // At most one such part is taken off, together with a vq_ before it; other names stay as they
  // are.
  const bare = name.replace(PREFIX, '');
  // From the most exact key to the loosest, and the first hit counts. In the folder act230601,
  // tab_tqlb gives 童趣礼包; elsewhere it is cut to tqlb, which gives 踏青礼包. Numbers at the end go
  // late, because many keys differ in them alone: ks01 is found whole as 开始游历, while ks03 has no
  // entry and falls back to ks, 开始. A new key can therefore change what looser names used to find.
  return (
    TABLE.get(`${folder}/${name}`) ??
    TABLE.get(name) ??
    TABLE.get(bare) ??
    TABLE.get(name.replace(/^vq_/, '')) ??
    TABLE.get(bare.replace(/_?\d+$/, '')) ??
    insideWords(name)
  );
}

/** Badge names carry the word somewhere inside, such as vq_zhiyeicon_gong3. */
function insideWords(name: string): string {
  // Both the number and a "red" before it go, so vq_zhiyeicon_gong3 and vq_zhiyeicon_gongred3 both
  // become zhiyeicon_gong, 攻.
  const plain = name.replace(/^vq_/, '').replace(/(?:red)?\d*$/, '');
  // The whole name is tried first, then without its first part, then its last part alone, then
  // what stands before _icon. So jishi_icon_b comes to jishi, 集市, only at the fourth try, whereas
  // shuoming_icon is a key itself and is found at once.
  for (const part of [plain, plain.replace(/^[a-z]+_/, ''), plain.replace(/^.*_/, ''), plain.replace(/_icon.*$/, '')]) {
    // Pieces of up to three letters match too easily by chance: frame_mu is not to show 幕 because
    // of its mu. A short name that was whole from the start still counts, so vq_ff3 gives 翻倍.
    const words = part.length > 3 || part === plain ? TABLE.get(part) : undefined;
    if (words) return words;
  }
  return '';
}
