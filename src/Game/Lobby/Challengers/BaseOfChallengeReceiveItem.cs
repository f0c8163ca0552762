using Tarvo.Game.Social;

namespace Tarvo.Game.Lobby.Challengers;

/// <summary>A challenge as a card: who invites, to which table, and two buttons. Its owner hears the requests that they send.</summary>
abstract class BaseOfChallengeReceiveItem : BaseTarvoMonoBehaviour
{
    public const float Width = 1080, Height = 164;

    Photo photo = null!;
    Label userName = null!, gameType = null!, endingPoint = null!, rewardAmount = null!, potReward = null!;
    RowLayout stakes = null!, pot = null!;
    Button reject = null!;

    public ReceiveChallengeViewModel? Challenge { get; private set; }

    /// <summary>Seconds until it rejects by itself.</summary>
    public int SecondsLeft { set => reject.Words = T("CHALLENGE.RECEIVE.REJECT_IN", T("CHALLENGE.RECEIVE.REJECT"), value); }

    protected Image Background { get; private set; } = null!;
    protected Image JackpotIcon { get; private set; } = null!;

    public virtual void Show(ReceiveChallengeViewModel challenge)
    {
        Challenge = challenge;
        photo.SetArgs(challenge.UserPhoto, null, challenge.UserBadge);
        userName.Text = challenge.UserName;
        var isTable = challenge.MiniGame == MiniGameTypes.NONE;
        gameType.Words = Words.From(() => LocalizationUtils.ToUpper($"{challenge.Game}"));
        endingPoint.Object.SetActive(isTable);
        stakes.Object.SetActive(isTable);
        if (!isTable) return;
        endingPoint.Words = challenge.GameFinishType == GAME_FINISH_TYPE.ROUND
            ? T("CHALLENGE.RECEIVE.TARGET_ROUND", challenge.RoundCount)
            : T("CHALLENGE.RECEIVE.TARGET_SCORE", challenge.FinishMax);
        rewardAmount.Words = ProductStringUtils.ChipToString(challenge.BetAmount, true);
        pot.Object.SetActive(challenge.PotReward > 0);
        potReward.Words = ProductStringUtils.ChipToString(challenge.PotReward, true);
        JackpotIcon.Sprite = UICommonSprites.GetJackpotIcon(challenge.GameType.Family());
    }

    public void OnRejectBtnClicked() => new RejectChallengeRequest(Challenge!).Send();

    protected virtual Part AfterName() => default;

    protected virtual Part AfterPot() => default;

    protected virtual Part BeforeAnswers() => default;

    protected override Part[] Build()
    {
        var about = Column(
            Row(userName = Title("", 30).Cuttable(), AfterName(), Label(T("CHALLENGE.RECEIVE.INVITES"), 24)).Gaps(12),
            Row(gameType = Title("", 26), endingPoint = Label("", 24)).Gaps(16),
            stakes = Row(
                Panel(Treasures.Chip).Sized(32, 32), rewardAmount = Amount(), Space(8),
                pot = Row(JackpotIcon = New<Image>("Pot").Sized(36, 36), potReward = Amount(), AfterPot()).Gaps(8)).Gaps(8)).Gaps(6);
        reject = Button(Plates.Red, T("CHALLENGE.RECEIVE.REJECT"), 24).Named("Reject").Sized(180, 76).OnClick(OnRejectBtnClicked);
        reject.Object.InChildren<Label>(withInactive: true)!.Steady();
        var accept = Button(Plates.Green, T("CHALLENGE.RECEIVE.ACCEPT"), 28).Named("Accept").Sized(170, 76).OnClick(OnAcceptBtnClicked);
        return
        [
            Background = Panel(Plates.Panel).Fill(),
            Row(photo = Avatar().Sized(116, 116), about.Grow(), BeforeAnswers(), reject, accept).Gaps(16, new Padding(22, 0, 24, 0)).Fill(),
        ];

        static Label Amount() => Title("", 26, Palette.Gold).Over(SharpShadow);
    }

    void OnAcceptBtnClicked()
    {
        if (!Challenge!.IsPrivate) AutoLbClose(true);
        new AcceptChallengeRequest(Challenge).Send();
    }
}

/// <summary>To a private table.</summary>
sealed class PrivateChallengeReceiveItem : BaseOfChallengeReceiveItem
{
    static readonly VectorSprite ground = Plates.Slanted(160, "#7A4BD6", "#44248F", 28);

    Image gameTypeIcon = null!;
    Label jackpotTrick = null!;

    public override void Show(ReceiveChallengeViewModel challenge)
    {
        base.Show(challenge);
        var family = challenge.GameType.Family();
        (Background.Sprite, gameTypeIcon.Sprite) = (ground, UICommonSprites.GetGameTypeIcon(challenge.GameType));
        jackpotTrick.Words = T(family == MAIN_GAME_TYPES.BATAK ? "TARGET_POT_SCORE" : $"TARGET_POT_SCORE_{family}", challenge.PotTrick);
    }

    protected override Part AfterPot() => jackpotTrick = Label("", 22);

    protected override Part BeforeAnswers() => gameTypeIcon = New<Image>("Game").Sized(84, 84);
}

/// <summary>To a table for everybody. A buddy's has a colour of its own.</summary>
sealed class PublicChallengeReceiveItem : BaseOfChallengeReceiveItem
{
    static readonly VectorSprite
        buddyBg = Plates.Slanted(160, "#128A66", "#0A5443", 28), publicBg = Plates.Slanted(160, "#3568BC", "#1F4283", 28);

    Label level = null!;

    public override void Show(ReceiveChallengeViewModel challenge)
    {
        base.Show(challenge);
        Background.Sprite = BuddyVariableUtils.IsBuddy(challenge.ChallengerDbId) ? buddyBg : publicBg;
        level.Text = $"{challenge.UserLevel}";
    }

    protected override Part AfterName() => LevelTag(out level);
}
