namespace Tarvo.Game.Shell.Rating;

partial class RateUsComponent
{
    const int LongestMessage = 500;

    static readonly Color unlit = Color.Hex("#5A78B8").WithAlpha(0.5f);

    ColumnLayout form = null!, thanks = null!;
    Image[] stars = [];
    Label verdict = null!;
    TextInput message = null!;
    Button send = null!;

    protected override Part[] Build()
    {
        stars = [.. Enumerable.Range(0, 5).Select(_ => Panel(Awards.Star).Fill())];
        return [Column(form = Form(), thanks = Thanks().Hidden())];
    }

    ColumnLayout Form() => Column(
        Row([.. stars.Select(StarButton)]).Gaps(16).Centered(),
        verdict = Title("", 32, Palette.Gold, TextAlign.Center),
        message = TextArea(T("RATE_US.MESSAGE"), LongestMessage).Sized(height: 180),
        send = Button(Plates.Green, T("RATE_US.SEND")).OnClick(OnRateBtnClicked)).Gaps(24);

    static ColumnLayout Thanks() => Column(
        Panel(Things.Heart).Sized(180, 180),
        Title(T("RATE_US_THANKS"), 36, align: TextAlign.Center).Wrapped(),
        Note(T("RATE_US.SURVEY_HINT"), 26, TextAlign.Center).Wrapped(),
        new Links.SurveyButton().Sized(420, 76)).Gaps(24).Centered().Arrives(0);

    Part StarButton(Image star, int index) => New<Button>($"Star{index + 1}", star).Sized(116, 116).OnClick(() => ChangeRate(index + 1));

    static void Light(Image star, bool isLit, double delay)
    {
        Tween.KillAll(star.Rect);
        star.Tint = isLit ? Color.White : unlit;
        star.Rect.Scale = new(0.8f);
        if (isLit) star.Rect.ScaleTo(1, 0.22).Delay(delay).Unscaled().Ease(Ease.OutBack);
    }
}
