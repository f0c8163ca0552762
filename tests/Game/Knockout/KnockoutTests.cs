/*
 * Steps the engine's clock through a tournament and checks the state that its view model derives
 * from the time and the player's level.
 */
using Tarvo.Game.Knockout;
using Tarvo.Game.Shell;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Knockout;

public sealed class KnockoutTests : ClientTest
{
    [Theory]
    [InlineData(0, 5, KNOCKOUT_STATE.DEACTIVE, true)]
    [InlineData(60, 5, KNOCKOUT_STATE.READY, true)]
    [InlineData(60, 4, KNOCKOUT_STATE.LEVEL_NOT_ENOUGH, true)]
    [InlineData(3000, 5, KNOCKOUT_STATE.READY, false)]
    [InlineData(3600, 5, KNOCKOUT_STATE.DEACTIVE, false)]
    public void A_tournament_starts_sells_its_last_ticket_and_ends(double seconds, int level, KNOCKOUT_STATE state, bool canBuy)
    {
        me.Set(new("level", level));
        GameManager.Account = new(new(), me);
        // In milliseconds: it starts after 60 s, ends after 3600 s and sells tickets until 600 s
        // before that, so 3000 is the first second without sale. The cases sit right on these
        // borders. CanBuyTicket is true even before the start and at too low a level.
        var knockout = new KnockoutConfigViewModel(new SFSObject()
            .PutLong("startTime", 60_000).PutLong("finishTime", 3_600_000).PutLong("remainingJoinTime", 600_000));
        engine.Step(seconds);

        Assert.Equal((state, canBuy), (knockout.StateByMe, knockout.CanBuyTicket));
    }
}
