/*
 * Lays out the scratch-card menu and runs its short shows. Build makes the two offers, the page
 * switch, the loss notice and the skip area, and ties them to handlers in the menu's logic. That
 * logic calls ShowBought after an accepted purchase and ShowLoss after a blank card, while
 * ClearShow undoes the changes of both.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.ScratchAndWin.Screens;

partial class ScratchAndWinMenu
{
    BuyableScratchCardChips gold = null!;
    BuyableScratchCardRewarded blue = null!;
    UIUpdaterByState pages = null!;
    OpacityGroup offers = null!, loseFilter = null!;
    Button skipArea = null!;

    protected override Part[] Build()
    {
        offers = Group(Row(gold = new(OnClickBuyCard), blue = new(OnClickBuyCard)).Gaps(64).Centered().Fill()).Fill();
        // The pages follow the order of CARD_STATE: the offers for BUY_CARD, then the scratch card
        // for SCRATCH_CARD.
        pages = new(Group(offers).Fill().Arrives(0), scratchCardManager.Fill());
        machine.GameCanvasGroups.Add(offers);
        scratchCardManager.OnComplete += ScratchCardOnComplete;
        var balances = new MenuHeader(STORE_PATHS.SCRATCH_AND_WIN_CHIP_BTN, STORE_PATHS.SCRATCH_AND_WIN_TARVO_MONEY_BTN);
        var frame = new MiniGameFrame(T("LOBBY.MINI.SCRATCH_AND_WIN"), ScratchArt.Ground, balances, Group(pages.Stack().Fill(0, 0, 0, 36)))
        {
            Leaderboard = LEADERBOARD_TYPES.SCRATCH_N_WIN,
            GameWidth = 1440,
        };
        skipArea = New<Button>("Skip", New<HitArea>("Area").Fill()).Fill().Hidden().OnClick(SkipLoss).Repeating();
        return [.. Framed(machine, frame), loseFilter = LoseFilter().Hidden(), skipArea];
    }

    static OpacityGroup LoseFilter() => Splendor.Untouchable(
        Panel(Plates.Shade).Fill(),
        Column(
            Title(T("SCRATCH_AND_WIN.LOST"), 68, align: TextAlign.Center),
            Note(T("SCRATCH_AND_WIN.TRY_AGAIN"), 32, TextAlign.Center)
        ).Gaps(8, 44).On(Plates.Offer).AtCenter(0, 60, 860));

    /// <summary>The bought card comes forward, and the offers make way for the fan.</summary>
    void ShowBought(SCRATCH_CARD_TYPE type)
    {
        AudioManager.Play(SOUNDS.BONUS_COIN);
        // The offers fade from 0.65 to 0.95 seconds, so they are gone just before PlayCard turns
        // the page at 1 second.
        new Sequence(this)
            .Append((type == gold.CardType ? gold.Rect : blue.Rect).ScaleTo(1.06f, 0.4).Ease(Ease.OutBack))
            .Insert(SetupSeconds - 0.35, offers.FadeTo(0, 0.3));
    }

    void ShowLoss()
    {
        loseFilter.Alpha = 0;
        loseFilter.Object.SetActive(true);
        // The notice is full at 0.5 seconds, starts to fade at 2 and ends the game at 2.3.
        new Sequence(this)
            .Append(loseFilter.FadeTo(1, 0.5))
            .Call(() => AudioManager.Play(SOUNDS.MG_SW_LOSE))
            .Insert(2, loseFilter.FadeTo(0, 0.3))
            .OnComplete(CompleteGame);
    }

    void ClearShow()
    {
        // Running tweens must die first, or they would overwrite the values that are reset below.
        Tween.KillAll(this);
        loseFilter.Object.SetActive(false);
        skipArea.Object.SetActive(false);
        (offers.Alpha, gold.Rect.Scale, blue.Rect.Scale) = (1, Vector3.One, Vector3.One);
    }
}
