namespace Tarvo.Game.MiniGames.Bets;

/// <summary>The stakes on an upright slider, the lowest at the bottom. A stake of 0 is the free play.</summary>
public sealed class ScrollSliderBetController : BaseBetController
{
    const float PageHeight = 80;

    static readonly VectorSprite marker = new((painter, size) =>
    {
        painter.Rect(size.ToArea(), Color.White.WithAlpha(0.14f), 24);
        painter.Outline(size.ToArea(), Palette.Gold, 3, 24);
    });

    (Image Picture, Label Text)[] items = [];
    ScrollSlider scrollSlider = null!;
    bool isSettled;

    protected override Part[] Build()
    {
        scrollSlider = Picker();
        scrollSlider.OnPageChanged += (page, _) =>
        {
            if (isSettled && page != CurrentIndex && page >= 0 && page < BetAmounts.Count) ChangeIndex(page, playAudio: true);
        };
        var pages = Group(Panel(marker).AtCenter(0, 0, -24, PageHeight).Wide(), scrollSlider.Fill()).Fill(0, 60, 0, 12);
        return [Panel(Plates.Flat(Palette.Glass, 34), Note(T("MINI_GAMES.BET"), 24, TextAlign.Center).AtHead(0, 34), pages).Fill()];
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        isSettled = false;
    }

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
        foreach (var (index, (picture, text)) in items.Index())
        {
            var alpha = Math.Max(0.5f, 1 - 0.2f * Math.Abs(index - CurrentIndex));
            picture.Tint = Color.White.WithAlpha(alpha);
            text.Tint = index == CurrentIndex ? Palette.Gold : picture.Tint;
        }
        if (isSettled && scrollSlider.CurrentPageIndex != CurrentIndex) scrollSlider.ChangeCurrentPage(CurrentIndex);
    }

    protected override void CreateBetOptions(IReadOnlyList<long> betAmounts)
    {
        base.CreateBetOptions(betAmounts);
        isSettled = false;
        items = [.. betAmounts.Select(amount => (
            Panel(amount > 0 ? Treasures.Chip : Things.Video).Sized(44, 44),
            Title(amount > 0 ? ProductStringUtils.Short(amount) : T("FREE"), 38)))];
        scrollSlider.SetItems([.. betAmounts.Select(BetItem)]);
    }

    Button BetItem(long amount, int index)
    {
        var face = Row(items[index].Picture, items[index].Text).Gaps(12).Centered().Fill(24, 0, 24);
        return New<Button>($"Stake{amount}", New<HitArea>("Area").Fill(), face).Sized(height: PageHeight).OnClick(() =>
        {
            if (IsActive && index != CurrentIndex) ChangeIndex(index, playAudio: true);
        });
    }
}
