/*
 * Builds the parts of a list row and holds the small setters that fill them. The row has the time
 * and state at the left, the clubs and score in the middle, and at the right a stack that shows
 * one of three sides. Build assigns the fields that both SetData methods write to, so it must have
 * run before them. Since rows are reused, the setters write every value anew instead of relying on
 * what was there.
 */
namespace Tarvo.Game.MiniGames.FootballBets;

partial class FootballBetItem
{
    /// <summary>
    /// The list is told this height for every row, so the contents have to fit into it.
    /// </summary>
    public const float Height = 140;

    const float SideWidth = 540, KitSize = 100;

    BetItemForOption[] options = [];
    UIUpdaterByState sides = null!;
    Image background = null!;
    GifImage homeGifImage = null!, awayGifImage = null!;
    Label homeNameText = null!, awayNameText = null!, inBetDateText = null!, stateText = null!, scoreText = null!, infoText = null!;
    Label rewardValueText = null!, collectMessage = null!, resultText = null!;
    Button collectBtn = null!;

    protected override Part[] Build()
    {
        options = [Option(FOOTBALL_BET_TYPE.HOME), Option(FOOTBALL_BET_TYPE.DRAW), Option(FOOTBALL_BET_TYPE.AWAY)];
        // The order must match the Side enum, because SetState picks a child by its value:
        // Options, Reward, Result.
        sides = new(
            Row([.. options.Select(option => (Part)option)]).Gaps(12).Fill(),
            Reward().Fill(),
            resultText = Title("", 30, Palette.SecondText, TextAlign.Center).Fill());
        var when = Column(
            inBetDateText = Title("", 34, align: TextAlign.Center).Wrapped(2),
            stateText = Title("", 20, align: TextAlign.Center));
        var content = Row(when.Centered().Sized(170), Clubs().Grow(), sides.Stack().Sized(SideWidth)).Gaps(14).Stretched();
        return [background = Panel(FootballArt.OpenMatch, content.Fill(18, 0, 18, 4)).Fill()];
    }

    /// <summary>
    /// MatchData is read at the tap and not when the button is built, so a reused row reports the
    /// match it shows now. The options are on show only after SetData was given a match, which is
    /// why it is not null here.
    /// </summary>
    BetItemForOption Option(FOOTBALL_BET_TYPE betCode) =>
        new BetItemForOption(betCode, chosen => onClick(MatchData!, chosen)).Sized(height: 100).Grow();

    OpacityGroup Clubs() => Group(
        Row(
            homeNameText = Title("", 30, align: TextAlign.Right).Wrapped(2).Cuttable().Grow(),
            homeGifImage = WebImage().Sized(KitSize, KitSize),
            Panel(FootballArt.Scoreboard, scoreText = Title("", 30, align: TextAlign.Center).Fill()).Sized(96, 56),
            awayGifImage = WebImage().Sized(KitSize, KitSize),
            awayNameText = Title("", 30).Wrapped(2).Cuttable().Grow()).Gaps(8).Fill(bottom: 8),
        infoText = Label("", 20, color: Palette.Gold, align: TextAlign.Center).AtFoot(0, 13, 520, 26));

    RowLayout Reward() => Row(
        Column(
            collectMessage = Label("", 24, align: TextAlign.Center),
            rewardValueText = Title("", 36, Palette.Gold, TextAlign.Center)).Centered().Grow(),
        collectBtn = Button(Plates.Green, T("COLLECT"), 32).Sized(200, 92).OnClick(ClaimReward)).Gaps(14);

    /// <summary>
    /// Shared by matches and settled bets, which get the names and kits from different models.
    /// </summary>
    void SetNameAndUniform(string homeName, string awayName, string homeKit, string awayKit) =>
        (homeNameText.Text, awayNameText.Text, homeGifImage.AssetUrl, awayGifImage.AssetUrl) = (homeName, awayName, homeKit, awayKit);

    /// <summary>
    /// The score appears only when the match is finished; until then a dash stands there, even if
    /// the server has sent goals. A state number that the enum does not know takes the words of
    /// IN_BET, since there is no text for it, and the gold of the default case.
    /// </summary>
    void ShowState(MATCH_STATE state, int homeScore, int awayScore)
    {
        scoreText.Text = state == MATCH_STATE.FINISHED ? $"{homeScore} - {awayScore}" : "–";
        stateText.Words = T($"FOOTBALL_BETS.STATE.{(Enum.IsDefined(state) ? state : MATCH_STATE.IN_BET)}");
        stateText.Tint = state switch
        {
            MATCH_STATE.IN_BET => Palette.Gain,
            MATCH_STATE.FINISHED => Palette.SecondText,
            MATCH_STATE.PLAYING or MATCH_STATE.CANCELED => Palette.Loss,
            _ => Palette.Gold,
        };
    }

    /// <summary>
    /// Sets button and words together, so a reused row cannot keep the look of the reward it showed
    /// before.
    /// </summary>
    void ShowClaimed(bool isClaimed) =>
        (collectBtn.Interactable, collectBtn.Words) = (!isClaimed, T(isClaimed ? "FOOTBALL_BETS.COLLECTED" : "COLLECT"));
}
