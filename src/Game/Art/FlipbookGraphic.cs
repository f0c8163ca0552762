namespace Tarvo.Game.Art;

/// <summary>Plays a <see cref="Art.Flipbook"/> in its rectangle.</summary>
public sealed class FlipbookGraphic : Graphic
{
    VectorSprite? frame;
    double position;

    /// <summary>Told each time the last frame has been shown.</summary>
    public event Action? Finished;

    /// <summary>Setting it starts it from the beginning. None shows nothing.</summary>
    public Flipbook? Flipbook
    {
        get;
        set
        {
            (field, position) = (value, 0);
            Change(ref frame, value?.At(0));
        }
    }

    protected override void OnUpdate()
    {
        if (Flipbook is not { } book || position >= book.Seconds) return;
        position += Engine.Time.Delta;
        Change(ref frame, book.At(position));
        if (position < book.Seconds) return;
        if (book.Loops) position %= book.Seconds;
        Finished?.Invoke();
    }

    protected override void Draw(Painter painter)
    {
        if (frame != null) painter.Sprite(frame, Rect.Size.ToArea(), Tint);
    }
}
