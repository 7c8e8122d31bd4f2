/*
 * Carries what players say to whoever may hear it, and fills the silence with lines drawn for
 * travellers and guild members. A line that comes in is checked, gets an audience from its
 * channel, is kept under that audience in `lines` and goes to the online players who belong there
 * and want to hear it. Whispers go another way, into the conversations kept for each player. A
 * reset starts the public talk anew with a backlog; a login sends what was kept, and starts the
 * one timer that goes on talking while anybody is online.
 */
import { ChatChannel } from '../../../../src/defs/GameEnum';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import { type Fields, TipEnum } from '../../../../src/proto';
import type { ChatMsgData, ChatPlayerData } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { isWritten } from '../../core/words';
import { type Power, powerOf } from '../../kits/cities/powers';
import { circleOf } from '../../state/people/circle';
import { criers } from '../../state/people/cries';
import { type Guild, guildOf } from '../../state/people/guilds';
import { type Person, personOf, personOfPlayer, reach } from '../../state/people/people';
import { travellersOf } from '../../state/people/travellers';
import { chatLines } from './chatLines';

type Line = Fields<ChatMsgData>;
type Voice = Fields<ChatPlayerData>;

const { sect, s2shili } = ChatChannel;
/** Channels that everybody hears. */
const PUBLIC: readonly number[] = [ChatChannel.world, ChatChannel.kuafu, ChatChannel.wulinfz, ChatChannel.wendingjh];
/** Who hears a line: a guild, a power, or everybody. */
type Audience = Guild | Power | typeof EVERYBODY;
/**
 * An object and not a string, because it is a key of the WeakMap `lines` beside guilds and powers,
 * and keys are told apart by identity.
 */
const EVERYBODY = {};
/**
 * Counts for each audience and for the conversations of each player; the oldest lines go first.
 */
const KEPT = 40;
const KEPT_VOICES = 60;
const TALK_PAUSE = 25_000;
const REPLY_AFTER = 2_500;
const VOICE = 2;
const LARGEST_VOICE = 200_000;
/** The share of all lines that isn't said again yet: hardly any that can still be read. */
const REMEMBERED = 0.9;
const BACKLOG = 12;
/** Lines in a guild or a power. */
const SMALL_TALK = 5;
/**
 * In seconds, as it is subtracted from `server.seconds()`; the pauses for timers above are in
 * milliseconds.
 */
const BACKLOG_PAUSE = 140;
/** Switches of the player: what he doesn't want to hear. */
const NO_SYSTEM = 1;
const NO_WORLD = 2;

const chatOf = perPlayer(() => ({ off: new Set<number>(), conversations: [] as Line[] }));

/**
 * Copies the person as he is now, so a line that is kept still shows the name and level he had
 * when he spoke.
 */
function voiceOf({ rid, name, head, title, frame, level, power, quality }: Person): Voice {
  return { rid, name, image: head, title, headBox: frame, lv: level, power, pinzhi: quality, svrId: 1 };
}

