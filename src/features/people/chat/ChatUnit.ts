/*
 * Turns chat messages into rows that know their own height. ChatUnit.create picks the view: a
 * message without a sender becomes a line of the game, the player's own goes to the right and
 * others' to the left. Text is measured first, and the bubble and the row height follow from it.
 * The owner stacks rows with addToPanel, handing the answer of one call to the next as its top.
 * Voices are played by ChatVoices; a row just starts them and shows the waves.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import { escapeHtml, type HtmlLabel, type LayoutView, type Panel, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { PBroleSys } from '../../../login/PBroleSys';
import type { ChatMsgData, ChatPlayerData } from '../../../proto';
import { ChatHelp } from '../../../state/chat/ChatHelp';
import { hasVoice, MsgType } from '../../../state/chat/MsgType';
import { PBchat } from '../../../state/chat/PBchat';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { ChatTimeUI, ChatUnitLeftUI, ChatUnitRightUI, ChatUnitSysUI } from './ChatUnit.ui';
import { ChatVoices } from './ChatVoices';
import { openChatLink } from './openChatLink';

/** Room below each row. */
const GAP = 18;
/**
 * The 140 of the spoken layouts plus the gap of 18, so that a short text never lets the next row
 * run into the head.
 */
const LEAST_HEIGHT = 158;
const TALL_TEXT = 50;
const BUBBLE = { least: 57, most: 593, padX: 48, padY: 33 };
const EMOTE = 120;
const HEAD = 110;
/** Between the parts of the line with the name. */
const SPACE = 10;
const LEADING = 6;

const WAVES = { from: 1, to: 24, time: 800 };

/**
 * Channels without an entry get the picture lt_shijie in showSender.
 */
const CHANNEL_TAGS: Readonly<Record<number, string>> = {
  [ChatChannel.sect]: 'lt_banghui',
  [ChatChannel.private]: 'lt_siliao',
  [ChatChannel.kuafu]: 'lt_kuafu',
  [ChatChannel.wulinfz]: 'lt_kuafu',
  [ChatChannel.wendingjh]: 'lt_kuafu',
  [ChatChannel.s2shili]: 'lt_shili',
};

type SpokenView = ChatUnitLeftUI | ChatUnitRightUI;

const pictureOf = (name: string) => `res/chat/${name}.png`;

/** One row of the chat: a time, a line of the game, or what somebody said. */
export class ChatUnit {
  /**
   * Private, so that each row comes from a factory below, which has added the gap to the height.
   */
  private constructor(
    readonly view: LayoutView,
    /** None for a time. */
    readonly message: ChatMsgData | null,
    /** With the gap below. */
    readonly height: number,
  ) {}

  static create(message: ChatMsgData): ChatUnit {
    const { sender } = message;
    if (!sender) return ChatUnit.createSystemLine(message);
    const view = PBrole.isSelf(sender.rid) ? new ChatUnitRightUI() : new ChatUnitLeftUI();
    showSender(view, message.channel, sender);
    const isVoice = hasVoice(message);
    view.spt_ctnbg.visible = !isVoice;
    view.root_voice.visible = isVoice;
    if (isVoice) {
      view.lb_voiceLen.text = `${message.voiceLength}S`;
      UIHelp.AddClick(view.btn_voice, ChatVoices, () => ChatVoices.clickPlayVoice(message));
      return new ChatUnit(view, message, LEAST_HEIGHT);
    }
    // Lines break at 593 - 48 = 545, which leaves room for the padding inside the widest bubble.
    const text = textLabel(contentOf(message), BUBBLE.most - BUBBLE.padX);
    // A text 100 high gives a bubble of 133 that ends at 48 + 133 = 181, so the row takes 199. One
    // 26 high would need 125 and gets 158.
    return new ChatUnit(view, message, Math.max(LEAST_HEIGHT, fillBubble(view, text) + GAP));
  }

  static AddTime(time: number): ChatUnit {
    const view = new ChatTimeUI();
    view.lb_time.text = ServerTime.toDateYMD_HM(time);
    return new ChatUnit(view, null, view.height + GAP);
  }

  private static createSystemLine(message: ChatMsgData): ChatUnit {
    const view = new ChatUnitSysUI();
    const { channel, msg } = message;
    if (channel === ChatChannel.sect) view.spt_typebg.skin = pictureOf('lt_banghui');
    const text = UIHelp.HDEInit(view.lb_content);
    text.html = HtmlColorHelp.addStrokeCol(channel === ChatChannel.s2shili ? ChatHelp.checkJump(msg) : msg);
    text.on('link', ChatUnit, openChatLink);
    const { contentHeight } = text;
    // Below 50 the 44 of the layout will do, and the row takes 62. With the text at y 3, a content
    // of 80 makes it 3 + 80 + 18 = 101.
    const height = contentHeight < TALL_TEXT ? view.height : text.y + contentHeight;
    return new ChatUnit(view, message, height + GAP);
  }

