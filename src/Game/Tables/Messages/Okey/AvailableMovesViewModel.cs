namespace Tarvo.Game.Tables.Messages.Okey;

public sealed class AvailableMovesViewModel(SFSObject o) : BaseOfAvailableMovesViewModel(o)
{
    public AvailableMovesViewModel() : this(new()) { }

    public bool CanPlayCard { get; init; } = o.Bool("canPlayCard");
    public bool CanTakeCard { get; init; } = o.Bool("canTakeCard");
    public bool CanShowIndicator { get; init; } = o.Bool("canShowIndicator");

    /// <summary>The left neighbour's last discard is free to take.</summary>
    public bool CanTakeCardFromPlayer { get; init; } = o.Bool("canTakeCardFromPlayer");

    /// <summary>The groups that the player laid down may be taken back.</summary>
    public bool CanCollectCards { get; init; } = o.Bool("canCollectCards");
    public bool CanGiveBackCard { get; init; } = o.Bool("canGiveBackCard");
    public bool CanOpenHand { get; init; } = o.Bool("canOpenHand");
    public bool CanAddCard { get; init; } = o.Bool("canAddCard");

    /// <summary>The neighbour's tile that the player took in this turn and must use for opening; 0 is a tile too.</summary>
    public int? LastTookCardFromPlayer { get; init; } = o.Has("lastTookCardFromPlayer") ? o.Int("lastTookCardFromPlayer") : null;

    // Only lessons take these away.
    public bool CanGoPair { get; init; } = true;
    public bool CanOpenHandPair { get; init; } = true;
    public bool CanOpenHandRunSet { get; init; } = true;
    public bool CanMeld { get; init; } = true;

    public override string ToString() => $"""
        {base.ToString()}
        CanPlayCard:{CanPlayCard}
        CanTakeCard:{CanTakeCard}
        CanShowIndicator:{CanShowIndicator}
        CanTakeCardFromPlayer:{CanTakeCardFromPlayer}
        CanCollectCards:{CanCollectCards}
        CanGiveBackCard:{CanGiveBackCard}
        CanOpenHand:{CanOpenHand}
        CanAddCard:{CanAddCard}
        """;
}
