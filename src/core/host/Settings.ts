/**
 * The settings of the client with their defaults. The host page fills them as members of `VexGlobal` after it was told
 * `loadJsEnd` and before it calls `gameBegin`; what it leaves out keeps its default.
 */
export const Settings = {
  // ---- Addresses and versions ----
  /**
   * Base address of the login and report server; empty: no step and player-name reports. The start adds a "/" to this
   * address and the next ones where it is missing.
   */
  LOGIN_IP: '',
  /** Base address for error reports; empty: `LOGIN_IP`. */
  ERROR_REPORT_URL: '',
  /** Pages outside the game: the one that players share, and that of their community. */
  SHARE_PAGE: '',
  GROUP_PAGE: '',
  /** Base path of the resources; empty: beside the page. */
  RES_URL: '',
  /** Resource version: picks "version<N>.json"; empty or "0": "version.json". */
  RES_VERSION: '',
  /** Name of the version map; set by the boot. */
  RES_VERSION_URL: '',
  /** App version when the app gives none. */
  VERSION: '',
  /** App version that goes before all others. */
  VERSION_CONST: '',
  /** Replaces the version shown with the resource version. */
  VERSION_WX: '',
  /** Game servers without a protocol in their address get "wss://" instead of "ws://". */
  USE_HTTPS: false,
  /** Outside test server for the debug login and the review build. */
  HTTPS_URL_FOR_TEST: '',
  /** Language pack for the texts of the layouts, loaded before the loading screen. */
  LOAD_LANG_FILE: '',
  /** Logo and background of the loading and login screens. */
  GAME_LOGO_PATH: '',
  LOGIN_BG_PATH: '',
  /** Addresses of the user agreement and of the privacy text. */
  RES_AGREEMENT_XIEYI: '',
  RES_AGREEMENT_YINSHI: '',

  // ---- Identity ----
  /** The platform's user id. Without it and without a stored account there is no login. */
  OPENID: '',
  /** The platform's proof that the player is who `OPENID` says. It goes to the server as `authkey`, which must check it. */
  LOGIN_KEY: '',
  /** Kept for the host page. */
  CHANNEL: '',
  /** Platform (publisher) id. */
  PID: '',
  /** Platform id in pay records; the login fills it from `PID`. */
  PIDCURR: '',
  /** Game id of the platform. */
  GID: '',
  /** Part of the login id when not empty. */
  ACCOUNT_PID: '',
  /** Device or channel: "android", "ios", "h5", "pc", "pcnet", "wx", "quillmar" and others. */
  DEV: '',
  /** Server id of reports while no server is selected. */
  TEST_SERVER_ID: 0,
  /** With `IS_DEBUG_LOGIN`: put in front of the debug account. */
  DEBUG_LOGIN_SRVID: '',
  /** Inviter's account, nickname and picture address, sent when a role is created. */
  INVITER_ACCOUNT: '',
  NICK: '',
  AVATAR: '',
  /** Channel whose share view shows the share tip first. */
  pid_varno: '10061',
  /** Kept for the host page. */
  pid_qmr: '10060',
  /** The value of `DEV` in WeChat. */
  dev_weixin: 'wx',
  /** Kept for the host page. */
  dev_qmr: 'quillmar',

  // ---- Host and screen ----
  /** The client runs in the phone app, which provides the object `native`. */
  IS_APP: false,
  IS_PC: false,
  /** Mini game on iOS. */
  wxIos: false,
  /** Counts as Android; keeps high quality. */
  meituan_android: false,
  /** Mini game on a PC: keeps high quality. */
  minigamepc: false,
  /** Lets a mobile web page adapt to tall screens. */
  MINI_GAME_B_H_S: false,
  /** Height of the host's status bar; 1 or less and more than 72 count as 72. */
  BAR_HEIGHT: 0,
  /** Height that a mini-game container keeps for itself at the top. */
  miniGameTopHei: 0,
  /** Mini-game layout of the main view. */
  adaptui_weixin: false,
  /** Kept for the host page. */
  windowWidth: 0,
  windowHeight: 0,
  /** The page runs in a mobile browser; found out at start-up. */
  IS_MOBILE_WEB: false,

  // ---- Build variant ----
  /** Traditional-Chinese build. */
  PLAT_FANTI: false,
  /** Vietnamese build. */
  PLAT_YUENAN: false,
  /** Traditional build that lets the player switch to simplified texts and art. */
  PLAT_FANTI_LGG_SEL: false,
  /** Regional notice on the loading and login screens. */
  PLAT_FANTI_SHOWQUAN: false,
  /** Kept for the host page. */
  TISHENG_GOOGLE: false,

  // ---- Graphics and resources ----
  /** Texture forms that the build offers; switched off where the device lacks them. */
  KTX_SUPPORT: false,
  PVR_SUPPORT: false,
  WEBP_SUPPORT: false,
  /** Skeleton art, and model parts on Android, stay PNG. */
  PART_USE_PNG: false,
  /** Full effects. */
  isHighQuality: true,
  /** Graphics memory in MB above which unused effect textures go after 30 s. */
  Memory: 800,
  /** Release unused textures before a chapter of the campaign map opens. */
  REL_RES_FOR_WX: false,
  /** Kept for the host page. */
  HIDE_SOME_RES: false,
  /** The default font and how it is loaded. */
  FONT: 'fzlb',
  FONT_DEFAULT_SET: true,
  isLoadFont: false,
  isLoadFontMiniGame: false,
  /** Statistics panel. */
  SHOW_GAME_STAT: false,

  // ---- Login ----
  /** Ask for the server list at start instead of showing the login view first. */
  REQUEST_SL_BY_BG: false,
  /** The host names the game server itself, in `NET_SERVER_JSON`. */
  NET_CHANNEL: false,
  NET_SERVER_JSON: null as Record<string, unknown> | null,
  /** A new user is connected to the selected server at once. */
  NEWPLAYER_CREATE_PAGE: false,
  /** No notice request and no server picker on the login view. */
  GETSRV_BACKG: false,
  /** Kept for the host page. */
  NOT_SERVER_PAGE: false,
  /** Server names shown for the outside test server and in the review build. */
  EXT_PLAT_SRV_NAME: '',
  TISHEN_SERV_NAME: '',
  /** Stops the start at a box with `FORCE_UPDATE_STRING` that leads to the update page. */
  FORCE_UPDATE: false,
  FORCE_UPDATE_STRING: '',
  /** Start the loading bar from 1 again when the login starts. */
  LOGIN_RESET_LOAD_PRO: false,
  /** Set when the login has started. */
  ENTER_LOGINUI: false,
  /** Off: the start button says that the version is too old. */
  AAR_VER_OLD_CANPLAY: true,
  /** After a login from another device: a log-out prompt instead of the reconnect prompt. */
  LONGINOUT_DH: false,
  /** With `LONGINOUT_DH`: one button only, which leaves through the host. */
  MULLOGIN_EXITGAME: false,
  /** Anybody may start. Off: only who has ticked that he agrees to the two texts; the tick shows either way. */
  USERAGREE_NONEED: true,
  /** The device remembers the tick. */
  USERAGREE_LOCAL_SAVE: true,
  /** Each text has a tick of its own. */
  PRIVACY_CHOICE_TWO: false,
  /** A remembered tick counts at the next start. */
  CAN_DAF_PRIVACY_CHOICE: true,
  /** No ticks, and nobody needs one. */
  UNSHOW_PRIVACY: false,
  /** The agreement opens by itself for those who haven't agreed. */
  SHOW_AGREEMENT_START: false,
  /** Quick-game container: the privacy choice is reported to the host. */
  kuaigame_tip_agr: false,
  /** A player without a role gets the agreement prompt instead of the login notice. */
  NEW_UNTIP_NOTICE: false,
  /** Test tool: the login view asks for an account. Never on a page for players. */
  IS_DEBUG_LOGIN: false,
  /** Test tool: the debug login takes only accounts that contain this text. */
  TEST_LIMIT_NAME: '',
  /** Test tool: ignore the story progress that the server keeps. */
  IGNORE_STORYTAG: false,

  // ---- Store rules ----
  /** Build without recharge, for a store's review. */
  TISHEN_TAG: false,
  /** Review build with recharge. */
  TISHEN_RECHANGE_TAG: false,
  /** Review flag of a mini-game container. */
  isTishen: false,
  /** No recharge entries. */
  iosNoChongzhi: false,
  shangshi_guoshen: false,
  shangshi_zhengshi: false,
  shangshiNogame: false,
  shangshiNoCgUI: false,
  /** With `shangshi_guoshen`: no recharge entries. */
  shangshiShNoCZ: false,
  /** Show the questionnaire on iOS too. */
  SHOW_IOS_WEN_JUAN: false,

  // ---- Features ----
  /** Test tool: GM button, GM panel, developer keys and more logs. Never on a page for players. */
  SHOW_GM_BTN: false,
  /** With `SHOW_GM_BTN`: the war into which the login leads: "city", "wulin", "guild" or "big". */
  WAR: '',
  /** Kept for the host page. */
  SHOW_SERVICE_BTN: true,
  CREATE_SDK_SERVICE_BTN: false,
  /** Off: no questionnaire (system 93). */
  SHOW_DIAOCHA_WENJUAN: true,
  /** No change of name, texts and head. */
  UNEDITE_TEXT: false,
  /** New role creation with its opening scene. */
  USE_NEW_CRTROLE: false,
  /** Stories may be skipped. */
  CAN_JUMP_PLOT: true,
  /** Story editor of the dungeon. */
  FUBEN_EDITE_MOD: false,
  UNPLAY_VIDEO: false,
  /** No music and no sounds. */
  UN_PLAY_MUSI: false,
  /** What the platform offers: share, add to desktop, game club, subscription messages. */
  is_open_share: true,
  is_open_add_desktop: true,
  is_open_game_club: true,
  is_open_subscribe_msg: true,
  /** What the host reports: follow icon, subscribed, came from the desktop, last share done, SVIP icons, recording. */
  isShowSubscribe: false,
  isSubscribe: false,
  IS_ACCESS_AGAIN: false,
  IS_ShareTimeline: false,
  IS_SHOW_SVIP: false,
  isRecorderScreen: false,
  /** Desktop shortcut; 10002: added. */
  meituan_todesktop: 0,
  /** Install the share callback at each share and drop it after use. */
  isSetShareCompDynamic: false,
  /** Kept for the host page. */
  DY_REWARD_CARDID: 0,
  APP_HAOPING: false,
  /** Two lines about the publisher at the foot of the loading and login screens. */
  INFO_BQ: [] as string[],
  /** Room for one more line above them on the loading screen; off: they stand higher. */
  BQ_JYSHOW: true,
  /** The health notice on the loading and login screens. */
  SHOW_JIANKANYX: true,

  // ---- Text filter, logs and errors ----
  /** Check texts with the local word list. */
  SHIELD_BY_LOCAL: true,
  /** Let the server check texts. */
  SHIELD_BY_PHP: false,
  /** Replace forbidden words by stars instead of refusing the text. */
  SHIELD_USE_STAR: true,
  /** Report checked texts; also the chat lines that are sent. */
  UPLOAD_INFO: true,
  UP_INFO_SED_CHAT: true,
  /** Report script errors. */
  ERROR_REPORT: true,
  /** Show the first two script errors to the player. */
  SHOW_ERROR_TIPS: false,
  /** No log lines for the heartbeat and two frequent pushes. */
  UNPRINT_HART_PRO: true,
  /** Kept for the host page. */
  IS_LOG_FIGHT: true,
  /** Shows start, connection, login and script errors over the game, for devices without a console. */
  ENGINE_LOG: false,

  // ---- Kept by the client ----
  /** Role reports already sent, by tag. */
  updatatag: new Map<number, boolean>(),
  /** The atlases of the atlas index. */
  atlasDict: new Set<string>(),
  /** File name to logical path, and back. */
  versionRes: new Map<string, string>(),
  useToRealRes: new Map<string, string>(),
};
