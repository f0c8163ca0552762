namespace Tarvo.Game.Store;

/// <summary>Stops all balances that are shown, on any screen, until the prize that they would give away is known.</summary>
public sealed class BalanceHold
{
    bool isOn;

    public void Begin() => Set(true);

    public void End() => Set(false);

    void Set(bool isWanted)
    {
        if (isOn == isWanted) return;
        isOn = isWanted;
        IAPBtnFeature.OnHold.Execute(isWanted);
    }
}
