namespace Tarvo.Game.Tables.Messages.Batak;

/// <summary>A player took cards from the table and laid others away.</summary>
public sealed class DigInCardsViewModel(SFSObject o) : ServerResponse
{
    public DigInCardsViewModel() : this(new()) { }

    public int[] NewCards { get; init; } = o.Ints("newCards") ?? [];
    public int[] OldCards { get; init; } = o.Ints("oldCards") ?? [];
    public int PlayerId { get; init; } = o.Int("playerId");

    public override string ToString() => NewCards.Length == 0 ? "Empty" : $"""
        PlayerId: {PlayerId}
        NewCards: {string.Join(",", NewCards)}
        OldCards: {string.Join(",", OldCards)}
        """;
}

public sealed class SwapCardsViewModel(SFSObject o) : ServerResponse
{
    /// <summary>Milliseconds for the next step, 0 when not told.</summary>
    public readonly int NextStateTimer = o.Int("nextStateTimer", 0);
    public readonly int NextPlayerId = o.Int("nextPlayer");
    public readonly SwapCard[] SwapCards = o.Objects("swapCardList", swap => new SwapCard(swap));

    public override string ToString() =>
        SwapCards.Length == 0 ? "Empty" : $"NextPlayerId: {NextPlayerId}\n{string.Join<SwapCard>("\n", SwapCards)}";

    /// <summary>The perpetrator took cards from the victim and gave others for them.</summary>
    public sealed class SwapCard(SFSObject o)
    {
        public readonly int[] TakenCards = o.NeededInts("takenCards");
        public readonly int[] GivenCards = o.NeededInts("givenCards");
        public readonly int VictimId = o.Int("victimId");
        public readonly int PerpetratorId = o.Int("perpetratorId");

        public override string ToString() =>
            $"{PerpetratorId} took {string.Join(",", TakenCards)} from {VictimId} for {string.Join(",", GivenCards)}";
    }
}

/// <summary>A hand lies open for everybody.</summary>
public sealed class OpenHandViewModel(SFSObject o) : ServerResponse
{
    public OpenHandViewModel() : this(new SFSObject().PutInts("cards", [])) { }

    public int[] Cards { get; init => field = MessageReads.InOrder(value); } = o.Hand();
    public int PlayerId { get; init; } = o.Int("playerId");
}

/// <summary>The player sees the partner's hand.</summary>
public sealed class PairHandViewModel(SFSObject o) : ServerResponse
{
    public PairHandViewModel() : this(new SFSObject().PutInts("cards", [])) { }

    public int[] Cards { get; init => field = MessageReads.InOrder(value); } = o.Hand();
}

/// <summary>The first trump of the round was played.</summary>
public sealed class FirstSpadeViewModel : ServerResponse;

/// <summary>A trick is over.</summary>
public sealed class TurnFinishViewModel(SFSObject o) : ServerResponse
{
    public TurnFinishViewModel() : this(new()) { }

    public int TurnWinner { get; init; } = o.Int("turnWinner");
}

/// <param name="isTimeOver">The computer adds the cards that the player hasn't chosen yet.</param>
public abstract class GiveAwayRequest(string command, bool isTimeOver) : BaseRequestByGameStatus(command)
{
    public override SFSObject Params => isTimeOver ? base.Params.PutBool("timeIsOver", true) : base.Params;
}

public sealed class DigInCardsRequest(int[] cards, bool isTimeOver = false) : GiveAwayRequest(ServerGameCmds.DIG_IN_CARDS, isTimeOver)
{
    public override SFSObject Params => base.Params.PutInts("digInCards", cards);
}

/// <param name="givenCards">The cards for each victim, by seat.</param>
public sealed class SwapCardsRequest(IReadOnlyDictionary<int, int[]> givenCards, bool isTimeOver = false)
    : GiveAwayRequest(ServerGameCmds.SWAP_CARDS, isTimeOver)
{
    public override SFSObject Params => base.Params.PutArray("swapCardList", givenCards.Select(swap =>
        new SFSObject().PutInt("victimId", swap.Key).PutInts("givenCards", swap.Value)).ToSFSArray());
}
