using Tarvo.Game.Lobby;
using Tarvo.Game.Sounds;

namespace Tarvo.Game.MiniGames;

/// <summary>The way into the mini-games.</summary>
public static class MainMenuMiniGameBtn
{
    /// <summary>Opens a game, or tells the player why it stays shut.</summary>
    public static void GoMiniGames(MiniGameTypes type)
    {
        var settings = GameManager.OnlineGameSettings;
        var level = settings?.Tutorials.FirstOrDefault(lesson => $"{lesson.TutorialType}" == $"{type}")?.Level ?? 0;
        if (GameManager.Account?.Level < level)
        {
            ShowNotification("TUTORIAL.GENERAL.LOCK_NOTIFICATION", level);
            return;
        }
        switch (type)
        {
            // A race has a room that all its players share.
            case MiniGameTypes.HORSE_RACE when settings is { IsHorseRaceActive: true }: new JoinHorseRaceRequest().Send(); break;
            case MiniGameTypes.SLOT_MACHINE when settings is { IsSlotMachineActive: true }: MenuManager.NavigateTo(Menus.SlotMachine); break;
            case MiniGameTypes.SCRATCH_AND_WIN when settings is { IsScratchAndWinActive: true }: MenuManager.NavigateTo(Menus.ScratchAndWin); break;
            case MiniGameTypes.FOOTBALL_BETS when settings is { IsFootballBetsActive: true }: MenuManager.NavigateTo(Menus.FootballBets); break;
            case MiniGameTypes.PLINKO when settings is { IsPlinkoActive: true }: MenuManager.NavigateTo(Menus.Plinko); break;
            case MiniGameTypes.AVIATOR when settings is { IsAviatorActive: true }: MenuManager.NavigateTo(Menus.Aviator); break;
            default: ShowNotification("MINI_GAMES.CLOSED"); break;
        }
    }

    static void ShowNotification(string key, params object?[] parameters) =>
        InGameNotification.AddWithLocalizationUnique(key, SOUNDS.NOTIFICATION_BAR, NotificationIconType.Regular, parameters);
}

/// <summary>Goes to the race of six horses.</summary>
public sealed class JoinHorseRaceRequest() : BaseOfGameRequest(ServerZoneCmds.HORSE_RACE_JOIN_ROOM)
{
    public override SFSObject Params => new SFSObject().PutInt("i", 0);
}
