namespace Tarvo.Game.Look;

/// <summary>Shows the control beside it as a key on an edge: it goes down while it is pressed, and is grey when it can't be used.</summary>
public sealed class ButtonLook : Component
{
    const float PressDepth = 4;

    Control? control;
    int firstFrame;
    bool isLocked, wasPressed;

    public required Plate Plate
    {
        get;
        set
        {
            field = value;
            if (control != null) Show();
        }
    }

    /// <summary>The part that stays where it is while the button is pressed.</summary>
    public required Image Foot { get; init; }

    /// <summary>The part that goes down under a press, with all that is on it.</summary>
    public required Image Top { get; init; }

    /// <summary>Most locks only wait for an answer, and are over before they are seen.</summary>
    public double SecondsBeforeGrey { get; set; } = 0.12;

    /// <summary>Grey although it can be pressed.</summary>
    public bool LooksIdle
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override void OnEnable()
    {
        control = Object.Get<Control>();
        if (control != null) control.StateChanged += Follow;
        (firstFrame, isLocked) = (Engine.Time.Frame, control is { IsUsable: false });
        Show();
    }

    protected override void OnDisable()
    {
        if (control != null) control.StateChanged -= Follow;
        wasPressed = false;
        Tween.KillAll(this);
        Tween.KillAll(Top.Rect);
        Top.Rect.Position = default;
    }

    void Follow()
    {
        Tween.KillAll(this);
        var isUsable = control!.IsUsable;
        if (isUsable || Engine.Time.Frame == firstFrame) isLocked = !isUsable;
        else if (!isLocked) new Sequence(this).Interval(SecondsBeforeGrey).Call(Lock);
        Show();
    }

    void Lock()
    {
        isLocked = true;
        Show();
    }

    void Show()
    {
        var plate = LooksIdle || isLocked ? Plates.Idle : Plate;
        (Foot.Sprite, Top.Sprite) = (plate.Foot, plate.Top);
        var isPressed = control is { IsPressed: true };
        if (isPressed == wasPressed) return;
        wasPressed = isPressed;
        Tween.KillAll(Top.Rect);
        if (isPressed) Top.Rect.MoveYTo(-PressDepth, 0.06);
        else Top.Rect.MoveYTo(0, 0.12).Ease(Ease.OutBack);
    }
}
