namespace Tarvo.Game.Social;

/// <summary>The screen with the people whom the player knows.</summary>
public static class SocilazingMenu
{
    public enum TABS { BUDDIES, WHOVIEW, DISCOVERY, RECENT_PLAYED }

    public sealed record Args(TABS SelectedTab);
}
