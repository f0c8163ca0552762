using SkiaSharp;

namespace Tarvo.Game.Widgets;

/// <summary>The letters of one tab or choice: dark as far as the golden light lies below them, else pale, and paler while it is locked.</summary>
sealed class PillLook(Toggle toggle, SlidingMarker light, params Graphic[] ink) : Component
{
    const float LockedAlpha = 0.45f;
    const double LockSeconds = 0.16;

    float alpha;

    protected override void OnEnable()
    {
        light.Changed += Show;
        toggle.StateChanged += ShowLock;
        alpha = toggle.Interactable ? 1 : LockedAlpha;
        Show();
    }

    protected override void OnDisable()
    {
        light.Changed -= Show;
        toggle.StateChanged -= ShowLock;
        Tween.KillAll(this);
    }

    /// <summary>Gradually: most locks only wait for an answer, and are over before they are seen.</summary>
    void ShowLock()
    {
        Tween.KillAll(this);
        var goal = toggle.Interactable ? 1 : LockedAlpha;
        if (alpha != goal) Tween.To(() => alpha, Pale, goal, LockSeconds).For(this);
    }

    void Pale(float value)
    {
        alpha = value;
        Show();
    }

    void Show()
    {
        // A bar that was closed may still be seen as it fades out.
        if (!Object.ActiveInHierarchy) return;
        var color = Color.Lerp(Palette.SecondText.WithAlpha(alpha), Palette.DarkText, light.ShareOf(Rect));
        foreach (var graphic in ink) graphic.Tint = color;
    }
}

/// <summary>The ground of a tab or choice. It gives way to the light, which lies below it and slides past on its way to another.</summary>
sealed class PillGround(VectorSprite sprite, SlidingMarker light, float lightCorner) : Graphic
{
    protected override void Draw(Painter painter)
    {
        var save = painter.Save();
        if (light.Object is { ActiveSelf: true } or { Lingers: true })
        {
            var (own, other) = (Rect, light.Rect);
            var corner = other.LocalPosition + other.Min - own.LocalPosition - own.Min;
            var area = SKRect.Create(corner.X, own.Height - corner.Y - other.Height, other.Width, other.Height);
            painter.Clip(area, lightCorner, outside: true);
        }
        painter.Sprite(sprite, Rect.Size.ToArea(), Tint);
        painter.RestoreTo(save);
    }
}
