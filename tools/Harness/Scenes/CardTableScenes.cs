using Tarvo.Game.Tables.Batak.Popovers;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Messages.Batak;
using static Tarvo.Harness.Steps.CardSteps;
using static Tarvo.Rules.GAME_TYPES;

namespace Tarvo.Harness.Scenes;

sealed class CardTableScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        Table("bidding-deal", player => player.SitsDown(BIDDING).PlaysUntil(TableChannels.OnDealCards).Waits(0.6)) with { Rest = 0 },
        Table("bidding-bid", player => player.JoinsTable(BIDDING).PlaysUntilAsked<BidSelection>().Presses("Bid13")),
        Table("bidding-trump", player => Lucky(player, BIDDING).PlaysUntilAsked<SuitSelection>(HighBid).Presses("HEARTS")),
        Table("bidding-named", player => player.JoinsTable(BIDDING).PlaysUntil(BatakChannels.OnSelectTrumpSuit)) with { Rest = 0.35 },
        Table("bidding-trick", player => Following(player, BIDDING).Presses(player.OfferedCards[0])),
        Table("bidding-drag", Drag),
        Table("bidding-refused", player => Following(player, BIDDING).Presses(player.Hand.First(card => !card.CanPlay))),
        Table("bidding-full-trick", player => Following(player, BIDDING).MakesMove()) with { Rest = 0.4 },
        Table("bidding-collect", player => player.JoinsTable(BIDDING).PlaysUntil(BatakChannels.OnTurnFinish).Waits(0.12)) with { Rest = 0 },
        Table("bidding-round", player => player.JoinsTable(BIDDING).PlaysUntil(TableChannels.OnFinishRound)),
        Table("paired-round", player => player.JoinsTable(PAIRED).PlaysUntil(TableChannels.OnFinishRound)),
        Table("bidding-spectator", Spectate) with { Players = 2 },
        Table("bidding-offline", player => player.PlaysOffline(BIDDING).Plays(cards: 2).MakesMove()) with { Rest = 0.4 },
        Table("offline-next-round", player => player.PlaysOffline(BIDDING).PlaysUntil(TableChannels.OnStartNewRound)),
        Table("solo-bid", player => player.JoinsTable(SOLO).PlaysUntilAsked<BidSelection>()),
        Table("solo-trick", player => Following(player, SOLO)),
        Table("paired-bid", player => player.JoinsTable(PAIRED).PlaysUntilAsked<BidSelection>()),
        Table("paired-partners-hand", player => Lucky(player, PAIRED).Plays(cards: 1, HighBid)),
        Table("paired-opponents-hand", player => Lucky(player, PAIRED, toSeatAfter: 1).Plays(cards: 1)),
        Table("paired-own-hand-open", player => Lucky(player, PAIRED, toSeatAfter: 2).PlaysUntil(BatakChannels.OnTurnFinish)
            .WaitsToRead("BATAK.HINT.PARTNER_PLAYS")),
        Table("discard-bid", player => player.JoinsTable(DISCARD).PlaysUntilAsked<BidSelection>()),
        Table("discard-dig-in", player => Lucky(player, DISCARD).PlaysUntilAsked<DiginCardSelectionPopover>(HighBid).FillsSlots(most: 3)),
        Table("discard-taken-up", player => Lucky(player, DISCARD, toSeatAfter: 1).PlaysUntil(BatakChannels.OnDigInCards)),
        Table("discard-trick", player => Following(player, DISCARD)),
        Table("358-trick", player => Following(player, GAME358)),
        Table("358-swap", player => Lucky(player, GAME358).PlaysUntilAsked<SwapCardSelectionPopover>().FillsSlots(most: 3)),
        Table("358-exchange", player => Lucky(player, GAME358, toSeatAfter: 1).PlaysUntilAsked<SwapCardExchangePopover>()),
        Table("358-swapped", player => Lucky(player, GAME358).PlaysUntilAsked<SwapCardSelectionPopover>().MakesMove()),
        Table("spades-blind-nil", player => player.JoinsTable(SPADES).PlaysUntilAsked<BidBlindNilSelection>()),
        Table("spades-bid", player => player.JoinsTable(SPADES).PlaysUntilAsked<BidSelection>()),
        Table("spades-trick", player => Following(player, SPADES)),
        Table("pisti-bluff", player => new ScriptedPisti(player).Deal().Offer(canMakeBluff: true).Player.Presses("Bluff")),
        Table("pisti-response", player => new ScriptedPisti(player).Deal([17]).Play(2, -1, isBluff: true).Offer(canResponseBluff: true)),
    ];

    static Scene Table(string state, Action<TestPlayer> play) => new($"GameTable-{state}", play);

    static TestPlayer Lucky(TestPlayer player, GAME_TYPES game, int toSeatAfter = 0) => player.DealsBestCards(toSeatAfter).JoinsTable(game);

    static TestPlayer Following(TestPlayer player, GAME_TYPES game) => player.JoinsTable(game).PlaysUntilFollowing();

    static void Drag(TestPlayer player)
    {
        var place = Following(player, BIDDING).PlaceOf(player.OfferedCards[0]);
        player.HoldsAt(place).MovesTo(place + new Vector2(60, 190));
    }

    static void Spectate(TestPlayer player) => player.Follows(Following(player.World.Players[1], BIDDING));
}
