namespace Tarvo.Game.Look;

/// <summary>Shows a number in the label beside it, and counts to it when it changes.</summary>
public sealed class Counter : Component
{
    const double Seconds = 0.6;

    long shown, target;

    /// <summary>The number that it shows or is on its way to.</summary>
    public long Value
    {
        get => target;
        set
        {
            if (target == value) return;
            target = value;
            Tween.KillAll(this);
            if (Object.ActiveInHierarchy) Tween.To(() => (double)shown, Show, value, Seconds).For(this);
            else Show(value);
        }
    }

    /// <summary>Whether a plus stands before what is gained.</summary>
    public bool HasPlus { get; init; }

    /// <summary>Writes a number otherwise than in digits, perhaps with words of the player's language.</summary>
    public Func<long, string>? Format { get; set; }

    /// <summary>Shows a number at once.</summary>
    public void Set(long number)
    {
        Tween.KillAll(this);
        Show(target = number);
    }

    /// <summary>A score or a change: its minus is as wide as a plus.</summary>
    public static Words Text(long number) => Words.From(() => $"{StringUtils.ToDotNumber(number)}".Replace('-', '−'));

    void Show(double number)
    {
        var whole = shown = (long)Math.Round(number);
        if (Object.Get<Label>() is not { } label) return;
        var plus = HasPlus && whole > 0 ? "+" : "";
        label.Words = Words.From(() => plus + (Format?.Invoke(whole) ?? $"{Text(whole)}"));
    }
}
