namespace Tarvo.Game.Tables.Messages;

/// <summary>The whole table at once, for a player who comes or comes back.</summary>
public abstract class BaseOfSyncGameStateViewModel(SFSObject o) : ServerResponse
{
    /// <summary>None for a spectator.</summary>
    public readonly int[]? OwnCards = o.HandIfAny("ownCards");
    public readonly int CurrentPlayerId = o.Int("currentPlayerId", 1);

    /// <summary>Nobody is to move between two rounds and after the last one.</summary>
    public bool IsRoundOver => CurrentPlayerId == 0;

    public readonly int CardDealerPlayerId = o.Int("cardDealerPlayerId", 1);

    /// <summary>In milliseconds: what is left of the present turn, and how long the whole turn is.</summary>
    public readonly int AvailableMovesRemainingTime = o.ParseTime("availableMovesRemainingTime");
    public readonly int AvailableMovesTotalTime = o.ParseTime("availableMovesTotalTime");

    /// <summary>Between two rounds: what the last one brought.</summary>
    public virtual BaseOfFinishRoundViewModel? RoundResult => null;

    /// <summary>Seat 1 first.</summary>
    public abstract BasePlayerState[] PlayerStates { get; }

    public override string ToString() => $"CurrentPlayerId: {CurrentPlayerId}\nOwnCards: {string.Join(",", OwnCards ?? [])}";

    /// <summary>One seat.</summary>
    public class BasePlayerState(SFSObject o)
    {
        public readonly int PlayerId = o.Int("playerId");

        /// <summary>The gift that stands at the seat, 0 for none.</summary>
        public readonly int Gift = o.Int("gift", 0);
        public bool HasGift => Gift > 0;

        /// <summary>Who has left this seat in mid-game.</summary>
        public readonly SFSUser? Absentee = o.Array("absentee") is { } user ? Records.ReadUser(user).User : null;

        /// <summary>One for each finished round.</summary>
        public virtual RoundScore[] Scores { get; } = RoundScore.Of(o.NeededInts("scores"));
        public virtual RoundScore CurrentRoundScore => default;

        public readonly bool HasPot = o.Bool("hasPot", false);
        public readonly bool IsHitPotTrick = o.Bool("hpt", false);
    }
}
