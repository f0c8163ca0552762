/*
 * Lays out the lobby from fixed positions: the player's head line, short cuts at the left, and in
 * the middle the tabs, the row of games, friends, small games and winners. Build keeps the parts
 * that react in fields, which OnStart connects afterwards. The lists come from the arrays in the
 * other part of the class, and small methods turn each entry into a tile or row. Only the play
 * keys lead to other pages, through Leave. The cards and tiles on the games' grounds are drawn by
 * DrawFan and DrawTiles, which share Put.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class LobbyPage
{
    /// <summary>Around the row of games, for their shadows.</summary>
    static readonly Padding margin = new(40, 22, 26, 50);

    static readonly Color faint = Color.White.WithAlpha(0.85f);

    /// <summary>
    /// Made once for the class and shared by all the tiles that show them, as with the two fans on
    /// the Batak games.
    /// </summary>
    static readonly VectorSprite
        batakGround = Plates.Slanted(150, "#1FA97A", "#0B5B50"),
        okeyGround = Plates.Slanted(150, "#E08A3A", "#9C4022"),
        slotGround = Plates.Slanted(150, "#8A4FD8", "#3A1470"),
        cupGround = Plates.Slanted(160, "#F5A61E", "#D3463A"),
        favourite = Plates.Flat(Palette.Alert, 12),
        level = Plates.Flat(Palette.Gold, 10),
        fan = new(DrawFan, 30),
        tiles = new(DrawTiles, 30);

    /// <summary>
    /// Set while Build runs; OnStart relies on all of them.
    /// </summary>
    UITabManager tabs = null!;
    ScrollView games = null!;
    Balance chips = null!, gems = null!;
    Button settingsKey = null!;
    Settings settings = null!;
    Store store = null!;

    /// <summary>
    /// Settings and store come last and fill the page, so that they lie over everything else when
    /// opened. The view of the games is shifted by the margin and enlarged by it, which leaves the
    /// first tile at 0, 88 of its group and gives the shadows room inside the clip.
    /// </summary>
    protected override Part[] Build() =>
    [
        Panel(Grounds.Lobby).Fill(),
        Portrait(Portraits.Avatar(2), Palette.Gold).At(32, 24, 104, 104),
        Title("Defne", 32).At(156, 36, 300, 40),
        Panel(level, Title("14", 24, Palette.DarkText, TextAlign.Center).Fill()).At(156, 83, 52, 33),
        Panel(Plates.Track, Panel(Plates.Progress).At(0, 0, 130, 18)).At(218, 90, 210, 18),

        chips = Balance(Treasures.Chip, Defne.Chips).AtRight(425, 46, 251, 60),
        gems = Balance(Treasures.Gem, Defne.Gems).AtRight(236, 46, 171, 60),
        IconButton(MaterialIconKind.BellOutline, 3).AtRight(134, 34, 84, 84),
        settingsKey = IconButton(MaterialIconKind.CogOutline).AtRight(32, 34, 84, 84),

        Group(
            ShortCut(0, "Arkadaşlar", MaterialIconKind.AccountGroup, 2),
            ShortCut(1, "Takım", MaterialIconKind.ShieldAccount),
            ShortCut(2, "Sıralama", MaterialIconKind.TrophyVariant),
            ShortCut(3, "Görevler", MaterialIconKind.ClipboardCheckOutline, 5),
            ShortCut(4, "Sohbet", MaterialIconKind.ForumOutline)
        ).AtLeft(107, -45, 150, 674),

        Group(
            tabs = Tabs("Popüler", "Batak", "Okey", "Mini Oyunlar").At(0, 0, 900, 66),
            Label("12.486 oyuncu çevrimiçi", 24, color: Palette.SecondText, align: TextAlign.Right).At(946, 13, 400, 30),
            games = Games().At(-margin.Left, 88 - margin.Top, 1350 + margin.Width, 500 + margin.Height),
            Friends().At(1376, 0, 300, 588),
            MiniGames().At(0, 620, 980, 272),
            Winners().At(1000, 620, 676, 272)
        ).AtCenter(92, 62, 1676, 892),
        settings = New<Settings>("Settings").Fill(),
        store = New<Store>("Store").Fill(),
    ];

    /// <summary>More games than there is room for, in a row that is dragged sideways.</summary>
    ScrollView Games()
    {
        var height = 500 + margin.Height;
        // The order counts: firstGames holds indexes into these children, and the tournament and
        // the space take one each. "Eşli Batak" is therefore child 4, "Okey" 5 and "Slot" 6.
        // Whoever adds or moves a part here has to adapt that array.
        var row = Row(
            GameTile("table-batak", "İhaleli Batak", "1.284 oyuncu", batakGround, Panel(fan).At(140, 20, 300, 240),
                Panel(favourite, Title("FAVORİN", 22, align: TextAlign.Center).Fill()).At(24, 22, 129, 34)).Sized(480, 500),
            GameTile("table-okey101", "Okey 101", "2.031 oyuncu", okeyGround, Panel(tiles).At(140, 20, 340, 220)).Sized(480, 500),
            Tournament().Sized(350, 500),
            Space(12),
            GameTile("table-batak", "Eşli Batak", "846 oyuncu", batakGround, Panel(fan).At(140, 20, 300, 240)).Sized(480, 500),
            GameTile("table-okey101", "Okey", "1.507 oyuncu", okeyGround, Panel(tiles).At(140, 20, 340, 220)).Sized(480, 500),
            GameTile("slot", "Slot", "718 oyuncu", slotGround, Panel(Treasures.Chip).At(250, 40, 180, 180)).Sized(480, 500)
        ).Gaps(20, padding: margin).Fit().At(0, 0);
        // The two soft strips are as wide as the margins and let tiles fade into the lobby's
        // ground at both ends. They take no hits, so that a drag can begin on them.
        var scroll = New<ScrollView>("Games", row,
            new SoftSide(Grounds.Lobby, Rect, Gradient.Across(Color.White, Color.Clear)) { TakesHits = false }.At(0, 0, margin.Left, height),
            new SoftSide(Grounds.Lobby, Rect, Gradient.Across(Color.Clear, Color.White)) { TakesHits = false }.AtRight(0, 0, margin.Right, height));
        scroll.Object.Add<Clip>();
        scroll.Object.Add<HitArea>();
        (scroll.Content, scroll.IsHorizontal, scroll.IsVertical) = (row.Rect, true, false);
        return scroll;
    }

    /// <summary>
    /// Each place is 138 further down and 122 high, so the fifth ends at 4 * 138 + 122 = 674, just
    /// the height of the group in Build.
    /// </summary>
    static Part ShortCut(int place, string name, MaterialIconKind icon, int news = 0)
    {
        var button = IconButton(icon, news).At(29, 0, 92, 92);
        button.Object.Name = name;
        return Group(button, Label(name, 22, align: TextAlign.Center).At(0, 95, 150, 27)).At(0, 138 * place, 150, 122);
    }

    /// <summary>
    /// The pictures come first, so that name, players and keys lie over them. The page's name goes
    /// on to PlayKey and has to be one that Page.Open knows, or the click leads nowhere.
    /// </summary>
    Image GameTile(string page, string name, string players, VectorSprite ground, params ReadOnlySpan<Part> pictures) => Panel(ground,
    [
        .. pictures,
        Title(name, 54).Over(SoftShadow).At(28, 292, 430, 66),
        Label(players, 24, color: faint).At(28, 356, 430, 30),
        PlayKey(page).At(24, 404, 344, 74),
        Button(Plates.Blue, MaterialIconKind.TuneVariant).At(382, 404, 74, 74),
    ]);

    /// <summary>
    /// Leave only raises the page's Left event; the gallery listens and opens the game. A lobby
    /// opened alone has no listener and stays.
    /// </summary>
    Button PlayKey(string page)
    {
        var play = Button(Plates.Green, MaterialIconKind.Play, "Hemen Oyna");
        play.Clicked += () => Leave(page);
        return play;
    }

    static Image Tournament() => Panel(cupGround,
        Icon(MaterialIconKind.Trophy, Color.White.WithAlpha(0.95f)).At(95, 34, 160, 160),
        Title("Eleme Turnuvası", 38).At(24, 266, 310, 46),
        Pair(MaterialIconKind.TimerOutline, Label("02:14:36", 24)).At(24, 319, 300, 30),
        Pair(Treasures.Chip, Label("50.000", 26)).At(23, 360, 300, 34),
        Button(Plates.Green, "Katıl").At(24, 404, 302, 74));

    /// <summary>
    /// The list is 372 high and shows exactly four rows of 93; the others are reached by scrolling.
    /// </summary>
    static Image Friends() => Panel(Plates.Panel,
    [
        Title("Arkadaşlar", 28).At(22, 22, 256, 34),
        Scroll(Column([.. friends.Select(friend => (Part)FriendRow(friend).Sized(256, 93))])).At(22, 68, 256, 372),
        Button(Plates.Blue, MaterialIconKind.AccountPlus, "Davet et", 26).At(22, 456, 256, 64),
    ]);

    /// <summary>
    /// The dot for online or offline follows the portrait, so that it lies on its lower right edge.
    /// The texts begin at 84, which leaves 14 beside the portrait.
    /// </summary>
    static OpacityGroup FriendRow(Friend friend) => Group(
        Panel(Plates.Line).At(0, 0, 256, 1),
        Portrait(friend.Portrait, Color.White).At(0, 12, 70, 70),
        Panel(friend.IsOnline ? Plates.Online : Plates.Offline).At(50, 60, 20, 20),
        Label(friend.Name, 26).At(84, 17.5f, 172, 32),
        Label(friend.Place, 20, FontWeight.Regular, Palette.SecondText).At(84, 48.5f, 172, 26));

    /// <summary>
    /// A step of 190.4 spreads five tiles evenly: the last begins at 785.6 and ends at 955.6, which
    /// leaves about 24 at the right of 980, as at the left. A sixth would not fit.
    /// </summary>
    static Image MiniGames() => Panel(Plates.Panel, [.. miniGames.Select((game, place) => MiniGameTile(game).At(24 + 190.4f * place, 32, 170, 216))]);

    /// <summary>
    /// The name is 10 wider than the tile on each side, and so nearly touches its neighbour's.
    /// </summary>
    static OpacityGroup MiniGameTile(MiniGame game) => Group(
        Button(game.Ground, game.Name, Icon(game.Icon).AtCenter(0, 0, 100, 100)).At(0, 0, 170, 166),
        Title(game.Name, 25, align: TextAlign.Center).At(-10, 177, 190, 30));

    /// <summary>
    /// Portraits of different sizes share a middle line at 140, as each is raised by half its size.
    /// From 87 on, each moves the next by its size and 26 more: 87, 217, 371, 501. The last ends at
    /// 589 and leaves 87 of 676, so the row is centred for these four sizes only.
    /// </summary>
    static Image Winners()
    {
        float left = 87;
        var parts = new List<Part>
        {
            Title("Günün Sıralaması", 28).At(26, 22, 400, 34),
            Label("Tümü ›", 22, color: Palette.SecondText, align: TextAlign.Right).At(450, 25, 200, 27),
        };
        foreach (var winner in winners)
        {
            parts.Add(WinnerPlace(winner).At(left, 140 - winner.Size / 2, winner.Size, winner.Size + 40));
            left += winner.Size + 26;
        }
        return Panel(Plates.Panel, [.. parts]);
    }

    static OpacityGroup WinnerPlace(Winner winner)
    {
        // Two digits need a wider pill. It is centred below and overlaps the portrait by 17 of its
        // 29.
        float width = winner.Place < 10 ? 42 : 56;
        return Group(
            Portrait(winner.Portrait, winner.Ring).At(0, 0, winner.Size, winner.Size),
            Panel(winner.Pill, Title(winner.Place.ToString(), 24, Palette.DarkText, TextAlign.Center).Fill())
                .At((winner.Size - width) / 2, winner.Size - 17, width, 29),
            Label(winner.Name, 22, align: TextAlign.Center).At(-20, winner.Size + 15, winner.Size + 40, 27));
    }

    /// <summary>
    /// The positions suit the 300 by 240 panel that Games gives the fan. Later cards cover earlier
    /// ones, and each leans 8 degrees more than the one before. Restoring the save also ends the
    /// fade, which would otherwise reach whatever is drawn next.
    /// </summary>
    static void DrawFan(Painter painter, Vector2 size)
    {
        var save = painter.Fade(0.95f);
        Put(painter, Cards.Of(26), 83.5f, 110.5f, 140, 198, 0);
        Put(painter, Cards.Of(25), 143.5f, 108, 140, 198, 8);
        Put(painter, Cards.Of(11), 199, 125, 140, 198, 16);
        painter.RestoreTo(save);
    }

    static void DrawTiles(Painter painter, Vector2 size)
    {
        var save = painter.Fade(0.95f);
        // Each tile stands 103 further right and 14.8 lower, along a line that falls by about 8
        // degrees, the same as its own turn. The third has its middle at 270, 121.1.
        for (var i = 0; i < 3; i++) Put(painter, Tiles.Of(6 + i), 64 + 103 * i, 91.5f + 14.8f * i, 100, 138, 8);
        painter.RestoreTo(save);
    }

    /// <summary>
    /// Here x and y are the middle of the face. The painter moves there first and turns then, so
    /// the face turns about its own middle; the other way round, the turn would also swing its
    /// place.
    /// </summary>
    static void Put(Painter painter, VectorSprite face, float x, float y, float width, float height, float degrees)
    {
        var save = painter.Save();
        painter.Move(x, y);
        painter.Turn(degrees);
        painter.Sprite(face, SKRect.Create(-width / 2, -height / 2, width, height));
        painter.RestoreTo(save);
    }
}
