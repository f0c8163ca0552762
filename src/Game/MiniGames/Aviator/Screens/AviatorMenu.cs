using Tarvo.Game.MiniGames.FreePlays;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Aviator.Screens;

[Menu(Menus.Aviator)]
public sealed class AviatorMenu : BaseOfMiniGameMenu<AviatorConfigViewModel, AviatorResponseViewModel>
{
    /// <summary>By tab: day and dusk.</summary>
    static readonly VectorSprite[] backgroundSprites =
    [
        Grounds.Glow(1300, 850, 0.4f, "#3FB4E8", "#1B6DB0", "#0C2C5C"),
        Grounds.Glow(1300, 850, 0.4f, "#F08A6C", "#9C3F7E", "#33184F"),
    ];

    readonly AviatorMiniGameMachine machine = new();

    /// <summary>Enter starts a flight and cashes out.</summary>
    protected internal override Button? MainButton => machine.Tabs.Find(tab => tab.IsOnScreen) switch
    {
        { IsRunning: true } tab => tab.Object.InChildren<AviatorPlayButton>()?.ExitButton,
        SpecialAviatorTab tab => tab.ActionButton.Button,
        _ => null,
    };

    protected override AD_PLACES AdPlace => AD_PLACES.aviator_insterstitial;
    protected override bool AdEvaluateAdEligibility => !machine.Tabs.Exists(tab => tab.IsRunning);

    protected override Part[] Build()
    {
        var (chips, free) = (new SpecialAviatorTab(machine), new RewardedAviatorTab(machine));
        var tabs = new FreePlayTabs(machine.MiniGameType, chips, free, free.FreePlays);
        machine.Tabs.AddRange(chips, free);
        machine.GameButtons.AddRange(tabs.Toggles);
        machine.GameCanvasGroups.Add(free.FreePlays.VideoGroup);
        machine.AutoActionButton = chips.ActionButton;
        tabs.Bar.OnTabChangeEvent += index => machine.Frame.Background.Sprite = backgroundSprites[index];

        var balances = new MenuHeader(STORE_PATHS.AVIATOR_CHIP_BUTTON, STORE_PATHS.AVIATOR_TARVO_MONEY_BUTTON);
        var parts = Framed(machine,
            new(T("LOBBY.MINI.AVIATOR"), backgroundSprites[0], balances, tabs.Game) { Leaderboard = LEADERBOARD_TYPES.AVIATOR });
        Object.Add(new RewardedCycleController<AviatorConfigViewModel, AviatorResponseViewModel>(machine, free.Plane, tabs.Updater));
        return parts;
    }

    protected override void OnAfterShow(object? param) => AnalyticFactory.AviatorScreenOpened();
}
