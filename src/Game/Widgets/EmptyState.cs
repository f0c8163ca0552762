namespace Tarvo.Game.Widgets;

/// <summary>A picture, a line that says what will appear here, and perhaps a button that leads to it, in the middle of its room.</summary>
public sealed class EmptyState : Component
{
    const float HaloSize = 280;

    static readonly VectorSprite halo = new((painter, size) =>
    {
        var radius = Math.Min(size.X, size.Y) / 2;
        painter.Circle(size / 2, radius, Palette.SoftBlue.WithAlpha(0.07f));
        painter.Circle(size / 2, 0.8f * radius, Palette.SoftBlue.WithAlpha(0.1f));
    });

    internal EmptyState(VectorSprite picture, Words text, Part action)
    {
        Text = text;
        // In a low room the picture gives way.
        var emblem = Row(Space(HaloSize), Panel(picture).Share(0.62f).Free()).On(halo);
        Column(emblem, Line.Wrapped().AtMost(760), action).Gaps(24, padding: 24).Centered().Named("EmptyState").Object.Add(this);
    }

    public Label Line { get; } = Label("", 28, align: TextAlign.Center);

    public Words Text { set => Line.Words = value; }
}
