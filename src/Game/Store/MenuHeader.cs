using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Store;

/// <summary>Both balances, each with a plus that leads to its tab of the store.</summary>
/// <param name="iapPath">With it, a store button stands behind them.</param>
public sealed class MenuHeader(STORE_PATHS chipPath, STORE_PATHS tmPath, STORE_PATHS? iapPath = null) : View
{
    /// <summary>Short amounts, for where there is little room.</summary>
    public IAPBtnFeature.CHIP_STRING_FORMAT Format { get; init; } = IAPBtnFeature.CHIP_STRING_FORMAT.LONG;

    /// <summary>Asked before the store opens. A check that refuses tells the player why.</summary>
    public Func<bool> MayOpenStore { get; init; } = () => true;

    public IAPBtnFeature ChipBalance { get; private set; } = null!;

    protected override Part[] Build() =>
    [
        Row(
            ChipBalance = Balance(IAPBtnFeature.TYPE.CHIP, chipPath, StoreMenu.TABS.CHIP),
            Balance(IAPBtnFeature.TYPE.TARVO_MONEY, tmPath, StoreMenu.TABS.TARVO_MONEY),
            iapPath is { } path ? Button(Plates.Orange, Icons.Cart).OnClick(() => OpenStore(path, StoreMenu.TABS.CHIP)) : null
        ).Gaps(18),
    ];

    IAPBtnFeature Balance(IAPBtnFeature.TYPE type, STORE_PATHS path, StoreMenu.TABS tab) =>
        new(type) { ChipStringFormat = Format, MoreWanted = () => OpenStore(path, tab) };

    void OpenStore(STORE_PATHS path, StoreMenu.TABS tab)
    {
        if (MayOpenStore()) StoreMenu.OpenStore(path, tab);
    }
}
