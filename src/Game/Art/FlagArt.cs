using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>The flags of the languages, three wide and two high.</summary>
public static class FlagArt
{
    const float Height = 66.7f;

    public static readonly VectorSprite Turkish = Flag(Color.Hex("#E30A17"), pen =>
    {
        pen.Fill(Disc(36, Height / 2, 16.7f), Color.White);
        pen.Fill(Disc(40.2f, Height / 2, 13.3f), Color.Hex("#E30A17"));
        using (pen.At(57.4f, Height / 2, degrees: -90)) pen.Fill(Star(0, 0, 8.3f, inner: 0.382f), Color.White);
    });

    public static readonly VectorSprite English = Flag(Color.Hex("#16348C"), pen =>
    {
        const string saltire = "M0 0L100 66.7M100 0L0 66.7", cross = "M50 0V67M0 33.3H100";
        pen.Line(saltire, Color.White, 13);
        pen.Line(saltire, Color.Hex("#C8102E"), 4.4f);
        pen.Line(cross, Color.White, 22);
        pen.Line(cross, Color.Hex("#C8102E"), 13);
    });

    static VectorSprite Flag(Color ground, Action<Pen> draw) => Sketch.Flat(pen =>
    {
        var cloth = Box(0, 0, 100, Height, 8);
        using var inside = pen.Inside(cloth);
        pen.Fill(cloth, ground);
        draw(pen);
        pen.Fill(cloth, Color.White.WithAlpha(0.14f), Color.White.WithAlpha(0), Color.Black.WithAlpha(0.1f));
    }, Height);
}
