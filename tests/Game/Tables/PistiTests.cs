using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Pisti;
using Tarvo.Game.Tables.Seats;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Tables;

public sealed class PistiTests : CardTableTest
{
    readonly ScriptedPisti table;

    public PistiTests() => table = new(Player);

    int Stock => Player.The<PistiInspectorElements>().DeckCount;

    [Fact]
    public void A_capture_shows_the_cards_that_lay_face_down_and_then_takes_the_pile_with_its_points()
    {
        table.Deal().Offer();
        Assert.Equal([4, 17, 23, 30, 50], Player.CardsOnScreen);
        Assert.Equal(40, Stock);

        Player.ClicksTwice(Held(4));
        Assert.Equal((4, false), (table.Moves[0].Int("cardId"), table.Moves[0].Bool("isBluff")));
        table.Play(1, 4).Say("cardcollected", Capture(winner: 1).PutInts("closedCards", [0, 1, 2]).PutInt("totalScore", 3));
        Assert.Equal([0, 1, 2, 4, 17, 23, 30, 50], Player.CardsOnScreen);

        Assert.Equal([23, 30, 50], Player.Waits(1).CardsOnScreen);
        var me = (PistiPlayerActor)Player.TableGame.Players[0];
        Assert.Equal((5, 3), (me.CollectCardsCount, me.RoundScore));
    }

    [Theory]
    [InlineData(4, false, true)] // a real pişti
    [InlineData(23, true, true)]
    [InlineData(23, false, false)]
    public void A_pisti_and_a_bluff_both_go_down_face_down(int card, bool bluffs, bool isFaceDown)
    {
        table.Deal([17]).Offer(canMakeBluff: true);
        if (bluffs) Player.Presses("Bluff");
        Player.ClicksTwice(Held(card));
        table.Play(1, card, isFaceDown);
        Assert.Equal(isFaceDown, table.Moves.Single().Bool("isBluff"));
        Assert.Equal(isFaceDown, !Player.CardsOnScreen.Contains(card));
    }

    [Fact]
    public void A_bluff_that_is_called_is_turned_over_where_it_lies()
    {
        table.Deal([17]).Play(2, -1, isBluff: true).Offer(canResponseBluff: true);
        Assert.Empty(Player.OfferedCards);
        Player.Presses("PISTI.CALL_BLUFF");
        Assert.True(table.Moves.Single().Bool("bluffCall"));

        table.Say("bluffcall", new SFSObject().PutBool("bluffCall", true).PutInt("currentPlayerId", 1))
            .Say("cardcollected", new SFSObject().PutInt("bluffCardId", 9));
        Assert.Equal([4, 9, 17, 23, 30, 50], Player.CardsOnScreen);
        Assert.Equal([(2, "PISTI.PISTI_TURN"), (1, "PISTI.BLUFF_ACCEPT"), (1, "PISTI.I_WAS_RIGHT")], table.Remarks);
    }

    [Fact]
    public void After_a_return_the_stock_counts_on_from_what_the_server_says()
    {
        table.Say("syncgamestate", new SFSObject().PutInts("stack", [-1, 7]).PutInt("deckCardNumber", 32).PutInts("ownCards", [])
            .PutArray("playerGameStates", new()), pause: 0.05);
        Assert.Equal([7], Player.CardsOnScreen);
        Assert.Equal(32, Stock);
        table.Say("dealcards", new SFSObject().PutInts("cards", [1, 2, 3, 4]).PutInts("stack", []), pause: 2);
        Assert.Equal(24, Stock);
    }

    static SFSObject Capture(int winner) => new SFSObject().PutInt("winnerPlayerId", winner).PutInts("discardedCards", [17, 4]);

    CardActor Held(int id) => Player.Hand.Single(card => card.Id == id);
}
