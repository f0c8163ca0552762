/*
 * Draws the lobby tile of one mini-game and decides, for the tile and for other callers of
 * GoMiniGames, whether and how a game may be entered. A click runs GoMiniGames, which first checks
 * the player's level and then asks WayInto for an action. WayInto matches the game with its switch
 * in the online settings and returns null when that is off, so IsOffered and GoMiniGames rest on
 * the same rule. Races and shared plinko are entered by sending a join request, the others by
 * navigating to their entry in Screens.
 */
using Tarvo.Game.Lobby;
using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.MiniGames.Dice.Screens;
using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.Settings;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.MiniGames;

/// <summary>The lobby's tile of a mini-game, and the way into the mini-games for everybody else.</summary>
public sealed class MainMenuMiniGameBtn(MiniGameTypes gameType) : BaseTarvoMonoBehaviour
{
    /// <summary>Where each game is played.</summary>
    public static readonly IReadOnlyDictionary<MiniGameTypes, Menus> Screens = new Dictionary<MiniGameTypes, Menus>
    {
        [MiniGameTypes.HORSE_RACE] = Menus.HorseRace,
        [MiniGameTypes.HORSE_RACE_8] = Menus.HorseRace,
        [MiniGameTypes.PLINKO_ONLINE] = Menus.PlinkoOnline,
        [MiniGameTypes.SLOT_MACHINE] = Menus.SlotMachine,
        [MiniGameTypes.SCRATCH_AND_WIN] = Menus.ScratchAndWin,
        [MiniGameTypes.FOOTBALL_BETS] = Menus.FootballBets,
        [MiniGameTypes.PLINKO] = Menus.Plinko,
        [MiniGameTypes.AVIATOR] = Menus.Aviator,
        [MiniGameTypes.LUCKY_DICE] = Menus.Dice,
        [MiniGameTypes.DICE_ROULETTE] = Menus.Dice,
    };

    /// <summary>
    /// The tile's background by game. Build indexes this directly, so a type without an entry, such
    /// as NONE, throws when its tile is built. A new game needs an entry here as well as in
    /// WayInto.
    /// </summary>
    static readonly Dictionary<MiniGameTypes, Plate> plates = new()
    {
        [MiniGameTypes.SLOT_MACHINE] = Plates.Raised("#A879F0", "#5B2BB0"),
        [MiniGameTypes.LUCKY_DICE] = Plates.Raised("#58B3FA", "#2465C6"),
        [MiniGameTypes.HORSE_RACE] = Plates.Raised("#62CF98", "#1E8C5C"),
        [MiniGameTypes.AVIATOR] = Plates.Raised("#6FD3EC", "#1F86B8"),
        [MiniGameTypes.SCRATCH_AND_WIN] = Plates.Raised("#FFC757", "#E08214"),
        [MiniGameTypes.PLINKO] = Plates.Raised("#F58BC0", "#B8367F"),
        [MiniGameTypes.DICE_ROULETTE] = Plates.Raised("#3FC2B2", "#12756F"),
        [MiniGameTypes.HORSE_RACE_8] = Plates.Raised("#FA8570", "#C43640"),
        [MiniGameTypes.FOOTBALL_BETS] = Plates.Raised("#93D05A", "#3E8C2A"),
        [MiniGameTypes.PLINKO_ONLINE] = Plates.Raised("#8F9CF5", "#4549BD"),
    };

    /// <summary>Whether the server has switched the game on.</summary>
    public bool IsOffered => WayInto(gameType, OnlineSettings) != null;

    /// <summary>Opens a game, or tells the player why it stays shut.</summary>
    public static void GoMiniGames(MiniGameTypes type)
    {
        // Comes first because the check itself tells the player the level needed. Someone below it
        // gets only that message, even if the game is also switched off.
        if (!IsLevelEnough(type)) return;
        // WayInto only prepares the action. Nothing is sent or opened until enter is called below.
        if (WayInto(type, OnlineSettings) is not { } enter)
        {
            // Reached when the game's switch is off, and also for a type that WayInto doesn't
            // list, such as NONE.
            MainMenuGamePlayBtn.ShowGameModeClosedNotification();
            return;
        }
        // Only a real entry is reported, since both refusals return earlier. HORSE_RACE_8, for
        // example, is reported as horse_race_8.
        enter();
        AnalyticFactory.RegisterButtonEvent(ButtonPlaces.main_lobby, $"{type}".ToLowerInvariant());
    }

