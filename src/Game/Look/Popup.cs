using Material.Icons;
using Tarvo.Engine.Tweens;

namespace Tarvo.Game.Look;

/// <summary>A window over the screen, on a shade that keeps the pointer from what lies below.</summary>
public abstract class Popup : View
{
    const float SmallScale = 0.92f;

    OpacityGroup group = null!;
    UIRect frame = null!;

    /// <summary>Told when it is on its way out.</summary>
    public event Action? Closed;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The window in the middle of the screen: a header with a title, and what stands in it.
    /// Places count from the window's upper left corner.
    /// </summary>
    protected Part[] Window(Words title, float width, float height, params ReadOnlySpan<Part> parts)
    {
        var close = Kit.Button(Plates.Red, MaterialIconKind.Close, 0.61f).AtRight(36, 19, 72, 72);
        close.Object.Name = "Close";
        close.Clicked += Close;
        var window = Kit.Panel(Plates.Popup, [Kit.Title(title, 44).At(36, 27, width - 200, 53), .. parts, close]).AtCenter(0, 0, width, height);
        frame = window.Rect;
        frame.Scale = new(SmallScale);
        group = Kit.Group(Kit.Panel(Plates.Shade).Fill(), window).Fill();
        group.Alpha = 0;
        return [group];
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsOpen) Object.SetActive(false);
    }

    public void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        Engine.Keyboard.WentBack += Close;
        Object.SetActive(true);
        Object.MoveLast();
        group.BlocksHits = true;
        Go(alpha: 1, scale: 1, 0.18, Ease.OutBack);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Engine.Keyboard.WentBack -= Close;
        group.BlocksHits = false;
        Go(alpha: 0, SmallScale, 0.12, Ease.OutQuad).OnComplete(() => Object.SetActive(false));
        Closed?.Invoke();
    }

    protected override void OnDestroy() => Engine.Keyboard.WentBack -= Close;

    Tween Go(float alpha, float scale, double seconds, EaseFunction ease)
    {
        Tween.KillAll(group);
        Tween.KillAll(frame);
        frame.ScaleTo(scale, seconds).Unscaled().Ease(ease);
        return group.FadeTo(alpha, seconds).Unscaled();
    }
}