  /** Places the row and answers where the next one begins. */
  addToPanel(panel: Panel, top: number): number {
    panel.addChild(this.view).pos(0, top);
    return top + this.height;
  }

  /** The waves of a voice run while it plays. */
  playVoiceAnim(on: boolean): void {
    const { view } = this;
    // Times and lines of the game have no waves, so for them the call does nothing.
    if (!(view instanceof ChatUnitLeftUI || view instanceof ChatUnitRightUI)) return;
    view.img_vicon.visible = !on;
    view.pn_voice_anim.visible = on;
    // The running tween has to go first: runWaves starts itself again at each end, so the waves
    // would go on after the voice, or run twice after a second start.
    tweens.clearAll(view.pn_voice_anim);
    if (on) runWaves(view.pn_voice_anim);
  }

  dispose(): void {
    this.view.destroy();
  }
}

function runWaves(waves: Panel): void {
  waves.width = WAVES.from;
  tweens.to(waves, { width: WAVES.to }, WAVES.time, null, () => runWaves(waves));
}

function showSender(view: SpokenView, channel: number, sender: ChatPlayerData): void {
  const { lb_name, spt_cnntype, spt_chenghao, img_guanz } = view;
  lb_name.text = sender.name;
  GameColor.setColor2(lb_name, ChatHelp.nameQuality(sender));
  spt_cnntype.skin = pictureOf(CHANNEL_TAGS[channel] ?? 'lt_shijie');
  RoleHelp.setImgSkin_CH(spt_chenghao, sender.title);
  img_guanz.visible = sender.job !== '';
  if (sender.job) img_guanz.skin = pictureOf(sender.job);
  // Comes after the texts, pictures and visibility are set, because lineUp measures the widths and
  // leaves out hidden parts.
  lineUp(view);
  showHead(view, sender);
}

/** Channel, name, title and office stand beside the head, on the own side from right to left. */
function lineUp(view: SpokenView): void {
  const { lb_name, spt_cnntype, spt_chenghao, img_guanz } = view;
  const isOwn = view instanceof ChatUnitRightUI;
  // 110 + 10 + 4 = 124, the x of the bubble in the left layout.
  let place = HEAD + SPACE + 4;
  for (const part of [spt_cnntype, lb_name, spt_chenghao, img_guanz]) {
    if (!part.visible) continue;
    // The channel tag is 66 wide. On the left it stands at 124 and the name at 200; on the own
    // side the tag stands at 836 - 124 - 66 = 646, and a name 100 wide at 536.
    part.x = isOwn ? view.width - place - part.width : place;
    place += part.width + SPACE;
  }
}

/** A touch on another player's head opens his card, except where several servers meet. */
function showHead(view: SpokenView, { rid, image, headBox, svrId }: ChatPlayerData): void {
  const head = HeadItemHelp.Create1(view.img_head, HEAD);
  head.updateIcon(image);
  head.updateFrame(headBox);
  if (PBchat.chatOpenId !== 0 || view instanceof ChatUnitRightUI) return;
  head.addClick(PBroleSys, () => PBroleSys.openPlayerInfo(rid, 0, svrId));
}

/** What a player typed shows as he typed it. */
function contentOf({ msg, msgType }: ChatMsgData): string {
  // Escaping comes first, so that it cannot undo markup added by checkJump.
  if (msgType !== MsgType.emote) return ChatHelp.checkJump(escapeHtml(msg));
  // An emote travels as set and face: "2_15" shows res/icon/chat/2/15.png. A missing part becomes
  // empty, and anything after a second underscore is dropped.
  const [set = '', face = ''] = msg.split('_');
  return HtmlText.img(`res/icon/chat/${escapeHtml(set)}/${escapeHtml(face)}.png`, EMOTE, EMOTE);
}

function textLabel(html: string, width: number): HtmlLabel {
  const text = UIHelp.createNewHDE({ color: '#2b3538', fontSize: 26, width, leading: LEADING });
  text.html = html;
  text.on('link', ChatUnit, openChatLink);
  return text;
}

/** Fits the bubble round its text and answers where it ends. */
function fillBubble(view: SpokenView, text: HtmlLabel): number {
  const { spt_ctnbg } = view;
  const width = Math.min(Math.max(text.contentWidth + BUBBLE.padX, BUBBLE.least), BUBBLE.most);
  const height = text.contentHeight + BUBBLE.padY;
  spt_ctnbg.size(width, height);
  // The own bubble grows to the left: its right edge stays at 836 - 124 = 712, so one 348 wide
  // begins at 364.
  if (view instanceof ChatUnitRightUI) spt_ctnbg.x = view.width - HEAD - SPACE - 4 - width;
  spt_ctnbg.addChild(text).pos((width - text.contentWidth) / 2, (height - text.contentHeight) / 2);
  return spt_ctnbg.y + height;
}
