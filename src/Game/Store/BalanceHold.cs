namespace Tarvo.Game.Store;

/// <summary>Stops all balances that are shown, on any screen, until the prize that they would give away is known.</summary>
/// <param name="ownChips">The balance of a game that counts its own wins. It goes on, and no other balance shows more than it does.</param>
public sealed class BalanceHold(IAPBtnFeature? ownChips = null)
{
    /// <summary>One has begun or ended.</summary>
    public static readonly Channel<BalanceHold> OnChange = new("internal-holdbalances");

    static readonly EngineLocal<List<BalanceHold>> running = new(() => []);

    readonly IAPBtnFeature? ownChips = ownChips;
    long chips, money;

    /// <summary>Whether a balance has to wait.</summary>
    public static bool Stops(IAPBtnFeature balance) => running.Value.Exists(hold => hold.ownChips != balance);

    /// <summary>What a balance that only now comes on screen may show without giving a prize away.</summary>
    public static long Known(IAPBtnFeature.TYPE type)
    {
        var isChip = type == IAPBtnFeature.TYPE.CHIP;
        var balance = (isChip ? GameManager.Account?.Chip : GameManager.Account?.TarvoMoney) ?? 0;
        foreach (var hold in running.Value)
            balance = Math.Min(balance, isChip ? hold.ownChips?.CurrentBalance ?? hold.chips : hold.money);
        return balance;
    }

    public void Begin()
    {
        if (running.Value.Contains(this)) return;
        (chips, money) = (Known(IAPBtnFeature.TYPE.CHIP), Known(IAPBtnFeature.TYPE.TARVO_MONEY));
        running.Value.Add(this);
        OnChange.Execute(this);
    }

    public void End()
    {
        if (running.Value.Remove(this)) OnChange.Execute(this);
    }
}
