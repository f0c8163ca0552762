namespace Tarvo.Game.Lobby.Screens;

public sealed partial class MainMenu
{
    /// <summary>Has the lobby start a quick play of this game in place of its pop-ups.</summary>
    public sealed record Args(GAME_TYPES RedirectGameType, JoinPath AnalyticJoinPath);
}
