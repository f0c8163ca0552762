/*
 * Gives names to the command texts of a game room and gathers them in GameEvents, so that a
 * command can be tested for belonging to a room. Both ends have to agree on the texts, not on the
 * names of the constants. The set is written out by hand: a new constant isn't part of it until it
 * is added there too. Its lookup is exact, so "playcard" is found and "PlayCard" is not.
 */
namespace Tarvo.Protocol.Names;

/// <summary>Commands inside a game room, both ways. The client's start request and the server's start message share a name.</summary>
public static class ServerGameCmds
{
    public const string PREPARE_GAME_ROOM = "preparegameroom";
    /// <summary>
    /// Equal to START_GAME, so the one entry in GameEvents covers both. Only the direction tells
    /// request and message apart, and a switch can't have a case for each.
    /// </summary>
    public const string START_GAME_REQUEST = "startgame";
    /// <summary>
    /// A text of its own, not to be mixed up with "startgame".
    /// </summary>
    public const string STARTING_NEW_GAME = "startingnewgame";
    public const string STARTING_NEW_ROUND = "startingnewround";
    public const string FINISH_GAME = "finishgame";
    public const string FINISH_ROUND = "finishround";
    public const string TIMES_OVER_IN_GAME_ROOM = "timesoveringameroom";
    public const string KICK_USER_FROM_GAME_ROOM = "kickuserfromgameroom";
    public const string SYNC_GAME_STATE = "syncgamestate";
    public const string START_GAME = "startgame";
    public const string DEAL_CARDS = "dealcards";
    public const string PLAY_CARD = "playcard";
    public const string AVAILABLE_MOVES = "availablemoves";
    /// <summary>
    /// Some texts have underscores and others don't, so a text can't be worked out from the
    /// constant's name.
    /// </summary>
    public const string MOVE_POT = "move_pot";
    public const string SELECT_BID = "selectbid";
    /// <summary>
    /// Name and text differ in their words here: look for "bidblindnil" in dumped messages.
    /// </summary>
    public const string SELECT_BLIND_NIL = "bidblindnil";
    public const string FIRST_SPADE = "firstspade";
    public const string TURN_FINISH = "turnfinish";
    public const string SELECT_TRUMP_SUIT = "selecttrumpsuit";
    /// <summary>
    /// Also the beginning of "openhandokey", so commands must be compared whole and not by how they
    /// begin.
    /// </summary>
    public const string OPEN_HAND = "openhand";
    public const string OPEN_PAIR_HAND = "openpairhand";
    public const string DIG_IN_CARDS = "dig_in_cards";
    public const string SWAP_CARDS = "swap_cards";
    public const string BLUFF_CALL = "bluffcall";
    /// <summary>
    /// The text turns the words around, "cardcollected", while COLLECT_OPENED_CARDS keeps the order
    /// of its name.
    /// </summary>
    public const string COLLECT_CARDS = "cardcollected";
    public const string TURN_START = "turnstart";
    public const string TRY_FINISH_GAME = "tryfinishgame";
    public const string TAKE_CARD_FROM_DECK = "takecardfromdeck";
    public const string TAKE_CARD_FROM_PLAYER = "takecardfromplayer";
    public const string COLLECT_OPENED_CARDS = "collectopenedcards";
    public const string ADD_CARD = "addcard";
    public const string GIVE_BACK_CARD = "givebackcard";
    public const string GO_PAIR = "gopair";
    public const string SHOW_INDICATOR = "showindicator";
    public const string PLAYER_TOOK_CARD = "playertookcard";
    public const string STACK_JOINED_TO_DECK = "stackjoinedtodeck";
    /// <summary>
    /// Begins with the whole text of TRY_FINISH_GAME; a test by prefix would take this failure for
    /// the attempt.
    /// </summary>
    public const string TRY_FINISH_GAME_FAILED = "tryfinishgamefailed";
    public const string OPEN_HAND_OKEY = "openhandokey";
    public const string SEND_GIFT = "sendgift";
    public const string UP_FROM_SIT = "up_from_sit";
    public const string SIT_BACK = "sit_back";
    public const string ERROR_MESSAGE = "error_message";
    public const string SEND_EMOJI = "send_emoji";

    /// <summary>What only makes sense inside a game room.</summary>
    public static readonly IReadOnlySet<string> GameEvents = new HashSet<string>
    {
        SFSEventType.PublicMessage,
        PREPARE_GAME_ROOM, STARTING_NEW_GAME, STARTING_NEW_ROUND, FINISH_GAME, FINISH_ROUND,
        TIMES_OVER_IN_GAME_ROOM, KICK_USER_FROM_GAME_ROOM, SYNC_GAME_STATE, START_GAME, DEAL_CARDS,
        PLAY_CARD, AVAILABLE_MOVES, MOVE_POT, SELECT_BID, SELECT_BLIND_NIL, FIRST_SPADE, TURN_FINISH,
        SELECT_TRUMP_SUIT, OPEN_HAND, OPEN_PAIR_HAND, DIG_IN_CARDS, SWAP_CARDS, BLUFF_CALL, COLLECT_CARDS,
        TURN_START, TRY_FINISH_GAME, TAKE_CARD_FROM_DECK, TAKE_CARD_FROM_PLAYER, COLLECT_OPENED_CARDS,
        ADD_CARD, GIVE_BACK_CARD, GO_PAIR, SHOW_INDICATOR, PLAYER_TOOK_CARD, STACK_JOINED_TO_DECK,
        TRY_FINISH_GAME_FAILED, OPEN_HAND_OKEY, SEND_GIFT, UP_FROM_SIT, SIT_BACK, ERROR_MESSAGE, SEND_EMOJI,
    };
}
