/*
 * Builds the card table's screen and keeps the parts that the game needs: table and hand, under
 * which cards are created, and the rings of Kerem and the user, which time their turns. The
 * assignments stand inside the arguments to Table, so the fields are null until Build has run.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;
using Tarvo.Rules.Cards;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Game.Gallery;

partial class TableBatakPage
{
    static readonly VectorSprite
        shade = Plates.Flat(Gradient.Down(Color.Clear, Color.Black.WithAlpha(0.45f)), 0),
        trump = new((painter, size) =>
        {
            painter.Rect(size.ToArea(), Color.White, 16);
            painter.Suit(Suits.SPADES, size / 2, 40, Palette.BlackSuit);
        }),
        speaker = new((painter, size) =>
        {
            // The blue disc is 3 smaller in radius and painted second, which leaves a white ring 3
            // wide.
            painter.Circle(size / 2, size.X / 2, Color.White);
            painter.Circle(size / 2, size.X / 2 - 3, Palette.BlueText);
        });

    OpacityGroup table = null!, hand = null!;
    AvatarRing kerem = null!, me = null!;

    protected override Part[] Build() => Table(Grounds.Cards, "İhaleli Batak", "El 4 / 11",
        Panel(shade).AtFoot(0, 140, 0, 280).Wide(),
        table = Group(
            Panel(Plates.TableEdge).At(252, 130, 1416, 640),
            Panel(Plates.Glass, Label("Koz", 24).At(18, 22, 60, 30), Panel(trump).At(68, 10, 56, 56)).At(1270, 440, 142, 76),
            Seat("Mert", "3 / 5", "5", Portrait(Portraits.Avatar(3), Ring), 865, 118),
            Seat("Selin", "1 / 0", "Pas", Portrait(Portraits.Avatar(10), Ring), 1595, 300, isSpeaking: true),
            Seat("Kerem", "2 / 0", "Pas", kerem = Portrait(Portraits.Avatar(1), Ring), 135, 300)
        ).AtCenter(0, 0, 1920, 1080),

        hand = Group().AtFoot(20, 173, 0, 0),
        me = Portrait(Portraits.Avatar(2), Palette.Gold).AtBottom(28, 28, 130, 130),
        Panel(Plates.DeepGlass,
            Label("Defne", 26).At(18, 6.5f, 84, 32),
            Label("2 / 0", 24, color: Palette.Gold).At(18, 38, 84, 30)).AtBottom(174, 55, 107, 76),
        IconButton(MaterialIconKind.EmoticonHappyOutline).AtCorner(140, 28, 96, 96),
        IconButton(MaterialIconKind.MessageTextOutline).AtCorner(28, 28, 96, 96));

    /// <summary>
    /// Adds a bid, and a microphone for whoever speaks, to the inherited Seat. For the others null
    /// takes the microphone's place.
    /// </summary>
    static OpacityGroup Seat(string name, string tricks, string bid, AvatarRing photo, float x, float y, bool isSpeaking = false)
    {
        // One character gets 48 and anything longer 80, so "Pas" and a bid of 10 have equally wide
        // bubbles.
        float width = bid.Length > 1 ? 80 : 48;
        return Seat(name, tricks, photo, x, y,
            isSpeaking ? Panel(speaker, Icon(MaterialIconKind.Microphone).Fill(11, 11, 11, 11)).At(9, 88, 48, 48) : null,
            Panel(Plates.Bubble, Title(bid, 30, Palette.BlueText, TextAlign.Center).Fill()).AtRight(-7, -6, width, 44));
    }
}
