namespace Tarvo.LocalServer.Social;

/// <summary>The badges that players wear on their photos, a new one every few levels, and behind them the medals of teams.</summary>
sealed class Badges : Feature
{
    /// <summary>Gold, silver and bronze.</summary>
    public const int Medals = 3;

    const int OfLevels = 12, Count = OfLevels + Medals, FirstLevel = 7, LevelsEach = 5;

    /// <param name="place">From 1 on.</param>
    public static int Medal(int place) => OfLevels + place;

    /// <summary>-1 for none.</summary>
    public static int Of(Player player) =>
        player.Profile.Level < FirstLevel ? -1 : Math.Min(OfLevels, 1 + (player.Profile.Level - FirstLevel) / LevelsEach);

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("b", Enumerable.Range(1, Count).Select(Write).ToSFSArray());

    /// <summary>For the photo, and for the player's own lines in the chat, which stand without one.</summary>
    static SFSObject Write(int id)
    {
        var picture = $"RESOURCE_Badges/{id}";
        return new SFSObject().PutInt("i", id).PutText("u", picture).PutText("m", picture);
    }
}
