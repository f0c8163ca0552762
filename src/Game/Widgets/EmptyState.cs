namespace Tarvo.Game.Widgets;

/// <summary>A picture, a line that says what will appear here, and perhaps a button that leads to it, in the middle of its room.</summary>
public sealed class EmptyState : Component
{
    internal EmptyState(Graphic picture, Words text, Part action)
    {
        Text = text;
        Column(picture.Sized(120, 120), Line.Wrapped().AtMost(720), action).Gaps(20, padding: 24).Centered()
            .Named("EmptyState").Object.Add(this);
    }

    public Label Line { get; } = Label("", 28, color: Palette.SecondText, align: TextAlign.Center);

    public Words Text { set => Line.Words = value; }
}
