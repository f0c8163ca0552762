/*
 * Gathers the game's pictures under the names of sheets, either from the art classes or from
 * folders of Pictures. Stills holds a factory for each sheet, so pictures are only fetched when
 * somebody asks for that sheet. Icons is derived from Stills by leaving out a few keys, which
 * means that a new sheet counts as icons unless its key is added to that exclusion.
 */
using Tarvo.Engine.Drawing;
using Tarvo.Game.Art;

namespace Tarvo.Harness;

/// <summary>All pictures of the game, for sheets, tests and measurements.</summary>
public static class ArtSheets
{
    /// <summary>
    /// Some factories return a lazy sequence, which does its work again on each pass; keep a list
    /// where the pictures are needed repeatedly.
    /// </summary>
    public static readonly Dictionary<string, Func<IEnumerable<VectorSprite>>> Stills = new()
    {
        ["cards"] = () => [.. Cards.BuiltIn.Faces, Cards.Back],
        ["tiles"] = () => [.. Tiles.BuiltIn.Faces, Tiles.Back],
        ["packs"] = () =>
            PackArt.All.Values.SelectMany(pack => new[] { pack.Preview, pack.Back, pack.Of(19), pack.Of(35), pack.Faces[^1] }),
        ["people"] = () => In("Avatars"),
        ["guide"] = () => [GuideArt.HandUp, GuideArt.HandsTogether, GuideArt.Presenting, GuideArt.PointingHand],
        ["products"] = () => [.. Enum.GetValues<PRODUCT_TYPES>().Select(product => Treasures.Of(product)), .. In("Store")],
        ["games"] = () => In("Games"),
        ["awards"] = () =>
        [
            .. Enumerable.Range(0, ChestArt.Count).Select(ChestArt.Closed),
            .. Enumerable.Range(0, ChestArt.Count).Select(ChestArt.Open), Awards.Star,
            .. Enumerable.Range(1, 4).Select(Awards.Cup), .. Enumerable.Range(1, 4).Select(Awards.Medal),
            .. Enum.GetValues<MAIN_GAME_TYPES>().Select(Awards.Jackpot),
            .. Enum.GetValues<MAIN_GAME_TYPES>().Select(Awards.BrokenJackpot),
        ],
        ["crests"] = () => [.. In("Team", "Badges", "Horoscopes", "Kits", "Flags"), FlagArt.Turkish, FlagArt.English],
        ["emoji"] = () => In("Emoji"),
        ["things"] = () => [.. In("Gifts", "Things"), Pictures.Unknown],
    };

    /// <summary>
    /// OfType drops the nulls of pictures without an animation, so the whole folders can be asked.
    /// Each access builds the list anew.
    /// </summary>
    public static IEnumerable<Flipbook> Moving =>
        [.. Pictures.In("Emoji").Concat(Pictures.In("Gifts")).Select(Pictures.FindAnimation).OfType<Flipbook>(), ChestArt.Opening(3)];

    /// <summary>Those that are also shown very small.</summary>
    public static IEnumerable<VectorSprite> Icons =>
        Stills.Where(sheet => sheet.Key is not ("cards" or "tiles" or "packs" or "guide")).SelectMany(sheet => sheet.Value()).Distinct();

    /// <summary>
    /// Keeps the order of the folders; a picture that is reached under two names comes once.
    /// </summary>
    static IEnumerable<VectorSprite> In(params string[] folders) => folders.SelectMany(Pictures.In).Select(Pictures.Get).Distinct();
}
