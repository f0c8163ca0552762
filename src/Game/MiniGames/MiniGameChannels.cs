/*
 * Holds the shared points at which server answers and sent play requests of the mini-games can be
 * listened to. A Channel ties a server command to a function that turns the received object into a
 * typed view model, and an Echo passes on a play request under its command. MiniGameMachine is
 * built around such a set: the echo locks the controls and starts the wait, the response ends or
 * shows the play, and the configuration sets the stakes.
 */
using Tarvo.Game.MiniGames.Aviator;
using Tarvo.Game.MiniGames.Dice;
using Tarvo.Game.MiniGames.FootballBets;
using Tarvo.Game.MiniGames.FortuneWheel;
using Tarvo.Game.MiniGames.Plinko;
using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.SlotMachine;

namespace Tarvo.Game.MiniGames;

/// <summary>Each mini-game answers twice: with what it is played by, and with how a play went.</summary>
public static class MiniGameChannels
{
    public static readonly Channel<SlotMachineConfigViewModel> OnSlotMachineConfig = new(ServerZoneCmds.GET_SLOT_MACHINE_CONFIG, o => new(o));
    public static readonly Channel<SlotMachineResponseViewModel> OnRunSlotMachine = new(ServerZoneCmds.RUN_SLOT_MACHINE, o => new(o));
    /// <summary>
    /// Shares its command with the response channel above, but carries the player's outgoing
    /// request and not the server's answer. Listening to the wrong one would mix up the start of a
    /// play with its outcome.
    /// </summary>
    public static readonly Echo<SlotMachinePlayRequest> OnSlotMachinePlayRequest = new(ServerZoneCmds.RUN_SLOT_MACHINE);

    public static readonly Channel<ScratchAndWinConfigViewModel> OnScratchAndWinConfig = new(ServerZoneCmds.GET_SCRATCH_N_WIN_CONFIG, o => new(o));
    public static readonly Channel<ScratchAndWinResponseViewModel> OnRunScratchAndWin = new(ServerZoneCmds.RUN_SCRATCH_N_WIN, o => new(o));
    public static readonly Echo<ScratchAndWinPlayRequest> OnScratchAndWinPlayRequest = new(ServerZoneCmds.RUN_SCRATCH_N_WIN);

    public static readonly Channel<PlinkoConfigViewModel> OnPlinkoConfig = new(ServerZoneCmds.PLINKO_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<PlinkoResponseViewModel> OnPlinkoResponse = new(ServerZoneCmds.RUN_PLINKO, o => new(o));
    public static readonly Echo<PlinkoPlayRequest> OnPlinkoPlayRequest = new(ServerZoneCmds.RUN_PLINKO);
    /// <summary>
    /// Shared plinko is answered under a command other than the one it is played with, unlike the
    /// games above. It reuses the view model of solo plinko, but the separate channel keeps the two
    /// games' answers apart.
    /// </summary>
    public static readonly Channel<PlinkoResponseViewModel> OnPlinkoOnlineResponse = new(ServerZoneCmds.RUN_PLINKO_ONLINE_RESPONSE, o => new(o));
    public static readonly Echo<PlinkoOnlinePlayRequest> OnPlinkoOnlinePlayRequest = new(ServerZoneCmds.RUN_PLINKO_ONLINE);

    public static readonly Channel<FootballBetsConfigViewModel> OnFootballBetsConfig = new(ServerZoneCmds.GET_FOOTBALL_BETS_CONFIG, o => new(o));
    public static readonly Channel<FootballBetsResponseViewModel> OnRunFootballBet = new(ServerZoneCmds.MAKE_FOOTBALL_BET, o => new(o));
    public static readonly Echo<FootballBetsPlayRequest> OnFootballBetsPlayRequest = new(ServerZoneCmds.MAKE_FOOTBALL_BET);

    public static readonly Channel<DiceConfigViewModel> OnDiceConfig = new(ServerZoneCmds.DICE_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<DiceResponseViewModel> OnDiceResponse = new(ServerZoneCmds.RUN_DICE, o => new(o));
    public static readonly Echo<DicePlayRequest> OnRunDiceRequest = new(ServerZoneCmds.RUN_DICE);

    public static readonly Channel<AviatorConfigViewModel> OnAviatorConfig = new(ServerZoneCmds.AVIATOR_CONFIG_REQUEST, o => new(o));
    public static readonly Channel<AviatorResponseViewModel> OnAviatorResponse = new(ServerZoneCmds.RUN_AVIATOR, o => new(o));
    /// <summary>
    /// A second kind of answer with its own model. MiniGameMachine takes a single ResponseListener,
    /// so this one has to be listened to separately.
    /// </summary>
    public static readonly Channel<AviatorExitViewModel> OnAviatorExit = new(ServerZoneCmds.EXIT_AVIATOR, o => new(o));
    public static readonly Echo<AviatorPlayRequest> OnAviatorPlayRequest = new(ServerZoneCmds.RUN_AVIATOR);

    public static readonly Channel<RunFortuneWheelResponse> OnRunFortuneWheel = new(ServerZoneCmds.RUN_FORTUNE_WHEEL, o => new(o));
    /// <summary>
    /// The two wheel commands have different response types, so a listener to one doesn't hear the
    /// other.
    /// </summary>
    public static readonly Channel<RunFortuneWheelResponseIAP> OnRunSpecialFortuneWheel = new(ServerZoneCmds.RUN_FORTUNE_WHEEL_IAP, o => new(o));
}
