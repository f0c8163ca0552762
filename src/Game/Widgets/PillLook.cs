namespace Tarvo.Game.Widgets;

/// <summary>The colours of one tab or choice: dark letters on the golden light while it is chosen, pale ones while it is locked.</summary>
public sealed class PillLook(Toggle toggle, Image ground, params Graphic[] ink) : Component
{
    const float LockedAlpha = 0.45f;

    bool isChosen, isLocked;
    int? shownInFrame;

    public void Show(bool chosen, double seconds)
    {
        (isChosen, isLocked) = (chosen, !toggle.Interactable);
        Tint(ground, Color.White.WithAlpha(chosen ? 0 : 1), seconds / 2);
        var color = chosen ? Palette.DarkText : Palette.SecondText.WithAlpha(isLocked ? LockedAlpha : 1);
        foreach (var graphic in ink) Tint(graphic, color, seconds);
    }

    protected override void OnEnable()
    {
        shownInFrame = Engine.Time.Frame;
        toggle.StateChanged += ShowLock;
        Show(isChosen, 0);
    }

    protected override void OnDisable()
    {
        shownInFrame = null;
        toggle.StateChanged -= ShowLock;
    }

    void ShowLock()
    {
        if (isLocked == toggle.Interactable) Show(isChosen, 0);
    }

    void Tint(Graphic graphic, Color color, double seconds)
    {
        Tween.KillAll(graphic);
        // What is chosen as the bar appears is there at once.
        if (shownInFrame < Engine.Time.Frame) graphic.TintTo(color, seconds).Unscaled();
        else graphic.Tint = color;
    }
}
