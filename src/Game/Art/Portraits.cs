using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Art;

/// <summary>Faces of players who have no photo. They fill a square and are to be cut round.</summary>
public static class Portraits
{
    static readonly Color hair = Color.Hex("#3B2A20"), skin = Color.Hex("#FFE0C2"), shirt = Color.White.WithAlpha(0.92f);

    static readonly SKPath fringe = SKPath.ParseSvgPathData("M30.5 42.2 C29.5 15 70.5 15 69.5 42.2 C59 30.4 41 30.4 30.5 42.2 Z")!;

    public static readonly VectorSprite
        Blue = Make("#7EB9FE", "#3E75D8"), Orange = Make("#FEB17B", "#E1693C"), Green = Make("#A5E2B6", "#3BA66A"),
        Purple = Make("#C0B0FF", "#6C50D0"), Grey = Make("#A0B1CD", "#5D7292");

    static readonly VectorSprite[] all = [Blue, Orange, Green, Purple];

    public static readonly VectorSprite Default = Grey, Searching = Grey, EmptySeat = Grey;

    public static VectorSprite Avatar(int id) => Of(id);
    public static string AddressOf(string name) => "RESOURCE_Avatars/bot1";

    /// <summary>The same player always has the same colour.</summary>
    public static VectorSprite Of(int playerId) => all[(int)((uint)playerId % all.Length)];

    static VectorSprite Make(string top, string bottom)
    {
        var ground = Gradient.Down(Color.Hex(top), Color.Hex(bottom));
        return new VectorSprite((painter, size) => Draw(painter, size, ground));
    }

    static void Draw(Painter painter, Vector2 size, Gradient ground)
    {
        var save = painter.Save();
        painter.Clip(size.ToArea(), size.X / 2);
        painter.Rect(size.ToArea(), ground);
        painter.Scale(size.X / 100, size.Y / 100);
        painter.Circle(new(50, 44.6f), 18.6f, skin);
        painter.Path(fringe, hair);
        painter.Canvas.Scale(1, 0.96f);
        painter.Circle(new(50, 107.4f), 36, shirt);
        painter.RestoreTo(save);
    }
}
