/*
 * Carries lines of chat between the players online and mixes in those of the travellers. A message
 * 1401 is checked, made into a line and handed on by its channel: private ones to `whisperTo`,
 * public voices to `speak`, the rest to `utter`. Public history, guild lines and voices belong to
 * the server and start afresh at a reset, while conversations and switches are kept for each
 * player. Logging in sends the backlog and starts the travellers' talk, which ends by itself when
 * nobody is online.
 */
import { ChatChannel } from '../../src/defs/GameEnum';
import { escapeHtml } from '../../src/engine/text/escapeHtml';
import { type Fields, TipEnum } from '../../src/proto';
import type { ChatMsgData, ChatPlayerData } from '../../src/proto/gen/types';
import { chatLines } from './chatLines';
import { circleOf } from './circle';
import type { GameServer } from './GameServer';
import { type Guild, guildOf } from './guilds';
import { type Player, perPlayer } from './Player';
import { type Person, personOf, personOfPlayer, reach, tell, travellersOf } from './people';

type Line = Fields<ChatMsgData>;
type Voice = Fields<ChatPlayerData>;

const { sect, s2shili } = ChatChannel;
/** Channels that everybody hears. */
const PUBLIC: readonly number[] = [
  ChatChannel.world,
  ChatChannel.kuafu,
  ChatChannel.wulinfz,
  ChatChannel.wendingjh,
  s2shili,
];
/**
 * Holds for the public history, for each guild, and for all conversations of a player together,
 * not for each partner.
 */
const KEPT = 40;
const LONGEST = 200;
/**
 * In milliseconds for the timers, like `REPLY_AFTER`; `BACKLOG_PAUSE` is in seconds, like the time
 * stamps.
 */
const TALK_PAUSE = 25_000;
const REPLY_AFTER = 2_500;
const VOICE = 2;
const LARGEST_VOICE = 200_000;
const BACKLOG = 12;
const BACKLOG_PAUSE = 140;
/** Switches of the player: what he doesn't want to hear. */
const NO_SYSTEM = 1;
const NO_WORLD = 2;

/**
 * `off` holds the switches that are turned off, so a new player hears everything.
 */
const chatOf = perPlayer(() => ({ off: new Set<number>(), conversations: [] as Line[] }));

function voiceOf({ rid, name, head, title, frame, level, power, quality }: Person): Voice {
  return { rid, name, image: head, title, headBox: frame, lv: level, power, pinzhi: quality, svrId: 1 };
}

/**
 * Lets `callOut` reach the lines that `chat` keeps to itself. For a server on which `chat` hasn't
 * run, a call does nothing.
 */
const criers = new WeakMap<GameServer, (markup: string, guild?: Guild) => void>();

/** Calls out a line in the world's channel, or in a guild's. It is markup, so that it can carry a link. */
export function callOut(server: GameServer, markup: string, guild?: Guild): void {
  criers.get(server)?.(markup, guild);
}

