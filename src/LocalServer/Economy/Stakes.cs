namespace Tarvo.LocalServer.Economy;

/// <summary>
/// Chips that were paid for a game which is not decided yet. Games live in memory only, so the stakes that are still open when
/// the server starts belong to none any more, and go back.
/// </summary>
sealed class Stakes : Feature
{
    sealed class Ledger
    {
        public List<Stake> Open { get; set; } = [];
    }

    public IReadOnlyList<Stake> Open => Server.State<Ledger>().Open;

    protected internal override void Start() => GiveBack([.. Open]);

    /// <summary>Notes chips that the player pays in this step of the server.</summary>
    /// <param name="refund">The reward as which they would come back.</param>
    public Stake Note(Player player, long chips, REWARD_CLAIM_TYPES refund = REWARD_CLAIM_TYPES.MAINTENANCE_GIVEBACK)
    {
        var stake = new Stake(player.Id, chips, refund);
        if (chips > 0) Server.State<Ledger>().Open.Add(stake);
        return stake;
    }

    /// <summary>The game has decided about them.</summary>
    /// <returns>The chips of those that were still open.</returns>
    public long Close(params IEnumerable<Stake> stakes) => stakes.Where(Remove).Sum(stake => stake.Chips);

    /// <summary>Returns those that are still open, as one reward for each player.</summary>
    public void GiveBack(IReadOnlyCollection<Stake> stakes)
    {
        foreach (var owed in stakes.Where(Remove).GroupBy(stake => (stake.PlayerId, stake.Refund), stake => stake.Chips))
        {
            if (Server.Players.Find(owed.Key.PlayerId) is not { } player) continue;
            if (player.IsComputer) player.Earn(owed.Sum());
            else Server.Get<Rewards>().Refund(player, owed.Key.Refund, owed.Sum());
        }
    }

    bool Remove(Stake stake) => Server.State<Ledger>().Open.Remove(stake);
}

/// <summary>One payment. It is no record, because two equal payments are two stakes.</summary>
sealed class Stake(int playerId, long chips, REWARD_CLAIM_TYPES refund)
{
    public int PlayerId => playerId;
    public long Chips => chips;
    public REWARD_CLAIM_TYPES Refund => refund;
}
