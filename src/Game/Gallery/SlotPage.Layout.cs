/*
 * Builds the slot machine's screen and draws its frame. Build makes the reels and counters first,
 * then returns a tree that places them among the other controls; the assignments inside that tree
 * fill the remaining fields. Until Build has run, the fields hold null or an empty array, so
 * OnStart and every spin depend on it.
 */
using System.Numerics;
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class SlotPage
{
    static readonly Color purple = Color.Hex("#4A1C7A");

    static readonly VectorSprite
        frame = new(DrawFrame, 70),
        hollow = Plates.Hollow(Color.Hex("#2A1048"), 36, new(6, 30, Color.Black.WithAlpha(0.5f))),
        betGround = Plates.Hollow(Palette.Night.WithAlpha(0.6f), 36);

    Balance chips = null!, gems = null!;
    Reel[] reels = [];
    Label factorText = null!, winText = null!;
    Counter factor = null!, win = null!, betCount = null!;
    Button less = null!, more = null!, auto = null!, spin = null!;
    Particles shower = null!;
    Store store = null!;

    protected override Part[] Build()
    {
        var back = IconButton(MaterialIconKind.ArrowLeft).At(32, 28, 84, 84);
        back.Clicked += () => Leave();
        reels = [.. strips.Select(strip => New<Reel>("Reel"))];
        // Signs keeps the order of the strip, so a position found in strips[i] is also the
        // position of that sprite in the reel. Run counts on this when it tells a reel where to
        // stop.
        for (var i = 0; i < reels.Length; i++) reels[i].Signs = [.. strips[i].Select(sign => signs[sign].Sprite)];
        // The counter sits on the label's own object. Both are kept: the counter to set the
        // number, the label to scale the text.
        factor = (factorText = Title("", 40, purple, TextAlign.Center)).Object.Add(new Counter { Before = "×" });
        win = (winText = Title("", 46, purple, TextAlign.Center)).Object.Add(new Counter { Before = "KAZANÇ " });
        var bet = Title("", 44).Fit();
        betCount = bet.Object.Add<Counter>();
        var amount = Row(Panel(Treasures.Chip).Sized(42, 42), bet).Gaps(11);
        amount.Align = new(0.5f);
        // Rounding puts the reels at 22, 353 and 683 within the 1020 wide hollow. The last one
        // ends at 683 + 315 = 998, which leaves the same 22 on the right as on the left.
        return
        [
            Panel(Grounds.Slot).Fill(),
            back,
            Title("Slot", 46).At(134, 41, 400, 56),
            chips = Balance(Treasures.Chip, Defne.Chips).AtRight(323, 46, 251, 60),
            gems = Balance(Treasures.Gem, Defne.Gems).AtRight(134, 46, 171, 60),
            IconButton(MaterialIconKind.Trophy).AtRight(32, 34, 84, 84),
            Group(
                Panel(frame,
                    factorText.At(40, 15, 1020, 50),
                    Panel(hollow, [.. reels.Select((reel, place) => (Part)reel.At(MathF.Round(22 + 330.67f * place), 22, 315, 426))]).At(40, 80, 1020, 470),
                    winText.At(40, 559, 1020, 60)).At(0, 0, 1100, 640),
                Panel(betGround,
                    less = Button(Plates.Blue, MaterialIconKind.MinusThick, 0.47f).At(16, 16, 88, 88),
                    Label("BAHİS", 22, color: Palette.SecondText, align: TextAlign.Center).At(112, 18, 220, 30),
                    amount.At(112, 44, 220, 56),
                    more = Button(Plates.Blue, MaterialIconKind.PlusThick, 0.49f).At(340, 16, 88, 88)).At(0, 690, 444, 120),
                auto = Button(Plates.Orange, MaterialIconKind.Autorenew, "Oto", 32).At(470, 690, 190, 120),
                spin = Button(Plates.Green, "Çevir", 56).At(686, 690, 414, 120),
                shower = New<Particles>("Shower").At(0, 0, 1100, 640)).AtCenter(0, 15, 1100, 810),
            store = New<Store>("Store").Fill(),
        ];
    }

    /// <summary>
    /// Paints from back to front: the gradient goes over the shadow, and the half-transparent rim
    /// over the gradient. All three take the same 56, so that their corners match.
    /// </summary>
    static void DrawFrame(Painter painter, Vector2 size)
    {
        var area = size.ToArea();
        painter.Shadow(area, new(20, 44, Color.Black.WithAlpha(0.45f)), 56);
        painter.Rect(area, Gradient.Down(Color.Hex("#FFC95A"), Color.Hex("#E07F16")), 56);
        painter.Rim(area, 56, 4, Color.White.WithAlpha(0.5f));
    }
}
