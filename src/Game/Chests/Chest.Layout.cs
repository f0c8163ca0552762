using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Chests;

partial class Chest
{
    const float ButtonHeight = 88;

    Image rays = null!;
    Component closed = null!;
    FlipbookGraphic opening = null!;
    Particles coins = null!;
    RowLayout notReady = null!;
    OpacityGroup options = null!, videoArea = null!;
    TimedEventItem timer = null!;
    Button freeOpenBtn = null!, claimBtn = null!;
    PriceTag tmButton = null!;
    AnswerWait request = null!;

    /// <summary>Which of the drawn chests stands for a type.</summary>
    public static int RankOf(ChestTypes type) => type == ChestTypes.LUCKY_CHEST ? 3 : 4;

    protected override Part[] Build()
    {
        request = Object.Add(new AnswerWait(ShowRequest) { Once = ChestRequest.NameOf(type) });
        opening = New<FlipbookGraphic>("Opening").AtCenter(0, 0, 360, 360);
        opening.Finished += OnLidOpen;
        closed = Panel(ChestArt.Closed(RankOf(type)));
        var picture = Group(
            IsLucky ? Decoration(ThemeElement.ObjectType.LuckyChestBG).Fill() : null,
            rays = Panel(Splendor.Rays).AtCenter(0, 0, 520, 520),
            (closed = IsLucky ? closed.Themed(ThemeElement.ObjectType.LuckyChestClose) : closed).AtCenter(0, 0, 360, 360),
            opening,
            coins = Splendor.Fountain(Showers.Chips)).Sized(height: 400);
        picture.BlocksHits = false;
        return [Column(picture, options = Group(Options().Fill()).Sized(height: ButtonHeight)).Gaps(24)];
    }

    RowLayout Options()
    {
        var place = IsLucky ? AD_PLACES.lucky_chest_rewarded_video : AD_PLACES.hidden_chest_rewarded_video;
        var video = new BaseRewardedVideoBtn(place) { VideoCompleted = _ => OpenChest(ChestOpenType.REWARDED_VIDEO) };
        timer = Countdown(34, longTimes: LongTimes.Hours);
        timer.OnTimeOver += UpdateChest;
        tmButton = PriceButton().Sized(260, ButtonHeight);
        tmButton.Clicked += OnTarvoMoneyBtnClicked;
        return Row(
            notReady = Row(Label(T("CHEST.FULL_AGAIN"), 28, color: Palette.SecondText), timer)
                .Gaps(16, new Padding(32, 20, 32, 20)).On(Plates.Well),
            videoArea = Group(video.Fill()).Sized(340, ButtonHeight),
            tmButton,
            freeOpenBtn = Button(Plates.Green, Things.Key, T("CHEST.OPEN"), 34).Sized(360).OnClick(() => OpenChest(ChestOpenType.FREE)),
            claimBtn = Button(Plates.Green, T("COLLECT"), 34).Sized(360).OnClick(ClaimIfWaiting)).Gaps(24).Centered();
    }

    void UpdateState(ChestUIStates next)
    {
        state = next;
        var isOpen = state == ChestUIStates.CLAIM;
        options.Interactable = state != ChestUIStates.REQUESTED;
        notReady.Object.SetActive(state == ChestUIStates.NOT_READY);
        videoArea.Object.SetActive(Offers(ChestOpenType.REWARDED_VIDEO));
        tmButton.Object.SetActive(Offers(ChestOpenType.TARVO_MONEY));
        freeOpenBtn.Object.SetActive(Offers(ChestOpenType.FREE));
        claimBtn.Object.SetActive(isOpen && !AutoClaim);
        rays.Object.SetActive(state != ChestUIStates.NOT_READY);
        closed.Object.SetActive(!isOpen);
        opening.Flipbook = isOpen ? ChestArt.Opening(RankOf(type)) : null;
        if (isOpen) AudioManager.Play(SOUNDS.LARGE_CHEST_OPEN);
        if (state == ChestUIStates.NOT_READY) timer.StartCountDown(RemainingTime);
    }

    bool Offers(ChestOpenType way) => state is ChestUIStates.READY or ChestUIStates.REQUESTED && supportedOpenType.Contains(way);

    void Sparkle()
    {
        coins.Burst(opening.Rect.WorldPosition, 36);
        AudioManager.Play(SOUNDS.BONUS_COIN);
    }
}
