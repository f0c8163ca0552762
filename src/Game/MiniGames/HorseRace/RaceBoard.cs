using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.HorseRace;

/// <summary>What stands on the free part of the turf: the countdown with the recent winners, a notice, or the result.</summary>
public sealed class RaceBoard : View
{
    const float Width = 680, BadgeSize = 52, RowWidth = 600;

    readonly List<WinnerHorseSetter> winnerSetters = [];
    StateBy<Phase> looks = null!;
    RowLayout winners = null!;
    Image winnerDisc = null!, winnerPicture = null!;
    Label winnersText = null!, winnerText = null!, resultMsgText = null!;
    Particles confetti = null!, chips = null!;

    /// <summary>Waiting is for somebody who came after the finish.</summary>
    public enum Phase { Waiting, InBet, Start, Run, Result }

    public Phase State
    {
        get => looks.State;
        set
        {
            looks.State = value;
            RemoteLogger.LogGame($"The race is in {value}", SPECIAL_LOG_NUMBERS.HORSE_RACE_FLOW);
        }
    }

    public Image CountdownBar { get; private set; } = null!;
    public Label CountdownText { get; private set; } = null!;

    public void ShowWinners(IReadOnlyList<int> newestFirst)
    {
        var count = Math.Min(newestFirst.Count, (int)(RowWidth / (BadgeSize + winners.Spacing)));
        while (winnerSetters.Count < count)
        {
            winnerSetters.Add(new WinnerHorseSetter(BadgeSize).Sized(BadgeSize, BadgeSize));
            winnerSetters[^1].Object.SetParent(winners.Object);
        }
        foreach (var (i, badge) in winnerSetters.Index()) badge.SetData(newestFirst.ElementAtOrDefault(i));
        winners.Object.SetActive(count > 0);
        winnersText.Words = T(count > 0 ? "HORSE_RACE.LAST_WINNERS" : "HORSE_RACE.NO_WINNERS");
    }

    /// <param name="reward">None for a player who had no bet.</param>
    public void ShowResult(int winner, long? reward)
    {
        State = Phase.Result;
        var horse = HorseData.Of(winner);
        (winnerDisc.Sprite, winnerPicture.Sprite) = (horse?.BetHorseColorSprite, horse?.HorseHeadSprite);
        winnerText.Words = T("HORSE_RACE.WINNER", winner);
        resultMsgText.Object.SetActive(reward != null);
        (resultMsgText.Words, resultMsgText.Tint) = reward > 0
            ? (T("HORSE_RACE.RESULT_WIN", ProductStringUtils.ChipToString(reward.Value, includeDollar: true)), Palette.Gold)
            : (T("HORSE_RACE.RESULT_LOSE"), Palette.SecondText);
        foreach (var side in (float[])[-300, 300])
        {
            var corner = Rect.WorldPosition + new Vector2(side, 100);
            confetti.Burst(corner, reward > 0 ? 80 : 25);
            if (reward > 0) chips.Burst(corner, 24);
        }
    }

    protected override Part[] Build()
    {
        looks = new()
        {
            { Phase.Waiting, Notice("HORSE_RACE.NEXT_RACE") },
            { Phase.InBet, Countdown().AtCenter(260, 0, Width).Arrives(0.75) },
            { Phase.Start, Notice("HORSE_RACE.NO_MORE_BETS") },
            { Phase.Result, Result().AtCenter().Arrives(0) },
        };
        return [confetti = Splendor.Fountain(Showers.Confetti), chips = Splendor.Fountain(Showers.Chips), looks.Stack().Fill()];
    }

    static RowLayout Notice(string key) =>
        Row(Title(T(key), 46)).Gaps(0, new Padding(48, 24, 48, 24)).On(Plates.DeepGlass).AtCenter(260).Arrives(0);

    ColumnLayout Countdown() => Column(
        Row(Title(T("HORSE_RACE.PLACE_BETS"), 50).Grow(), CountdownText = Title("", 84, Palette.Gold, TextAlign.Right).Sized(120)),
        Panel(Plates.Flat(Color.White.WithAlpha(0.16f), Plate.Round), CountdownBar = Panel(Plates.Progress).Fill()).Sized(height: 18),
        Space(4),
        winnersText = Note("", 24),
        winners = Row().Gaps(8)
    ).Gaps(10, new Padding(40, 14, 40, 30)).On(Plates.DeepGlass);

    RowLayout Result() => Row(
        winnerDisc = Panel(Plates.Knob, winnerPicture = Panel(Things.Horse).Share(0.68f), Panel(Awards.Cup(1)).AtCorner(-20, -6, 96, 96))
            .Sized(220, 220),
        Column(winnerText = Title("", 60).Over(SoftShadow), resultMsgText = Title("", 46)).Gaps(8)
    ).Gaps(48, new Padding(32, 28, 56, 28)).On(Plates.DeepGlass);
}
