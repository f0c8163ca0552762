using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Chests;

partial class OpportunityCard
{
    public const float Width = 276, Height = 460;

    const int ChestRank = 2;
    const double ScaleSeconds = 0.75, DoneSeconds = 0.5;
    const float LockedAlpha = 0.55f;

    static readonly VectorSprite doneShade = Plates.Flat(Palette.Night.WithAlpha(0.6f), 24);

    OpacityGroup cardContent = null!, claimArea = null!;
    ThemeElement rays = null!;
    Image ground = null!, closedChest = null!, doneOverlay = null!;
    IconGraphic checkmarkIcon = null!;
    FlipbookGraphic openingChest = null!;
    Button chestButton = null!;
    BaseOfPopover rewardPopover = null!;
    ProductStrip singleReward = null!, pairedRewards = null!, chestRewards = null!;
    UIUpdaterByState engagementUpdater = null!;
    VideoButton rewardedVideoButton = null!;
    PriceTag priceTag = null!;
    LockAnimation lockAnimation = null!;
    Particles confetti = null!;
    AnswerWait answer = null!;

    enum Face { LockedVideo, Video, Price, Free }

    void PlayChestAnimation()
    {
        AudioManager.Play(SOUNDS.LARGE_CHEST_OPEN);
        closedChest.Object.SetActive(false);
        openingChest.Flipbook = ChestArt.Opening(ChestRank);
    }

    protected override Part[] Build()
    {
        this.Sized(Width, Height);
        answer = Object.Add(new AnswerWait(isOn => claimArea.Alpha = isOn || isDone ? LockedAlpha : 1)
        {
            Longest = ConnectionManager.LongestSilence,
        });
        var pair = Column().Gaps(10).Centered();
        pairedRewards = pair.Object.Add(new ProductStrip(150));
        cardContent = Group(
            (ground = Panel(Plates.Offer)).Themed(ThemeElement.ObjectType.OpportunityCard).Fill(),
            Group(
                rays = Panel(Splendor.Rays).Themed(ThemeElement.ObjectType.OpportunityCardHighlight).AtCenter(0, 0, Width, Width),
                singleReward = ProductRow(size: 210).AtCenter(),
                pair.AtCenter(),
                ChestButton().AtCenter(0, 0, 230, 270)).Fill(0, 20, 0, 116),
            claimArea = ClaimButtons().AtFoot(0, 64, Width - 36, 76),
            doneOverlay = Panel(doneShade).Fill(),
            checkmarkIcon = Icon(Icons.CheckCircle, Palette.Gain).AtFoot(0, 66, 96, 96),
            lockAnimation = Padlock().At(14, 12)).Fill();
        doneOverlay.TakesHits = false;
        return [cardContent, confetti = Splendor.Fountain(Showers.Confetti)];
    }

    Button ChestButton()
    {
        chestButton = New<Button>("Chest",
            closedChest = Panel(ChestArt.Closed(ChestRank)).AtHead(0, 110, 220, 220),
            openingChest = New<FlipbookGraphic>("Opening").AtHead(0, 110, 220, 220),
            Pair(Icons.InformationOutline, Label(T("OPPORTUNITY_CHAIN.PEEK"), 24, color: Palette.SecondText)).AtFoot(0, 26));
        chestButton.Object.Add<HitArea>();
        rewardPopover = Popover(Side.Above, 520, chestRewards = ProductRow(size: 108));
        return chestButton.Animated(new SoundInteractable()).With(rewardPopover).OnClick(OnTogglePopover);
    }

    // Only the card that can be claimed has a real video button: each would fetch the video and report its failure.
    OpacityGroup ClaimButtons()
    {
        rewardedVideoButton = new(OnClaimButtonClick) { VideoCompleted = _ => OnVideoCompleted() };
        priceTag = PriceButton(plate: Plates.Blue, size: 34);
        priceTag.Clicked += OnClaimButtonClick;
        engagementUpdater = new(
            Button(Plates.Orange, "LockedVideo", VideoButton.Caption()).Fill().OnClick(OnClaimButtonClick),
            RewardedUnavailableNotificationBtn.Behind(rewardedVideoButton).Fill(),
            priceTag.Fill(),
            Button(Plates.Green, T("PRICE.FREE"), 30).Fill().OnClick(OnClaimButtonClick).Reported(ButtonPlaces.opportunity_chain));
        return engagementUpdater.Stack();
    }

    void Highlight(bool isCurrent)
    {
        ground.Sprite = isCurrent ? Plates.BestRow : Plates.Offer;
        rays.Object.SetActive(isCurrent);
    }

    void ShowStep(OpportunityChainStep step)
    {
        singleReward.Show(step.Rewards.Count == 1 ? step.Rewards : [], Splendor.PictureOf);
        pairedRewards.Show(step.Rewards.Count == MostRewardsShown ? step.Rewards : [], Splendor.PictureOf);
        chestRewards.Show(IsChest ? step.Rewards : [], Splendor.PictureOf);
        chestButton.Object.SetActive(IsChest);
        priceTag.Price = new(PRODUCT_TYPES.TARVO_MONEY, step.TarvoMoneyPrice);
        ShowClaimButton();
        cardContent.Rect.Scale = Vector3.Zero;
        cardContent.Rect.ScaleTo(1, ScaleSeconds).Ease(Ease.OutBack).For(this);
    }

    void ShowClaimButton() => engagementUpdater.SetState(Step!.ClaimType switch
    {
        ClaimType.RewardedVideo => isLocked ? Face.LockedVideo : Face.Video,
        ClaimType.TarvoMoney => Face.Price,
        _ => Face.Free,
    });

    void ShowLocked()
    {
        Tween.KillAll(this);
        lockAnimation.Clear(isLockVisible: true);
        closedChest.Object.SetActive(true);
        openingChest.Flipbook = null;
        (claimArea.Alpha, claimArea.Rect.Scale) = (LockedAlpha, Vector3.One);
        checkmarkIcon.Rect.Scale = Vector3.Zero;
        doneOverlay.Tint = Color.White.WithAlpha(0);
    }

    void ShowUnlocked()
    {
        ShowClaimButton();
        lockAnimation.Play();
        claimArea.FadeTo(1, DoneSeconds).For(this);
    }

    void ShowDone() => new Sequence(this)
        .Append(claimArea.Rect.ScaleTo(0, DoneSeconds).Ease(Ease.InBack))
        .Append(checkmarkIcon.Rect.ScaleTo(1, DoneSeconds).Ease(Ease.OutBack))
        .Join(doneOverlay.FadeTo(1, DoneSeconds))
        .Append(cardContent.Rect.ScaleTo(0, DoneSeconds).Ease(Ease.InBack))
        .Insert(0.4, Celebrate);

    void Celebrate()
    {
        AudioManager.Play(SOUNDS.MEDIUM_CHIMES, 0.5f);
        confetti.Burst(checkmarkIcon.Rect.WorldPosition, 40);
    }

    /// <summary>Leaves it to the card whether a press starts the video.</summary>
    sealed class VideoButton(Action pressed) : BaseRewardedVideoBtn(AD_PLACES.endless_opportunity_chain_rewarded_video)
    {
        public static Part Caption() =>
            Pair(Icons.PlayCircle, Title(T("OPPORTUNITY_CHAIN.WATCH"), 30).Over(SharpShadow)).Centered().Fill(12, 0, 12);

        public override void OnWatchRewardClicked() => pressed();

        public void Watch() => base.OnWatchRewardClicked();

        protected override Part Face() => Caption();
    }
}
