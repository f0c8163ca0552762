namespace Tarvo.Game.Widgets.Unused;

/// <summary>Takes the size of another rectangle when it is enabled, or when it is told to.</summary>
public sealed class FitRect : Component
{
    public UIRect? Fit { get; set; }
    public bool FitsOnEnable { get; init; } = true;
    public bool FitWidth { get; init; } = true;
    public bool FitHeight { get; init; }
    public Vector2 Multiplier { get; init; } = Vector2.One;
    public Vector2 Offset { get; init; }

    Vector2 Size => Offset + Multiplier * (Fit ?? throw new InvalidOperationException("Fit RectTransform can not be null")).Size;

    public void SetWidth() => Rect.Width = Size.X;

    public void SetHeight() => Rect.Height = Size.Y;

    protected override void OnEnable()
    {
        if (!FitsOnEnable) return;
        Engine.Stage.Settle();
        if (FitWidth) SetWidth();
        if (FitHeight) SetHeight();
    }
}

/// <summary>Keeps a panel that fills the window clear of a notch or of rounded corners.</summary>
public sealed class SafeArea : Component
{
    public bool ConformX { get; init; } = true;
    public bool ConformY { get; init; } = true;

    /// <summary>The lower left or the upper right corner of the safe area, as a share of the window.</summary>
    public static Vector2 GetAnchorValue(bool isAncMin)
    {
        var screen = GameEngine.Current.Screen;
        return (isAncMin ? screen.SafeArea.Min : screen.SafeArea.Max) / screen.Size;
    }

    /// <summary>Moves a place away from a notch that only one side has.</summary>
    public static Vector2 GetUnsymmetricalNotchScreenOffset(Vector2 position)
    {
        var (left, right) = (GetAnchorValue(true).X, 1 - GetAnchorValue(false).X);
        if (left > 0 == right > 0) return position;
        return position with { X = position.X + 0.25f * GameEngine.Current.Screen.SafeArea.Size.X * (left - right) };
    }

    protected override void OnEnable()
    {
        Engine.Screen.Resized += ApplySafeArea;
        ApplySafeArea();
    }

    protected override void OnDisable() => Engine.Screen.Resized -= ApplySafeArea;

    void ApplySafeArea()
    {
        var follows = new Vector2(ConformX ? 1 : 0, ConformY ? 1 : 0);
        (Rect.AnchorMin, Rect.AnchorMax) = (GetAnchorValue(true) * follows, Vector2.Lerp(Vector2.One, GetAnchorValue(false), follows));
    }
}
