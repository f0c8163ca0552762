/*
 * Takes a scratch card from purchase to payout. OnClickBuyCard remembers the card and sends the
 * request; OnResponse checks the answer, takes the stake, stores the prize and starts PlayCard.
 * When the card is scratched, ScratchCardOnComplete starts PlayReward, which leads to ShowWin or
 * ShowLoss, and both end in CompleteGame. The fields selectedScratch and prize carry the play
 * between these steps, and ScratchCardState tells which page is open. BackToBuying is the common
 * reset, also used when the menu hides or a new config arrives.
 */
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;
using static Tarvo.Game.MiniGames.ScratchAndWin.ScratchAndWinConfigViewModel;

namespace Tarvo.Game.MiniGames.ScratchAndWin.Screens;

/// <summary>Sells scratch cards and plays out what the server has put on them.</summary>
[Menu(Menus.ScratchAndWin)]
public sealed partial class ScratchAndWinMenu : BaseOfMiniGameMenu<ScratchAndWinConfigViewModel, ScratchAndWinResponseViewModel>
{
    const double SetupSeconds = 1, RewardSeconds = 2, OffsetBetweenCycles = -0.04;

    readonly ScratchAndWinMiniGameMachine machine = new();
    readonly ScratchCardManager scratchCardManager = new();
    ScratchCard? selectedScratch;
    ProductItem? prize;

    public enum CARD_STATE { BUY_CARD, SCRATCH_CARD }

    public CARD_STATE ScratchCardState
    {
        get;
        private set => pages.SetState(field = value);
    }

    protected internal override Button MainButton =>
        ScratchCardState == CARD_STATE.BUY_CARD ? gold.BuyButton : scratchCardManager.Fan.MiddleCard;

    protected override AD_PLACES AdPlace => AD_PLACES.scratch_and_win_interstitial;
    protected override bool AdEvaluateAdEligibility => !scratchCardManager.IsScratching;

    /// <summary>
    /// With a card out, going back closes the game rather than the menu, and does nothing while the
    /// machine runs.
    /// </summary>
    public override void ReturnPreviousMenu()
    {
        if (ScratchCardState == CARD_STATE.BUY_CARD) base.ReturnPreviousMenu();
        else if (!machine.IsRunning) CompleteGame();
    }

    protected override void OnAfterShow(object? param)
    {
        Listen(machine.OnResponseEvent, OnResponse);
        Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        Listen(SettingsChannels.OnSetGameSettings, ShowOffers);
    }

    protected override void OnAfterHide() => BackToBuying();

    protected override void OnConfig(ScratchAndWinConfigViewModel config)
    {
        BackToBuying();
        // An offer that the config lacks keeps its old data, but ShowOffers hides it.
        foreach (var offer in (BuyableScratchCard[])[gold, blue])
            if (config.ScratchCardsDict.TryGetValue(offer.CardType, out var cards)) offer.SetData(cards, config.BetPercentage);
        ShowOffers();
    }

    /// <summary>The blue card goes with the last video of the day, when it has been played, and comes back with the next.</summary>
    void ShowOffers()
    {
        if (machine.IsRunning || machine.CurrentConfig is not { } config) return;
        foreach (var offer in (BuyableScratchCard[])[gold, blue])
            offer.Object.SetActive(offer.IsActivatable && config.ScratchCardsDict.ContainsKey(offer.CardType));
    }

    // During a play the account has the prize already, which neither the button nor the balance must give away.
    void OnUserVariablesUpdate()
    {
        // Taking the smaller value lets the shown balance fall but not rise: with 900 shown and
        // 5900 in the account, 900 stays.
        if (!machine.IsRunning) gold.UpdateButtons();
        else if (ScratchCardState == CARD_STATE.SCRATCH_CARD)
            machine.Frame.ChipBtn.SyncBalance(Math.Min(machine.Frame.ChipBtn.CurrentBalance, Account.Chip));
    }

    void OnClickBuyCard(ScratchCard card)
    {
        if (machine.IsRunning || machine.CurrentConfig is not { } config) return;
        // Must be set before the request goes out, because OnResponse reads the card from here.
        selectedScratch = card;
        // A card with a stake of 0 passes this check with an empty balance and is sent as a video
        // play.
        if (Account.Chip >= card.BetReward)
            new ScratchAndWinPlayRequest(config.ConfigIndex, card.Index, isForVideo: card.BetReward == 0).Send();
        else StoreMenu.OpenStore(STORE_PATHS.SCRATCH_AND_WIN_INSUFFIENCT_CHIP, StoreMenu.TABS.CHIP);
    }