    /// <summary>A game opens with the tutorial of its name. Below that level the player is told which it takes.</summary>
    public static bool IsLevelEnough(MiniGameTypes type)
    {
        // A game without a tutorial of its name, or whose tutorial has no offer, counts as level 0
        // and so asks for no particular level. If the offer says 12, a player at 11 is told 12 and
        // gets false, and one at 12 gets true.
        var level = TutorialOf(type) is { } guide ? TutorialController.OfferOf(guide)?.Level ?? 0 : 0;
        if (Account.Level >= level) return true;
        LockedFeature.TellLevel(level);
        return false;
    }

    /// <summary>
    /// The lock is laid over the button as a second part, and only for a game that has a tutorial.
    /// The click still goes through GoMiniGames, which checks the level again by itself.
    /// </summary>
    protected override Part[] Build() =>
    [
        Button(plates[gameType], $"{gameType}", Column(
            Panel(GameArt.Of(gameType)).Grow(),
            Title(T($"LOBBY.MINI.{gameType}"), 26, align: TextAlign.Center).Over(SharpShadow)
        ).Gaps(10, new Padding(8, 20, 8, 16)).Fill()).Fill().OnClick(() => GoMiniGames(gameType)),
        TutorialOf(gameType) is { } guide ? new LockFeatureByTutorial(guide).Fill() : null,
    ];

    /// <summary>
    /// The two enums are linked by the spelling of their names, not by their numbers, so renaming a
    /// member on one side silently removes the level limit and the lock. An undefined value has no
    /// name and gives null.
    /// </summary>
    static TUTORIAL_TYPES? TutorialOf(MiniGameTypes type) =>
        Enum.TryParse<TUTORIAL_TYPES>(Enum.GetName(type), out var guide) ? guide : null;

    /// <summary>None for a game that the server has switched off. The races and the shared plinko are rooms.</summary>
    static Action? WayInto(MiniGameTypes type, GameSettingsViewModel settings) => type switch
    {
        MiniGameTypes.HORSE_RACE when settings.IsHorseRaceActive => new JoinHorseRaceRequest(HorseRaceTypes.HORSE_RACE_6).Send,
        MiniGameTypes.HORSE_RACE_8 when settings.IsHorseRaceActive => new JoinHorseRaceRequest(HorseRaceTypes.HORSE_RACE_8).Send,
        MiniGameTypes.PLINKO_ONLINE when settings.IsPlinkoActive => new JoinPlinkoOnlineRequest().Send,
        MiniGameTypes.SLOT_MACHINE when settings.IsSlotMachineActive => Open(type),
        MiniGameTypes.SCRATCH_AND_WIN when settings.IsScratchAndWinActive => Open(type),
        MiniGameTypes.FOOTBALL_BETS when settings.IsFootballBetsActive => Open(type),
        MiniGameTypes.PLINKO when settings.IsPlinkoActive => Open(type),
        MiniGameTypes.AVIATOR when settings.IsAviatorActive => Open(type),
        MiniGameTypes.LUCKY_DICE when settings.IsDiceActive => Open(type, new DiceMenu.Args(DiceGameType.LUCKY)),
        MiniGameTypes.DICE_ROULETTE when settings.IsDiceActive => Open(type, new DiceMenu.Args(DiceGameType.ROULETTE)),
        _ => null,
    };

    /// <summary>
    /// Screens is read when the returned action runs, not when it is made. Asking IsOffered
    /// therefore doesn't touch it, but a game routed through here without an entry throws on
    /// entering.
    /// </summary>
    static Action Open(MiniGameTypes type, object? args = null) => () => MenuManager.NavigateTo(Screens[type], args);
}

public sealed class JoinPlinkoOnlineRequest() : BaseOfGameRequest(ServerZoneCmds.PLINKO_ONLINE_JOIN);
