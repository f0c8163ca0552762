/*
 * Lays out the page of a wheel and keeps its widgets in step with the spin. Build puts the wheel
 * beside a panel whose contents uiStates picks by SpinState, and the two column methods fill in
 * the widget fields as they go, so Build must have run before ShowButton or ShowPrize. Derived
 * wheels add their own parts through the two virtual slots.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.FortuneWheel;

partial class BaseWheel
{
    protected const float ButtonWidth = 460;

    UIUpdaterByState uiStates = null!;
    Button spinButton = null!, claimButton = null!;
    Label descriptionText = null!, spinText = null!, prizeText = null!, prizeName = null!;
    SpinnerGraphic spinner = null!;
    Image prizeIcon = null!;
    Particles confetti = null!;

    /// <summary>What the spin button says while there is no spin.</summary>
    protected abstract Words WaitText { get; }

    protected virtual Part AboveSpinButton() => default;
    protected virtual Part BelowClaimButton() => default;

    protected override Part[] Build()
    {
        // Start and Running share this one column, so the spin button stays in view during a spin
        // and only ShowButton changes it. The order of the three arguments below follows
        // SpinState.
        var start = SpinSide().Centered().Gaps(28, 36).Fill().Arrives(0);
        uiStates = new(start, start, PrizeSide().Centered().Gaps(22, 36).Fill().Arrives(0));
        return
        [
            Row(
                Wheel.Sized(WheelController.Size, WheelController.Size),
                Panel(Plates.Flat(Palette.Glass, 32), uiStates.Stack().Fill()).Sized(560, 620)
            ).Gaps(90).Centered().Fill(),
            confetti = Splendor.Fountain(Showers.Confetti),
        ];
    }

    ColumnLayout SpinSide() => Column(
        Panel(Treasures.ChipHeap(4)).Sized(200, 200),
        descriptionText = Title("", 42, Palette.Gold, TextAlign.Center).Wrapped(2),
        AboveSpinButton(),
        spinButton = Button(Plates.Green, "Spin", Group(
            spinText = Title("", 46, align: TextAlign.Center).Over(SharpShadow).Fill(16, 0, 16),
            spinner = Spinner(Palette.Text).AtCenter(0, 0, 52, 52)).Fill()
        ).Sized(ButtonWidth, 120).OnClick(OnSpinButtonClicked));

    ColumnLayout PrizeSide() => Column(
        Title(T("WHEEL.YOU_WON"), 40, align: TextAlign.Center),
        prizeIcon = Panel(Treasures.Chip).Sized(150, 150),
        Column(prizeText = Title("", 56, Palette.Gold, TextAlign.Center), prizeName = Label("", 28, align: TextAlign.Center)),
        claimButton = Button(Plates.Green, T("COLLECT"), 36).Sized(ButtonWidth).OnClick(OnClaimBtnClicked).Reported(ButtonPlaces.wheel),
        BelowClaimButton());

    void ShowButton(SpinButtonState state)
    {
        // OnSpinButtonClicked tests this value, so what the button shows and what a click does
        // change together.
        ButtonState = state;
        // Only the look turns idle here. The button still takes clicks, which lets a derived wheel
        // explain why there is no spin.
        spinButton.Object.Get<ButtonLook>()!.LooksIdle = state != SpinButtonState.Spin;
        var isWaiting = state is SpinButtonState.Loading or SpinButtonState.WaitResponse;
        // The spinner and the text fill the same place, so exactly one of them is active.
        spinner.Object.SetActive(isWaiting);
        spinText.Object.SetActive(!isWaiting);
        spinText.Words = state switch
        {
            SpinButtonState.WaitTime => WaitText,
            SpinButtonState.SpinInProgress => T("SLOT_MACHINE.RESULT_GOOD_LUCK"),
            _ => T("WHEEL.SPIN"),
        };
    }

    void ShowPrize(ProductItem prize)
    {
        prizeIcon.Sprite = Treasures.Of(prize.ProductType, prize.Value);
        (prizeText.Words, prizeText.Tint) = (prize.ValueText(true), prize.Color);
        prizeName.Words = prize.NameText;
        // The object stays in the column between prizes, so it must be switched both ways for each
        // prize.
        prizeName.Object.SetActive(prize.NeedsName);
    }
}
