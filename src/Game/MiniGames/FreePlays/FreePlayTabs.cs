namespace Tarvo.Game.MiniGames.FreePlays;

/// <summary>The two tabs of a game with free plays, above their pages.</summary>
public sealed class FreePlayTabs
{
    public FreePlayTabs(MiniGameTypes game, UITabItem chipTab, UITabItem freeTab, FreePlayPanel freePlays)
    {
        Bar = Tabs(Tab(T("MINI_GAMES.CHIP_TAB"), chipTab), Tab(T("MINI_GAMES.FREE_TAB"), Icons.PlayCircle, freeTab));
        Updater = new(game, Bar, freePlays);
        Game = Group(Bar.Pages().Fill(0, 70, 0, 16), Row(Bar).Centered().At(0, 0, 0, 66).Wide(), Updater.Fill());
    }

    public UITabManager Bar { get; }
    public RewardedCycleMenuUpdater Updater { get; }

    /// <summary>All of it, for the <see cref="MiniGameFrame"/>.</summary>
    public OpacityGroup Game { get; }

    public IEnumerable<Toggle> Toggles => Bar.Tabs.Select(tab => tab.TabToggle);
}
