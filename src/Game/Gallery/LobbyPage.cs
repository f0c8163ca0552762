/*
 * Holds the invented players and games of the lobby and connects its parts once they are built.
 * Tabs scroll the row of games, the settings key opens the settings, and both balances open the
 * store, which reports new amounts back to them. The arrays are read by the layout, which shows
 * their entries in the order given here.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>The main lobby as the design page shows it, with invented players.</summary>
[Entry("Lobi", Shelf.Screens, MaterialIconKind.Home, Place = 1)]
public sealed partial class LobbyPage : Page
{
    /// <summary>The first game of each tab.</summary>
    static readonly int[] firstGames = [0, 4, 5, 6];

    record Friend(string Name, string Place, VectorSprite Portrait, bool IsOnline = true);
    record Winner(int Place, string Name, VectorSprite Portrait, Color Ring, float Size)
    {
        /// <summary>
        /// Made from Ring when the winner is created. A copy made using "with" and another Ring
        /// would keep the old pill.
        /// </summary>
        public readonly VectorSprite Pill = Plates.Flat(Ring, 14);
    }

    record MiniGame(string Name, MaterialIconKind Icon, string Top, string Bottom)
    {
        public readonly Plate Ground = Plates.Raised(Top, Bottom);
    }

    static readonly Friend[] friends =
    [
        new("Mert", "Batak masasında", Portraits.Avatar(3)),
        new("Selin", "Lobide", Portraits.Avatar(10)),
        new("Kerem", "Okey 101", Portraits.Avatar(1)),
        new("Ayla", "2 sa önce", Portraits.Default, IsOnline: false),
        new("Emre", "3 sa önce", Portraits.Default, IsOnline: false),
        new("Zeynep", "Dün", Portraits.Default, IsOnline: false),
        new("Onur", "Dün", Portraits.Default, IsOnline: false),
    ];

    /// <summary>
    /// From left to right as they stand, not by place: the first is in the middle of the leading
    /// three, and larger.
    /// </summary>
    static readonly Winner[] winners =
    [
        new(2, "Emre", Portraits.Avatar(1), Palette.Silver, 104),
        new(1, "Zeynep", Portraits.Avatar(3), Palette.Gold, 128),
        new(3, "Onur", Portraits.Avatar(10), Palette.Bronze, 104),
        new(14, "Sen", Portraits.Avatar(2), Color.White, 88),
    ];

    static readonly MiniGame[] miniGames =
    [
        new("Slot", MaterialIconKind.SlotMachine, "#FC7B6A", "#C4353F"),
        new("Zar", MaterialIconKind.DiceMultiple, "#5BB9FF", "#2463C2"),
        new("At Yarışı", MaterialIconKind.Horse, "#65D69C", "#1A8757"),
        new("Uçuş", MaterialIconKind.Airplane, "#C79AFF", "#7140CD"),
        new("Kazı Kazan", MaterialIconKind.Cards, "#FFC95A", "#DE7E12"),
    ];

    protected override void OnStart()
    {
        // Tab 1 gives firstGames[1] = 4, the fifth child of the row. The margin is handed over
        // too, as the soft strip covers that much at the left. Each tab needs an entry in
        // firstGames, or the lookup throws.
        tabs.OnTabChangeEvent += tab => games.Reveal(games.Content!.Object.Children[firstGames[tab]].Rect, margin.Left, isSmooth: true);
        settingsKey.Clicked += settings.Open;
        chips.MoreWanted += store.Open;
        gems.MoreWanted += store.Open;
        // The parameters hide the fields of the same names, hence "this".
        store.Bought += (chips, gems) => (this.chips.Amount, this.gems.Amount) = (chips, gems);
    }
}
