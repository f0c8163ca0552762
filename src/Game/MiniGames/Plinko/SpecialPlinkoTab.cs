using Tarvo.Game.MiniGames.Bets;
using Tarvo.Game.MiniGames.FreePlays;
using Tarvo.Game.MiniGames.SlotMachine;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Plinko;

/// <summary>Drops for a stake, as many at once as the player likes. Its screen places the slider and the button.</summary>
public sealed class SpecialPlinkoTab : PlinkoTab
{
    const int MostAtOnce = 50;

    /// <summary>1 while the free stake stands before those of the configuration.</summary>
    int freeStakes;

    public SpecialPlinkoTab(BasePlinkoMachine machine, Plate cabinet) : base(machine, cabinet) => Helper = new(BetController, PlayButton)
    {
        StorePath = STORE_PATHS.PLINKO_INSUFFICIENT_CHIP,
        InsufficientChipKey = "PLINKO.INSUFFIENCT_CHIP",
        // The balance falls only with the answer to a drop.
        IsChipInsufficient = () => Config != null
            && machine.Frame.ChipBtn.CurrentBalance < (AwaitedDrops + 1) * BetController.CurrentBetAmount,
        Request = NextRequest,
        IsRunning = () => IsRunning,
        IsPlayable = () => ConcurrentResponseCount < MostAtOnce,
    };

    public ScrollSliderBetController BetController { get; } = new();
    public PlinkoPlayButton PlayButton { get; } = new();
    public bool AddRewardedOptionToBets { get; init; }

    /// <summary>Makes the request of a drop from the indexes of its stake and of the configuration.</summary>
    public Func<int, int, AbstractSFSZoneRequest> GetPlayRequestFunc { get; init; } =
        (betIndex, configIndex) => new PlinkoPlayRequest(betIndex, configIndex, BetableMiniGameType.Special);

    public override BetableMiniGameType Type => BetableMiniGameType.Special;
    protected override bool IsMultiPlayAvailable => true;

    public override void Initialize()
    {
        base.Initialize();
        if (Config is not { } config) return;
        freeStakes = AddRewardedOptionToBets && config.IsRewardedActive ? 1 : 0;
        var hasFreePlays = freeStakes > 0 && config.RewardedMiniGameData.RemainingPlayCount > 0;
        var opensFree = RewardedCycleMenuUpdater.GetDefaultTabIndex(MiniGameTypes.PLINKO, hasFreePlays) > 0;
        BetController.SetBetAmounts([.. new long[freeStakes], .. config.BetAmounts], opensFree ? 0 : config.BetPercentage * Account.Chip);
    }

    protected override void OnResponse(PlinkoResponseViewModel response)
    {
        if (response is { IsItMe: true, ResultCode: MinigameResultcode.Successful })
            MiniGameMachine.UpdateChipAndExperience(-response.BetAmount, isUpdateExperience: false);
        base.OnResponse(response);
    }

    protected override void Proceed(PlinkoResponseViewModel response)
    {
        base.Proceed(response);
        Helper!.UpdateButtonState(true);
    }

    protected override void OnGameComplete()
    {
        base.OnGameComplete();
        PlayButton.OnGameCompleted(Board.BigWin);
    }

    // An automatic run ends when the slider is moved to the free stake.
    AbstractSFSZoneRequest? NextRequest()
    {
        if (Config is not { } config || BetController.CurrentBetAmount == 0) return null;
        AnalyticFactory.ChipAffectedByPlinko(-BetController.CurrentBetAmount, TypeName);
        return GetPlayRequestFunc(BetController.CurrentIndex - freeStakes, config.ConfigIndex);
    }
}

public sealed class PlinkoPlayButton : SlotMachineSpinButton
{
    protected override bool IsMultiPlayAvailable => true;

    protected override string GetLocalizationLockKey(STATES state) =>
        state == STATES.MANUAL_RUN ? "PLINKO.PLAY" : base.GetLocalizationLockKey(state);

    protected override void OnMachineRun(STATES state) => AnalyticFactory.SpecialPlinkoPlayButtonClicked();
}
