/*
 * Offers the blue card for a rewarded video instead of chips. SetData picks the card to be had,
 * Controls puts the video button below it, and BuyChosen runs from that button's VideoCompleted
 * callback, so the play comes after the video.
 */
using Tarvo.Game.MiniGames.FreePlays;
using static Tarvo.Game.MiniGames.ScratchAndWin.ScratchAndWinConfigViewModel;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>The blue card, which costs a video.</summary>
public sealed class BuyableScratchCardRewarded(Action<ScratchCard> buy) : BuyableScratchCard(buy)
{
    public override SCRATCH_CARD_TYPE CardType => SCRATCH_CARD_TYPE.BLUE_SCRATCHER;
    public override bool IsActivatable => OnlineSettings.AdConfigs.RewardedVideoEnable;
    protected override VectorSprite Picture => Things.GiftBox;

    /// <summary>
    /// The first card with a price of 0 is taken; without one, Choose gets null. The bet percentage
    /// plays no part here.
    /// </summary>
    public override void SetData(IReadOnlyList<ScratchCard> cards, float betPercentage) =>
        Choose(cards.FirstOrDefault(card => card.BetReward == 0));

    protected override ColumnLayout Controls(Button infoBtn) => Column(
        Row(
            Column(Note(T("SCRATCH_AND_WIN.PRICE"), align: TextAlign.Center), Title(T("FREE"), 40, Palette.Gain, TextAlign.Center))
                .Centered().On(Look.Well).Sized(height: 120).Grow(),
            infoBtn).Gaps(14),
        new FreePlayVideoBtn(AD_PLACES.scratch_and_win_rewarded_video) { TextSize = 42, VideoCompleted = _ => BuyChosen() }
            .Sized(height: 104));
}
