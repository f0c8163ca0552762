namespace Tarvo.Game.Store;

/// <summary>Stops all balances that are shown, on any screen, until the prize that they would give away is known.</summary>
/// <param name="ownChips">Of a game that counts its wins itself, as the player sees them. It goes on, and the others know no more.</param>
public sealed class BalanceHold(IAPBtnFeature? ownChips = null)
{
    /// <summary>One has begun or ended.</summary>
    public static readonly Channel<BalanceHold> OnChange = new("internal-holdbalances");

    static readonly EngineLocal<List<BalanceHold>> running = new(() => []);

    readonly IAPBtnFeature? ownChips = ownChips;
    long chips, money;

    /// <summary>Whether a balance has to wait.</summary>
    public static bool Stops(IAPBtnFeature balance) => running.Value.Exists(hold => hold.ownChips != balance);

    /// <summary>What the player can know of a balance that only now comes on screen.</summary>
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
