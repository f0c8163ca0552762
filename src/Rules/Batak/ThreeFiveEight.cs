using Tarvo.Protocol;
using Tarvo.Rules.Cards;

namespace Tarvo.Rules.Batak;

/// <summary>
/// The bids are fixed: 3, 5 and 8 in turn. A seat that took more than its bid swaps as many cards with those who took less
/// before the next round.
/// </summary>
public sealed class ThreeFiveEight(TableRules rules, Random random, AbstractDealer? dealer = null) : DiscardGame(rules, random, dealer)
{
    static readonly int[] fixedBids = [3, 5, 8];

    // By seat: the cards that it may still swap, or below zero that it must still swap with others.
    readonly int[] swaps = new int[4];

    public override GAME_TYPES GameType => GAME_TYPES.GAME358;
    protected override int RoundsInCycle => fixedBids.Length;

    /// <summary>Chooses what to swap also for other computer players.</summary>
    ThreeFiveEightAIv2 AI => field ??= new(this);

    protected override BatakAI CreateComputer() => AI;

    protected override void Offer(int seat)
    {
        if (Player(seat).CanSelectBid)
        {
            GiveBids(seat);
            seat = NextToSwap();
        }
        base.Offer(seat);
    }

    void GiveBids(int seat)
    {
        foreach (var bid in fixedBids)
        {
            var player = Player(seat);
            player.Bid = bid;
            player.CanSelectBid = false;
            Trumper = seat;
            seat = NextSeat(seat);
            Tell(BatakMessages.SelectBid(bid, player.PlayerId, bid == fixedBids[^1] ? NextToSwap() : seat, Players));
        }
    }

    /// <summary>Who has cards to swap, beginning with the seat that plays for 8. It goes on when all is swapped.</summary>
    int NextToSwap()
    {
        var next = NextSeat(Trumper);
        if (swaps[Trumper] > 0 || swaps.All(count => count <= 0)) return Trumper;
        return swaps[next] > 0 ? next : NextSeat(next);
    }

    protected override AvailableMovesModel MovesOf(BatakPlayer player)
    {
        var count = swaps[player.PlayerId];
        if (count <= 0) return base.MovesOf(player);
        return new AvailableMovesModel(player.PlayerId)
        {
            Victims = Players.Where(other => swaps[other.PlayerId] < 0)
                .ToDictionary(other => other.PlayerId, other => Math.Min(count, -swaps[other.PlayerId])),
        };
    }

    protected override void Move(string command, SFSObject parameters)
    {
        if (command == SWAP_CARDS) SwapCards(parameters.NeedObjects("swapCardList"), IsTimeOver(parameters));
        else base.Move(command, parameters);
    }

    void SwapCards(SFSObject[] choices, bool isTimeOver)
    {
        var player = CurrentPlayer;
        var swapped = ReadSwap(choices, isTimeOver)
            .Select(swap => (Victim: swap.Key, Given: swap.Value, Taken: Swap(player, Player(swap.Key), swap.Value)))
            .ToList();
        var next = NextToSwap();
        for (var viewer = 0; viewer <= SeatCount; viewer++)
        {
            Tell(BatakMessages.SwapCards(viewer, player.PlayerId, next, swapped));
        }
        Offer(next);
    }

    /// <summary>The cards for each victim.</summary>
    Dictionary<int, CardSet> ReadSwap(SFSObject[] choices, bool isTimeOver)
    {
        if (Moves.Victims == null) throw new IllegalMoveException("This player does not swap card.");
        var given = Moves.Victims.Keys.ToDictionary(victim => victim, _ => default(CardSet));
        var left = CurrentPlayer.Hand;
        foreach (var choice in choices)
        {
            foreach (var card in choice.NeedInts("givenCards"))
            {
                var victim = choice.NeedInt("victimId");
                if (!given.ContainsKey(victim)) throw new IllegalMoveException($"Seat {victim} takes part in no swap");
                if (!left.Has(card)) throw new IllegalMoveException("Player can use to himself card for swap.");
                given[victim] += card;
                left -= card;
            }
        }
        if (isTimeOver) AddMissingCards(given, left);
        if (Moves.Victims.Any(victim => given[victim.Key].Count != victim.Value))
            throw new IllegalMoveException("Swappable cards count is not true");
        return given;
    }

    void AddMissingCards(Dictionary<int, CardSet> given, CardSet hand)
    {
        foreach (var (victim, count) in Moves.Victims!)
        {
            foreach (var card in SelectCardsToSwap(hand, count - given[victim].Count))
            {
                given[victim] += card;
                hand -= card;
            }
        }
    }

    List<int> SelectCardsToSwap(CardSet hand, int count) => AI.SelectCardsToSwap(hand, Computer.SelectTrumpToPlay(hand), count);

    /// <summary>For each card the victim hands back its highest of that suit, which can be the same card.</summary>
    CardSet Swap(BatakPlayer player, BatakPlayer victim, CardSet given)
    {
        var taken = default(CardSet);
        foreach (var card in given)
        {
            var hand = victim.Hand + card;
            var highest = hand.InSuit(Card.getSuitIdOfCard(card)).Highest;
            victim.Hand = hand - highest;
            player.Hand = player.Hand - card + highest;
            taken += highest;
        }
        swaps[player.PlayerId] -= given.Count;
        swaps[victim.PlayerId] += given.Count;
        return taken;
    }

    protected override int ScoreRound(BatakPlayer player, BatakPlayer? sweeper)
    {
        var score = player.CurrentPoint - player.Bid;
        swaps[player.PlayerId] = score;
        return score;
    }

    public override TableMove ComputerMove()
    {
        if (Moves.Victims == null) return base.ComputerMove();
        var cards = SelectCardsToSwap(CurrentPlayer.Hand, Moves.Victims.Values.Sum());
        var used = 0;
        return new(SWAP_CARDS, new SFSObject().PutArray("swapCardList", Moves.Victims.Select(victim =>
        {
            var given = cards.GetRange(used, victim.Value);
            used += victim.Value;
            return new SFSObject().PutInt("victimId", victim.Key).PutInts("givenCards", [.. given]);
        }).ToSFSArray()));
    }
}
