using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.MiniGames;

/// <summary>The screen of a game that is played for chips. It can't be left while a play runs.</summary>
public abstract class BaseOfMiniGameMenu<TConfig, TResponse> : BaseOfMenu
    where TConfig : BaseOfMiniGameConfigViewModel where TResponse : BaseOfMiniGameResponseViewModel
{
    static readonly AUTO_LB[] allowedAutoLbs = [AUTO_LB.INTERSTITIAL_AD, AUTO_LB.RATE_US, AUTO_LB.REDIRECT_MINI_GAME_APP];

    public MachineState State => MiniGameMachine.State;
    public MiniGameMachine<TConfig, TResponse> MiniGameMachine { get; private set; } = null!;

    protected abstract bool AdEvaluateAdEligibility { get; }
    protected abstract AD_PLACES AdPlace { get; }

    /// <summary>During a play it ends an automatic run, after which the player can leave.</summary>
    public override void ReturnPreviousMenu()
    {
        if (!MiniGameMachine.IsRunning || MiniGameMachine.IsOverdue) base.ReturnPreviousMenu();
        else if (MiniGameMachine.AutoActionButton is { IsAutoRun: true } button) button.SetState(false);
    }

    /// <summary>What <c>Build</c> returns.</summary>
    protected Part[] Framed(MiniGameMachine<TConfig, TResponse> machine, MiniGameFrame frame)
    {
        machine.Frame = frame.Fill();
        frame.BackWanted += ReturnPreviousMenu;
        MiniGameMachine = Object.Add(machine);
        return [frame];
    }

    protected virtual void OnConfig(TConfig config) { }

    protected override void OnBeforeShow(Action<bool> onComplete, object? param)
    {
        Listen(MiniGameMachine.OnConfigEvent, OnConfig);
        Listen<Action>(it => MiniGameMachine.OnGameComplete += it, it => MiniGameMachine.OnGameComplete -= it, OnMachineComplete);
        this.ListenToVariables(OfferRating, UserVariableNames.CAN_SHOW_RATING);
        AudioManager.SetMusic(Music.MiniGames);
        AdMedianHelper.Instance.EvaluateAdEligibility = () => AdEvaluateAdEligibility;
        AutoLBManager.Instance.Setup(new AutoLbArgs(allowedAutoLbs, AdPlace, Menu));
        base.OnBeforeShow(onComplete, param);
    }

    protected override void OnBeforeHide(Action<bool> onComplete)
    {
        AudioManager.SetDefaultMusic();
        base.OnBeforeHide(onComplete);
    }

    void OnMachineComplete() => AutoLBManager.Instance.ShowAnyPopup();

    // Not during a play: the dialog could cover the button that saves the stake. The pop-ups after the play offer it too.
    void OfferRating()
    {
        if (!MiniGameMachine.IsRunning && OnlineSettings.AppConfigs.RateSettings.ShowStandalone) MenuManager.NavigateTo(Menus.Rateus);
    }
}
