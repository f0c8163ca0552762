namespace Tarvo.Game.Tables.Pisti;

/// <summary>A switch: whether the next card goes down open or face down. It explains itself the first few times.</summary>
public sealed class CanMakeBluffMenu : BaseOfPopover
{
    const int CountMax = 10;

    Toggle isBluff = null!;
    UITooltip tooltip = null!;

    public event Action<bool>? OnViewUpdated;

    /// <summary>Each reading while it is shown counts as a use.</summary>
    public bool IsMakeBluff
    {
        get
        {
            if (IsOnScreen && Uses < CountMax) PlayerPrefsUtils.SetValue(PlayerPrefKeys.PistiTooltipCount, Uses + 1);
            return IsOnScreen && isBluff.IsOn;
        }
    }

    static int Uses => PlayerPrefsUtils.GetValue(PlayerPrefKeys.PistiTooltipCount, 0);

    protected override void OnShow()
    {
        isBluff.SetQuietly(false);
        UpdateView(false);
    }

    protected override Part[] Build()
    {
        isBluff = Switch().Named("Bluff");
        isBluff.Changed += UpdateView;
        var panel = BaseOfGamePopover.TablePanel(Row(Title(T("PISTI.MAKE_BLUFF"), 30), isBluff).Gaps(20));
        return [panel.With(tooltip = Tooltip("", Side.Below))];
    }

    void UpdateView(bool isOn)
    {
        OnViewUpdated?.Invoke(isOn);
        if (Uses >= CountMax) return;
        tooltip.Text = T(isOn ? "PISTI.CLEAN_TOOLTIP" : "PISTI.BLUFF_TOOLTIP");
        tooltip.Show(isForce: true);
    }
}

/// <summary>The answer to a card that was played face down. It explains itself once.</summary>
public sealed class ResponseBluffMenu : BaseOfPopover
{
    UITooltip tooltip = null!;

    protected override void OnShow()
    {
        if (PlayerPrefsUtils.GetValue(PlayerPrefKeys.PistiResponseKey, 0) != 0) return;
        tooltip.Show();
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.PistiResponseKey, 1);
    }

    protected override Part[] Build() =>
    [
        BaseOfGamePopover.TablePanel(Title(T("PISTI.RESPONSE_TITLE"), 30),
                Row(Answer(Plates.Orange, T("PISTI.CALL_BLUFF"), true), Answer(Plates.Blue, T("PISTI.BELIEVE"), false)).Gaps(14))
            .With(tooltip = Tooltip(T("PISTI.RESPONSE_TOOLTIP"), Side.Below)),
    ];

    static Button Answer(Plate plate, Words text, bool isBluff) =>
        Button(plate, text, 28).Sized(190, 72).OnClick(() => PistiInputControl.ResponseBluff(isBluff));
}