/** The chat: what players say, and the travellers who talk among themselves. */
export function chat(server: GameServer): void {
  let history: Line[] = [];
  /** What each guild has said lately. */
  let guildLines = new WeakMap<Guild, Line[]>();
  /** What was said in public, by the voices' ids. */
  const voices = new Map<string, Uint8Array>();
  let talk: NodeJS.Timeout | undefined;

  // The list must not be empty, or the result is undefined in spite of its type.
  const draw = <T>(list: readonly T[]): T => list[Math.floor(server.random() * list.length)]!;
  const anybody = () => personOf(server, draw(travellersOf(server)).rid)!;

  const say = (line: Line): void => {
    history = [...history, line].slice(-KEPT);
    for (const player of server.online) {
      // Only the world's channel can be switched off here, and a player still gets his own lines
      // back, or he wouldn't see what he said.
      if (line.channel !== ChatChannel.world || !chatOf(player).off.has(NO_WORLD) || line.sender?.rid === player.rid) {
        player.send(1401, { msgData: line });
      }
    }
  };

  // Writes to one side of a conversation only; `whisperTo` calls it for each side that is to keep
  // the line.
  const whisper = (player: Player, line: Line): void => {
    const chat = chatOf(player);
    chat.conversations = [...chat.conversations, line].slice(-KEPT);
    player.send(1401, { msgData: line });
  };

  const sayInGuild = (own: Guild, line: Line): void => {
    guildLines.set(own, [...(guildLines.get(own) ?? []), line].slice(-KEPT));
    for (const other of server.online) {
      if (own.members.some(({ rid }) => rid === other.rid)) other.send(1401, { msgData: line });
    }
  };

  /** A line reaches whoever hears its channel. */
  const utter = (player: Player, line: Line): boolean => {
    // The result tells the caller whether the line went out, so that nobody answers one that
    // wasn't heard.
    const own = guildOf(server, player.rid);
    if (PUBLIC.includes(line.channel ?? 0)) say(line);
    else if (line.channel === sect && own) sayInGuild(own, line);
    else return false;
    return true;
  };

  /** Somebody of the guild or of the power always answers. */
  const answer = (player: Player, channel: number): void => {
    const own = guildOf(server, player.rid);
    const listeners = channel === sect ? (own?.members ?? []) : travellersOf(server);
    // Only people without a player behind them answer; ids that lead to nobody fall out through
    // the empty list.
    const others = listeners.flatMap(({ rid }) => personOf(server, rid) ?? []).filter((person) => !person.player);
    if (others.length === 0) return;
    // The guild is looked up again when the timer fires, so the reply goes to the one the player
    // is in by then, or is dropped if he has none.
    setTimeout(() => utter(player, roadLine(channel, draw(chatLines.guild), draw(others))), REPLY_AFTER).unref();
  };

  const roadLine = (channel: number, msg: string, who: Person, timeStamp = server.seconds()): Line => ({
    channel,
    msg,
    timeStamp,
    msgType: 1,
    sender: voiceOf(who),
  });

  const announce = (): void => {
    // The line is markup, so the name has to be escaped before it goes in.
    const content = draw(chatLines.system).replace('{0}', `<font color='#28619a'>${escapeHtml(anybody().name)}</font>`);
    for (const player of server.online) {
      if (!chatOf(player).off.has(NO_SYSTEM)) player.send(1005, { type: TipEnum.CHAT, content });
    }
  };

  /** As long as anybody listens. */
  const talkOn = (): void => {
    // The timer stops itself here. `talk` must become undefined again, as the next login starts a
    // new one only then. While somebody listens, about one turn in four is an announcement and the
    // others are talk.
    if (server.online.length === 0) {
      clearInterval(talk);
      talk = undefined;
    } else if (server.random() < 0.25) announce();
    else say(roadLine(ChatChannel.world, draw(chatLines.world), anybody()));
  };

  server.atReset(() => {
    guildLines = new WeakMap();
    voices.clear();
    const first = server.seconds() - BACKLOG * BACKLOG_PAUSE;
    history = chatLines.world
      .slice(0, BACKLOG)
      .map((text, i) => roadLine(ChatChannel.world, text, anybody(), first + i * BACKLOG_PAUSE));
  });

  server.atLogin(() => ({ emotion: { emoteIds: [] } }));

  server.afterLogin((player) => {
    const chat = chatOf(player);
    // Three travellers seem to have written 15, 14 and 13 minutes ago, but only to a player above
    // level 1 who has no conversations.
    if (player.level > 1 && chat.conversations.length === 0) {
      const friends = travellersOf(server).slice(0, 3);
      chat.conversations = friends.map(({ rid }, i) =>
        roadLine(ChatChannel.private, chatLines.private[i]!, personOf(server, rid)!, server.seconds() - 900 + i * 60),
      );
    }
    const own = guildOf(server, player.rid);
    player.send(1403, {
      msgData: [...history, ...((own && guildLines.get(own)) ?? []), ...chat.conversations],
      setting: [1, 2, 3, 4].map((id) => ({ id, set: chat.off.has(id) })),
    });
    // One timer serves the whole server, however many players log in.
    talk ??= setInterval(talkOn, TALK_PAUSE).unref();
  });

  /** Everybody fetches a voice on his own. Somebody in the hills answers one in public with an echo. */
  const speak = (player: Player, line: Line, bytes: Uint8Array): void => {
    // The id comes from the size of the map. That keeps ids apart only as long as voices are
    // removed all at once, as the reset does; deleting single ones would let a new voice overwrite
    // another.
    const voiceId = String(1_000_000 + voices.size);
    voices.set(voiceId, bytes);
    // The line carries the id alone, and clients fetch the sound with 1406. An echo has another
    // sender than the player, so it ends here and isn't echoed again.
    if (!utter(player, { ...line, voiceId }) || line.channel === sect || line.sender?.rid !== player.rid) return;
    const echo = () => speak(player, { ...line, timeStamp: server.seconds(), sender: voiceOf(anybody()) }, bytes);
    setTimeout(echo, REPLY_AFTER).unref();
  };

  /** Who is on somebody's black list isn't heard by him. */
  const whisperTo = (player: Player, rid: string, line: Line): void => {
    const person = personOf(server, rid);
    if (!person || rid === player.rid) return;
    const whispered = { ...line, receiver: voiceOf(person) };
    // The sender keeps his copy even if the other one has him on the black list, and isn't told.
    whisper(player, whispered);
    reach(server, rid, {
      player: (other) => {
        if (!circleOf(other).blacks.has(player.rid)) whisper(other, whispered);
      },
      traveller: () => whisper(player, roadLine(ChatChannel.private, draw(chatLines.private), person)),
    });
  };

  criers.set(server, (msg, own) => {
    // Such a line has no sender. In the world's channel it is therefore kept from everybody who
    // has switched that channel off.
    const line = { msg, msgType: 1, timeStamp: server.seconds() };
    if (own) sayInGuild(own, { ...line, channel: sect });
    else say({ ...line, channel: ChatChannel.world });
  });

  const lineOf = (player: Player, channel: number, msg: string): Line => ({
    channel,
    msg,
    msgType: 1,
    timeStamp: server.seconds(),
    sender: voiceOf(personOfPlayer(player)),
  });

  server.on(1401, (player, { channel, msg, msgType, rid, voiceData, voiceLength }) => {
    const isVoice = msgType === VOICE;
    // A voice needs between 1 and 200,000 bytes; a text must not be blank and may have 200
    // characters, outer spaces included. Anything else is dropped without an answer.
    if (isVoice ? !voiceData.length || voiceData.length > LARGEST_VOICE : !msg.trim() || msg.length > LONGEST) return;
    const line: Line = { ...lineOf(player, channel, msg), msgType, voiceLength };
    // A private voice travels inside its line, since it is never put among the voices that 1406
    // looks up.
    if (channel === ChatChannel.private) whisperTo(player, rid, isVoice ? { ...line, voiceData } : line);
    else if (channel === sect && !guildOf(server, player.rid)) tell(player, '先入了帮会，才有人听你说话。');
    else if (isVoice) speak(player, line, voiceData);
    else if (utter(player, line) && (channel === sect || channel === s2shili)) answer(player, channel);
  });

  server.on(1402, (player, { rid }) => {
    const chat = chatOf(player);
    // Only lines that came from this person are marked; the player's own lines to him stay as they
    // are.
    chat.conversations = chat.conversations.map((line) => (line.sender?.rid === rid ? { ...line, read: 1 } : line));
  });

  server.on(1404, (player, { id }) => {
    const { off } = chatOf(player);
    // `delete` tells whether the id was there: if so, the switch is now on again, otherwise it is
    // turned off.
    if (!off.delete(id)) off.add(id);
    player.send(1404, { setting: { id, set: off.has(id) } });
  });

  server.on(1406, (player, { voiceId }) => {
    const voiceData = voices.get(voiceId);
    if (voiceData) player.send(1406, { voiceId, voiceData });
  });

  server.on(1407, (player, { rid }) => {
    const chat = chatOf(player);
    // Drops both directions, but only on this player's side; the partner keeps his copy.
    chat.conversations = chat.conversations.filter((line) => !(line.sender?.rid === rid || line.receiver?.rid === rid));
  });
}
