namespace Tarvo.Game.Lobby.Showcase;

/// <summary>The banners that come with the game. The server's name for one is only ever looked up here, never used as a path.</summary>
static class Highlights
{
    /// <summary>The banner for invite codes, which a server may have switched off.</summary>
    public const string Invite = "invite";

    static readonly Plate
        purple = Plates.Raised("#8A62DD", "#4B2C98"), teal = Plates.Raised("#22A9B8", "#11647F"),
        rose = Plates.Raised("#DD5C7A", "#932849"), blue = Plates.Raised("#3F93E4", "#1E53A3");

    /// <summary>None for a banner that this version lacks.</summary>
    public static Func<MainMenuHighlightBase>? Find(string name) => name switch
    {
        Invite => () => new ActionHighlight(new(name, Things.GiftBox, purple), "share_ref"),
        "ranking" => () => new ActionHighlight(new(name, Awards.Cup(1), teal), "special_leaderboard"),
        "store" => () => new ActionHighlight(new(name, Treasures.ChipHeap(4), rose), "store"),
        "okey_app" => () => new DownloadableAppHighlight(new(name, GameArt.Of(TARVO_APP.OKEY), blue), TARVO_APP.OKEY),
        _ => null,
    };
}
