namespace Tarvo.Game.Tables.Batak.Popovers;

/// <summary>A decision that is one tile out of several, confirmed with OK.</summary>
public abstract class ChoicePopover : BaseOfGamePopover
{
    UIToggleGroupControl toggleGroup = null!;

    public Button OkBtn { get; private set; } = null!;
    public override Button MainButton => OkBtn;

    /// <summary>Whether the player can't leave the decision to others. A tile that was chosen then counts without OK.</summary>
    protected virtual bool IsCompulsory => true;

    protected abstract BaseRequestByGameStatus RequestFor(int tileIndex);

    protected override void OnShow()
    {
        toggleGroup.SetTogglesOff();
        OkBtn.Interactable = false;
    }

    protected override void SendUnfinished()
    {
        if (IsCompulsory && toggleGroup.SelectedToggle != null) SendChosen();
    }

    /// <param name="area">Where the tiles stand.</param>
    /// <param name="otherAnswer">A button beside OK.</param>
    protected Part[] Choice(Words title, IReadOnlyList<Toggle> tiles, Component area, Part otherAnswer = default)
    {
        toggleGroup = area.Object.Add(new UIToggleGroupControl { ManualToggles = tiles });
        toggleGroup.OnValueChangeEvent += _ => OkBtn.Interactable = true;
        OkBtn = Button(Plates.Green, T("OKAY_BTN")).Sized(height: 76).Grow().OnClick(SendChosen);
        return Question(Title(title, 34), Row(area).Centered(), Row(otherAnswer, OkBtn).Gaps(10));
    }

    void SendChosen() => Send(RequestFor(toggleGroup.SelectedIndex));

    protected static Toggle Tile(string name, Part content)
    {
        var tile = ChoiceTile(name, content);
        tile.Object.Get<SoundInteractable>()!.Sound = SOUNDS.BID_CLICK;
        return tile;
    }

    /// <summary>A tile that isn't offered stays in its place, but can't be pressed.</summary>
    protected static void Offer(Toggle tile, bool isOffered)
    {
        tile.Interactable = isOffered;
        tile.Object.GetOrAdd<OpacityGroup>().Alpha = isOffered ? 1 : 0.4f;
    }
}
