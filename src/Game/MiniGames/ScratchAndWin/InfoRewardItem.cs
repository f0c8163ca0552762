/*
 * Shows one prize as a row of picture, amount and weight; Build makes the parts that Show fills,
 * so it has to run first.
 */
namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>A row of the table of prizes.</summary>
public sealed class InfoRewardItem : View
{
    public const float Height = 58;

    Image logo = null!;
    Label valueText = null!, probabilityText = null!;

    /// <summary>
    /// For chips the index picks the sign, so it must be the prize's place in its card to match the
    /// sign on the fields.
    /// </summary>
    public void Show(ScratchAndWinConfigViewModel.Item prize, int index)
    {
        // A prize without products leaves no picture and an empty text.
        var product = prize.ProductItems.FirstOrDefault();
        logo.Sprite = product == null ? null : ScratchArt.PictureOf(product, index);
        valueText.Words = Words.From(() => product?.GetLocalizatedText(isChipShort: false) ?? "");
        probabilityText.Words = T("SCRATCH_AND_WIN.REWARD_TIMES", StringUtils.ToDotNumber(prize.ItemProbability));
    }

    protected override Part[] Build() =>
    [
        Row(logo = New<Image>("Logo").Sized(46, 46), valueText = Title("", 26, Palette.Gold).Grow(), probabilityText = Label("", 26))
            .Gaps(14).On(Plates.UnderLine),
    ];
}