    void OnResponse(ScratchAndWinResponseViewModel response)
    {
        if (response.ResultCode != MinigameResultcode.Successful) return;
        // Checked before the stake is taken from the display, and PlayCard relies on it when it
        // looks up a prize for each field.
        if (selectedScratch is not { } card || !card.CanShow(response))
        {
            machine.Abort($"No card has the fields {string.Join(' ', response.ItemIndexes)} and the prize {response.RewardIndex}");
            return;
        }
        if (card.BetReward > 0) machine.UpdateChipAndExperience(-card.BetReward, isUpdateExperience: false);
        // Null means a blank card; the later steps choose between win and loss by it alone.
        prize = card.PrizeAt(response.RewardIndex);
        ShowBought(card.Type);
        StartRoutine(PlayCard(card, response), nameof(PlayCard));
    }

    IEnumerator<Wait> PlayCard(ScratchCard card, ScratchAndWinResponseViewModel response)
    {
        yield return Wait.Seconds(SetupSeconds);
        ScratchCardState = CARD_STATE.SCRATCH_CARD;
        // Balance updates that came during the setup were skipped, as the state was still
        // BUY_CARD, so the display catches up here.
        OnUserVariablesUpdate();
        scratchCardManager.Initialize(
            card.Sheet,
            [.. response.ItemIndexes.Take(card.NumberOfPins).Select(index => new ScratchItemArgs(index, card.PrizeAt(index)!))],
            response.RewardIndex);

        var rubbing = Wait.Until(() => scratchCardManager.IsScratching);
        // The loop has no end of its own; BackToBuying stops it by the routine's name.
        while (true)
        {
            yield return rubbing;
            AudioManager.Play(SOUNDS.MG_SW_SCRATCH);
            // Waits 0.04 seconds less than the sound lasts, so the next cycle overlaps its end and
            // leaves no gap.
            yield return Wait.Seconds(MiniGameSounds.Scratch.Length + OffsetBetweenCycles);
        }
    }

    void ScratchCardOnComplete()
    {
        if (prize != null) AudioManager.Play(SOUNDS.MEDIUM_CHIMES);
        // Only a loss can be skipped; a win always waits the full RewardSeconds.
        skipArea.Object.SetActive(prize == null);
        StartRoutine(PlayReward(), nameof(PlayReward));
    }

    IEnumerator<Wait> PlayReward()
    {
        yield return Wait.Seconds(RewardSeconds);
        if (prize == null) ShowLoss();
        else ShowWin(prize);
    }

    /// <summary>The first press brings the bad news at once. When it stands there, the next one brings the offers.</summary>
    void SkipLoss()
    {
        // While the notice is visible but still fading, its alpha is below 1 and a press does
        // nothing.
        if (!loseFilter.Object.ActiveSelf)
        {
            // Otherwise the waiting routine would call ShowLoss a second time.
            StopRoutine(nameof(PlayReward));
            ShowLoss();
        }
        else if (loseFilter.Alpha >= 1) CompleteGame();
    }

    // The account holds the prize already.
    void ShowWin(ProductItem product)
    {
        AudioManager.Play(SOUNDS.MG_SW_WIN);
        // The claim screen gets the balances from before the prize: an account of 5900 chips with
        // a prize of 5000 chips gives 900, and the other currency is passed unchanged.
        MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(
            product, Account.Chip - Won(PRODUCT_TYPES.CHIP), Account.TarvoMoney - Won(PRODUCT_TYPES.TARVO_MONEY))
        {
            OnAnimComplete = CompleteGame,
        });

        long Won(PRODUCT_TYPES type) => product.ProductType == type ? product.Value : 0;
    }

    void CompleteGame()
    {
        // Several paths lead here, such as the notice's end, a press and the back button. The
        // first resets the state, so a later call does nothing.
        if (ScratchCardState != CARD_STATE.SCRATCH_CARD) return;
        BackToBuying();
        gold.UpdateButtons();
        machine.OnGameCompleted();
        // ShowOffers returns early while the machine runs, so it comes after the machine has been
        // told that the game is over.
        ShowOffers();
    }

    void BackToBuying()
    {
        // The routine goes before its sound, so that it can't start the sound again.
        StopRoutine(nameof(PlayCard));
        StopRoutine(nameof(PlayReward));
        AudioManager.Stop(SOUNDS.MG_SW_SCRATCH);
        ClearShow();
        ScratchCardState = CARD_STATE.BUY_CARD;
    }
}
