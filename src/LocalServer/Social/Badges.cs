namespace Tarvo.LocalServer.Social;

/// <summary>The badges that players wear on their photos: a new one every few levels.</summary>
sealed class Badges : Feature
{
    const int Count = 12, FirstLevel = 20, LevelsEach = 5;

    /// <summary>-1 for none.</summary>
    public static int Of(Player player) =>
        player.Profile.Level < FirstLevel ? -1 : Math.Min(Count, 1 + (player.Profile.Level - FirstLevel) / LevelsEach);

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("b", Enumerable.Range(1, Count).Select(Write).ToSFSArray());

    /// <summary>For the photo, and for the player's own lines in the chat, which stand without one.</summary>
    static SFSObject Write(int id)
    {
        var picture = $"RESOURCE_Badges/{id}";
        return new SFSObject().PutInt("i", id).PutText("u", picture).PutText("m", picture);
    }
}
