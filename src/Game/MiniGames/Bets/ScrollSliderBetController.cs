namespace Tarvo.Game.MiniGames.Bets;

/// <summary>The stakes on an upright slider, the lowest at the bottom. A stake of 0 is the free play.</summary>
public sealed class ScrollSliderBetController : BaseBetController
{
    const float PageHeight = 72;

    ScrollSlider scrollSlider = null!;
    bool isSettled;

    protected override Part[] Build()
    {
        scrollSlider = Picker();
        scrollSlider.OnPageChanged += (page, _) =>
        {
            if (isSettled && page != CurrentIndex && page >= 0 && page < BetAmounts.Count) ChangeIndex(page, playAudio: true);
        };
        return
            [Panel(Plates.Flat(Palette.Glass, 28)).Fill(), Panel(Plates.BestRow).AtCenter(0, 0, 0, PageHeight).Wide(), scrollSlider.Fill()];
    }

    protected override void OnDisable() => isSettled = false;

    // The slider goes to its first page when it is shown or filled, which is not the player's choice.
    protected override void OnUpdate()
    {
        if (isSettled || BetAmounts.Count == 0) return;
        scrollSlider.ChangeCurrentPage(CurrentIndex, isQuick: true);
        isSettled = true;
    }

    protected override void OnActivityChange() => scrollSlider.Interactable = IsActive;

    protected override void BetIndexChanged()
    {
        base.BetIndexChanged();
        if (isSettled && scrollSlider.CurrentPageIndex != CurrentIndex) scrollSlider.ChangeCurrentPage(CurrentIndex);
    }

    protected override void CreateBetOptions(IReadOnlyList<long> betAmounts)
    {
        base.CreateBetOptions(betAmounts);
        isSettled = false;
        scrollSlider.SetItems([.. betAmounts.Reverse().Select(BetItem)]);
    }

    static Part BetItem(long amount) =>
        Title(amount > 0 ? ProductStringUtils.ToAbbreviatedValue(amount) : T("FREE"), 36, align: TextAlign.Center)
            .Sized(height: PageHeight);
}
