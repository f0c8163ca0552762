using Tarvo.Engine.UI;
using Tarvo.Game.Look;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

/// <summary>The game goes on only when people can have read what it shows, with a server and without.</summary>
public sealed class PauseTests : WorldTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_trick_lies_still_and_the_verdict_on_a_round_is_gone_before_the_next_deal(bool isOnline)
    {
        double lastCard = 0, lookedAt = 0;
        var (isRoundOver, isNextRound) = (false, false);
        (isOnline ? Player.JoinsTable(GAME_TYPES.BIDDING) : Player.PlaysOffline(GAME_TYPES.BIDDING)).Do(() =>
        {
            TableChannels.OnPlayCard.AddListener(_ => lastCard = Player.Engine.Time.Now);
            BatakChannels.OnTurnFinish.AddListener(_ => lookedAt = Player.Engine.Time.Now - lastCard);
            TableChannels.OnFinishRound.AddListener(_ => isRoundOver = true);
            TableChannels.OnStartNewRound.AddListener(_ => isNextRound = isRoundOver);
        });

        Player.PlaysUntil(BatakChannels.OnTurnFinish);
        Assert.InRange(lookedAt, 1.5 + Motion.Play - World.Frame, 2);

        Player.HurriesUntil(() => Player.Hand.Count == 1).PlaysUntil(() => isRoundOver).Waits(0.5);
        Assert.True(IsVerdictShown());
        world.Until(() => !IsVerdictShown());
        Assert.False(isNextRound);

        bool IsVerdictShown() => Player.All<Label>().Any(label => label.Object.Name == "RoundPoints");
    }

    [Theory]
    [InlineData(GAME_TYPES.SPADES)]
    [InlineData(GAME_TYPES.OKEY_CLASSIC)]
    public void The_result_of_a_round_with_much_to_read_counts_eight_seconds_to_the_next(GAME_TYPES game)
    {
        var isNextRound = false;
        Player.JoinsTable(game).HurriesToResult().Do(() => TableChannels.OnStartNewRound.AddListener(_ => isNextRound = true));

        Player.Waits(0.5).WaitsToRead("ROUND_RESULT.ROUND_START", 7).WaitsToRead("ROUND_RESULT.ROUND_START", 1);
        Assert.False(isNextRound);
        world.Until(() => isNextRound, most: 1.1);
    }
}