/** The chat: what players say, and the travellers who talk among themselves. */
export function chat(server: GameServer): void {
  /** What was said lately, by who has heard it. */
  let lines = new WeakMap<Audience, Line[]>();
  /** The last voices by their ids. */
  const voices = new Map<string, { readonly bytes: Uint8Array; readonly audience: Audience }>();
  let lastVoice = 1_000_000;
  let talk: NodeJS.Timeout | undefined;

  /** Nobody says again what was said a moment ago. */
  const lately = new Map<readonly string[], readonly string[]>();
  const drawLine = (list: readonly string[]): string => {
    const said = lately.get(list) ?? [];
    const line = server.oneOf(list.filter((other) => !said.includes(other)))!;
    // Of 20 lines the last 18 drawn are left out, so at least two remain to choose from.
    lately.set(list, [...said, line].slice(-Math.floor(list.length * REMEMBERED)));
    return line;
  };
  const anybody = () => personOf(server, server.oneOf(travellersOf(server))!.rid)!;

  // Undefined means that nobody can hear him: he has no guild or no power, or the channel isn't a
  // known one.
  const audienceOf = (player: Player, channel = 0): Audience | undefined => {
    if (channel === sect) return guildOf(server, player.rid);
    if (channel === s2shili) return powerOf(player);
    return PUBLIC.includes(channel) ? EVERYBODY : undefined;
  };
  const audiencesOf = (player: Player): Audience[] =>
    [EVERYBODY, guildOf(server, player.rid), powerOf(player)].flatMap((audience) => audience ?? []);

  /** Nobody hears who is on his black list, nor the world when he has switched it off. */
  const hears = (player: Player, { channel, sender }: Line): boolean =>
    sender?.rid === player.rid ||
    (!circleOf(player).blacks.has(sender?.rid ?? '') &&
      (channel !== ChatChannel.world || !chatOf(player).off.has(NO_WORLD)));

  // The line is kept even if some don't want to hear it; `hears` is asked for each player here,
  // and again when a login sends what was kept.
  const say = (audience: Audience, line: Line): void => {
    lines.set(audience, [...(lines.get(audience) ?? []), line].slice(-KEPT));
    for (const player of server.online) {
      if (audiencesOf(player).includes(audience) && hears(player, line)) player.send(1401, { msgData: line });
    }
  };

  const whisper = (player: Player, line: Line): void => {
    const chat = chatOf(player);
    chat.conversations = [...chat.conversations, line].slice(-KEPT);
    player.send(1401, { msgData: line });
  };

  /** A line reaches whoever hears its channel. */
  const utter = (player: Player, line: Line): boolean => {
    const audience = audienceOf(player, line.channel);
    if (audience) say(audience, line);
    return audience !== undefined;
  };

  // Those who can speak up without a player behind them: in a guild its own members, in any other
  // channel the travellers.
  const othersIn = (player: Player, channel: number): Person[] => {
    const own = guildOf(server, player.rid);
    const listeners = channel === sect ? (own?.members ?? []) : travellersOf(server);
    return listeners.flatMap(({ rid }) => personOf(server, rid) ?? []).filter((person) => !person.player);
  };

  /** Who comes to a guild or a power finds what was said there before. */
  const findTalk = (player: Player, channel: number): void => {
    const audience = audienceOf(player, channel);
    const others = othersIn(player, channel);
    // Cries have no sender, so they don't count as talk; one line with a sender is enough to leave
    // everything as it is.
    if (!audience || others.length === 0 || lines.get(audience)?.some(({ sender }) => sender)) return;
    const first = server.seconds() - SMALL_TALK * BACKLOG_PAUSE;
    const said = Array.from({ length: SMALL_TALK }, (_, i) =>
      roadLine(channel, drawLine(chatLines.guild), server.oneOf(others)!, first + i * BACKLOG_PAUSE),
    );
    lines.set(audience, [...said, ...(lines.get(audience) ?? [])]);
  };

  /** Somebody of the guild or of the power always answers. */
  const answer = (player: Player, channel: number): void => {
    const others = othersIn(player, channel);
    if (others.length === 0) return;
    // `utter` looks up the audience when the timer fires, so nothing is said if the player has
    // left his guild by then. `unref` keeps a waiting answer from holding the process open.
    setTimeout(
      () => utter(player, roadLine(channel, drawLine(chatLines.guild), server.oneOf(others)!)),
      REPLY_AFTER,
    ).unref();
  };

  const roadLine = (channel: number, msg: string, who: Person, timeStamp = server.seconds()): Line => ({
    channel,
    msg,
    timeStamp,
    msgType: 1,
    sender: voiceOf(who),
  });

  // Goes out as a tip and isn't kept in `lines`, so nobody finds it at a later login. The name is
  // escaped because it is put into markup.
  const announce = (): void => {
    const content = drawLine(chatLines.system).replace(
      '{0}',
      `<font color='#28619a'>${escapeHtml(anybody().name)}</font>`,
    );
    for (const player of server.online) {
      if (!chatOf(player).off.has(NO_SYSTEM)) player.send(1005, { type: TipEnum.CHAT, content });
    }
  };

  /** As long as anybody listens. */
  const talkOn = (): void => {
    if (server.online.length === 0) {
      // `talk` has to become undefined as well, or the `??=` at the next login would start no new
      // timer.
      clearInterval(talk);
      talk = undefined;
    } else if (server.random() < 0.25) announce();
    else say(EVERYBODY, roadLine(ChatChannel.world, drawLine(chatLines.world), anybody()));
  };

  server.atReset(() => {
    // `lastVoice` isn't set back: an id from before the reset can't fetch a newer voice.
    lines = new WeakMap();
    voices.clear();
    const first = server.seconds() - BACKLOG * BACKLOG_PAUSE;
    const said = chatLines.world.slice(0, BACKLOG);
    // The backlog counts as just said, so the timer doesn't begin by repeating it.
    lately.set(chatLines.world, said);
    const backlog = said.map((text, i) => roadLine(ChatChannel.world, text, anybody(), first + i * BACKLOG_PAUSE));
    lines.set(EVERYBODY, backlog);
  });

  server.atLogin(() => ({ emotion: { emoteIds: [] } }));

  server.afterLogin((player) => {
    const chat = chatOf(player);
    // Only an empty list is filled, so real conversations aren't overwritten. The three lines are
    // 900, 840 and 780 seconds old.
    if (player.isVeteran && chat.conversations.length === 0) {
      const friends = travellersOf(server).slice(0, 3);
      chat.conversations = friends.map(({ rid }, i) =>
        roadLine(ChatChannel.private, chatLines.private[i]!, personOf(server, rid)!, server.seconds() - 900 + i * 60),
      );
    }
    // Has to come before the lines are gathered below, or the talk made up here would be missing
    // from this login.
    for (const channel of [sect, s2shili]) findTalk(player, channel);
    const said = audiencesOf(player).flatMap((audience) => lines.get(audience) ?? []);
    player.send(1403, {
      msgData: [...said.filter((line) => hears(player, line)), ...chat.conversations],
      setting: [1, 2, 3, 4].map((id) => ({ id, set: chat.off.has(id) })),
    });
    talk ??= setInterval(talkOn, TALK_PAUSE).unref();
  });

  /** Everybody fetches a voice on his own. Somebody in the hills answers one in public with an echo. */
  const speak = (player: Player, line: Line, bytes: Uint8Array): void => {
    // Listeners get only the id with the line; the bytes stay in `voices` with their audience,
    // which decides later who may fetch them.
    const audience = audienceOf(player, line.channel);
    if (!audience) return;
    const voiceId = String(++lastVoice);
    voices.set(voiceId, { bytes, audience });
    // A Map keeps the order of insertion, so the first key is the oldest voice. The 61st voice
    // pushes out the first.
    const [oldest = ''] = voices.keys();
    if (voices.size > KEPT_VOICES) voices.delete(oldest);
    say(audience, { ...line, voiceId });
    // The echo comes through here too, with a traveller as sender; without the second check it
    // would answer itself forever.
    if (audience !== EVERYBODY || line.sender?.rid !== player.rid) return;
    const echo = () => speak(player, { ...line, timeStamp: server.seconds(), sender: voiceOf(anybody()) }, bytes);
    setTimeout(echo, REPLY_AFTER).unref();
  };

  /** Who is on somebody's black list isn't heard by him. */
  const whisperTo = (player: Player, rid: string, line: Line): void => {
    const person = personOf(server, rid);
    if (!person || rid === player.rid) return;
    const whispered = { ...line, receiver: voiceOf(person) };
    // The sender gets his own line before `reach` is called, so it stands before any reply. He
    // sees it even if the other has him on the black list, and isn't told.
    whisper(player, whispered);
    reach(server, rid, {
      player: (other) => {
        if (!circleOf(other).blacks.has(player.rid)) whisper(other, whispered);
      },
      traveller: () => whisper(player, roadLine(ChatChannel.private, drawLine(chatLines.private), person)),
    });
  };

  // Lets other features cry something out without knowing the chat. With an audience of its own
  // the cry goes to the guild channel, otherwise to the world, where a player's switch silences
  // it.
  criers.set(server, (msg, own) => {
    const line = { msg, msgType: 1, timeStamp: server.seconds() };
    say(own ?? EVERYBODY, { ...line, channel: own ? sect : ChatChannel.world });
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
    // A voice needs between 1 and 200,000 bytes; only text has to pass `isWritten`.
    if (isVoice ? !voiceData.length || voiceData.length > LARGEST_VOICE : !isWritten(player, msg)) return;
    const line: Line = { ...lineOf(player, channel, msg), msgType, voiceLength };
    // A whispered voice carries its bytes in the line itself, since `voices` serves audiences and
    // a whisper has none. The checks for guild and power come before speaking, so the player
    // learns why nobody would hear him.
    if (channel === ChatChannel.private) whisperTo(player, rid, isVoice ? { ...line, voiceData } : line);
    else if (channel === sect && !guildOf(server, player.rid)) tell(player, '先入了帮会，才有人听你说话。');
    else if (channel === s2shili && !powerOf(player)) tell(player, '先选一方势力，才有人听你说话。');
    else if (isVoice) speak(player, line, voiceData);
    else if (utter(player, line) && (channel === sect || channel === s2shili)) answer(player, channel);
  });

  server.on(1402, (player, { rid }) => {
    const chat = chatOf(player);
    // Lines are copied and not changed in place: both sides of a whisper hold the same object, and
    // the sender's copy would be marked as read too.
    chat.conversations = chat.conversations.map((line) => (line.sender?.rid === rid ? { ...line, read: 1 } : line));
  });

  server.on(1404, (player, { id }) => {
    const { off } = chatOf(player);
    // A switch: `delete` says whether the id was there, and only if it wasn't is it added.
    if (!off.delete(id)) off.add(id);
    player.send(1404, { setting: { id, set: off.has(id) } });
  });

  server.on(1406, (player, { voiceId }) => {
    const voice = voices.get(voiceId);
    // Membership is checked when the voice is fetched, so who has left the guild since gets the
    // same reply as for a voice that is gone.
    if (voice && audiencesOf(player).includes(voice.audience)) player.send(1406, { voiceId, voiceData: voice.bytes });
    else tell(player, '话说得太久，声音已经散了。');
  });

  server.on(1407, (player, { rid }) => {
    const chat = chatOf(player);
    // Takes out both directions, what the other said and what was said to him, but only from this
    // player's list.
    chat.conversations = chat.conversations.filter((line) => !(line.sender?.rid === rid || line.receiver?.rid === rid));
  });
}
