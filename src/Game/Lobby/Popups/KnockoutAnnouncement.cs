namespace Tarvo.Game.Lobby.Popups;

/// <summary>Tells of a new tournament, over the whole lobby. A press anywhere, Enter or Escape closes it.</summary>
sealed class KnockoutAnnouncement : BaseOfPopover
{
    Label promise = null!;

    public override bool AutoHide => true;

    public Button OkButton { get; private set; } = null!;

    protected override Part[] Build()
    {
        var shade = Backdrop(OnKnockoutAnimClicked);
        shade.Object.Add<Image>().Sprite = Plates.Dusk;
        var cup = Panel(GameArt.Knockout).Sized(380, 380).Arrives(0.1);
        cup.TakesHits = false;
        var card = Column(
            cup,
            Title(T("KNOCKOUT_ANIM.TITLE"), 64, Palette.Gold).Over(SoftShadow).Arrives(0.2),
            promise = Label("", 32).Arrives(0.3),
            Space(12),
            OkButton = Button(Plates.Orange, T("KNOCKOUT_ANIM.OK")).Sized(320).OnClick(OnKnockoutAnimClicked).Arrives(0.4)
        ).Gaps(20).Centered().AtCenter();
        shade.With(card).Object.Add<FadeIn>();
        return [Raised(shade)];
    }

    protected override void OnShow()
    {
        var knockout = OnlineSettings.KnockoutConfig;
        promise.Words = T("KNOCKOUT_ANIM.MESSAGE", T(knockout.GameType), knockout.StageCount, knockout.RewardMultiplier);
        AudioManager.Play(SOUNDS.LIGHT_BOX);
    }

    static void OnKnockoutAnimClicked() => AutoLBManager.Instance.AutoLbClose(isKnockoutAnim: true);
}
