namespace Tarvo.Game.Widgets;

/// <summary>A speech bubble beside its parent. It leaves after a time, or at the next press.</summary>
public partial class UITooltip : View
{
    const float SmallScale = 0.7f, ChangedScale = 0.9f;

    Routine? hiding;
    int shownInFrame;

    /// <summary>True from a press that has closed the tooltip until after the click that ends this press.</summary>
    bool wasPressedAway;

    /// <summary>Raised after every hide.</summary>
    public event Action? OnHide;

    public Side Side { get; init; }

    /// <summary>Seconds until it hides by itself; 0 is never.</summary>
    public float AutoHideTime { get; set; } = 4;

    public bool HideOnAnyKeyDown { get; set; } = true;

    public bool IsOn { get; private set; }

    public virtual Words Text { set => Caption.Words = value; }

    public string LocalizationText { set => Text = T(value); }

    public void LocalizationTextSetKeyAndParams(string key, params object?[] parameters) => Text = T(key, parameters);

    /// <param name="waitTime">Replaces <see cref="AutoHideTime"/>, also for later shows.</param>
    /// <param name="isForce">Appears anew even if it is on.</param>
    /// <param name="refreshAutoHideTime">If it is on, its time starts again.</param>
    public virtual void Show(float? waitTime = null, bool isForce = false, bool refreshAutoHideTime = false)
    {
        AutoHideTime = waitTime ?? AutoHideTime;
        if (!Object.ActiveInHierarchy || IsOn && !isForce && !refreshAutoHideTime) return;
        if (isForce || !IsOn) Appear();
        (IsOn, shownInFrame) = (true, Engine.Time.Frame);
        StopRoutine(hiding);
        if (AutoHideTime > 0) hiding = this.StartAfter(Wait.Seconds(AutoHideTime), () => Hide());
    }

    public void Hide(bool isForce = false)
    {
        if (!IsOn && !isForce) return;
        IsOn = false;
        StopRoutine(hiding);
        Vanish();
        OnHide?.Invoke();
    }

    /// <summary>For a click on the button that it explains. The press before that click has already closed an open tooltip.</summary>
    public void ToggleState()
    {
        if (IsOn) Hide();
        else if (!wasPressedAway) Show();
    }

    protected override void OnUpdate()
    {
        var pointer = Engine.Pointer;
        wasPressedAway &= pointer.IsHeld;
        if (!IsOn || !HideOnAnyKeyDown || shownInFrame == Engine.Time.Frame || !pointer.WasPressed && !Engine.Keyboard.AnyPressed) return;
        wasPressedAway = pointer.IsHeld;
        Hide();
    }

    protected override void OnDisable() => Hide();

    void Appear()
    {
        Tween.KillAll(balloon.Object);
        // A bubble that is in sight already only bounces. If it were hidden first, it would flicker.
        var isInSight = balloon.Object.ActiveSelf;
        if (!isInSight) balloon.Alpha = 0;
        bubble.Scale = new(isInSight ? ChangedScale : SmallScale);
        balloon.Object.SetActive(true);
        balloon.FadeTo(1, 0.1);
        bubble.ScaleTo(1, 0.2).Ease(Ease.OutBack).For(balloon);
    }

    void Vanish()
    {
        Tween.KillAll(balloon.Object);
        // The bubble also fades when its screen closes, because that stays in sight a little longer.
        balloon.FadeTo(0, 0.12).OnComplete(() => balloon.Object.SetActive(false));
    }
}
