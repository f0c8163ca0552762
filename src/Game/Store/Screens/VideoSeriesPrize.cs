/*
 * Draws one stop of the video series. Small and Big are the ways to make one: they choose the
 * size, the heading and the picture, and Build lays both kinds out alike, as a plate, the content
 * and a badge for the state. The state is fixed at creation, so progress takes a new prize, which
 * RoadVideoSeries makes on each refresh.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.Store.Screens;

/// <summary>What one video of the series pays, and whether it is paid, comes next or lies further ahead.</summary>
public sealed class VideoSeriesPrize : View
{
    const int BigChest = 4;
    const float PaidAlpha = 0.45f;

    readonly IReadOnlyList<ProductItem> rewards;
    readonly Part heading, picture;
    readonly Vector2 size;

    VideoSeriesPrize(IReadOnlyList<ProductItem> rewards, RewardedStatus state, Vector2 size, Part heading, Part picture) =>
        (this.rewards, State, this.size, this.heading, this.picture) = (rewards, state, size, heading, picture);

    public enum RewardedStatus { AVAILABLE, NEXT_IN_LINE, ALREADY_REWARDED }

    public RewardedStatus State { get; }

    /// <summary>
    /// It has no heading. The picture shows the first reward alone, though the text names the whole
    /// group, and an empty list gets the gift box.
    /// </summary>
    public static VideoSeriesPrize Small(IReadOnlyList<ProductItem> rewards, RewardedStatus state) =>
        new(rewards, state, new(230, 240), default, Panel(rewards is [var first, ..] ? Splendor.PictureOf(first) : Things.GiftBox).Grow());

    /// <summary>
    /// The chest opens only once it is paid; as the next in line it is still drawn locked.
    /// </summary>
    public static VideoSeriesPrize Big(IReadOnlyList<ProductItem> rewards, RewardedStatus state) => new(rewards, state, new(400, 520),
        Title(T("VIDEO_SERIES.BIG_PRIZE"), 40, align: TextAlign.Center).Over(SoftShadow),
        Group(
            Panel(Splendor.Rays).AtCenter(0, 0, 380, 380),
            Panel(UICommonSprites.GetChestSprite(BigChest, isLocked: state != RewardedStatus.ALREADY_REWARDED)).AtCenter(0, 0, 280, 280)
        ).Sized(height: 0).Grow());

    protected override Part[] Build()
    {
        this.Sized(size.X, size.Y);
        // The letters are a tenth of the width: 23 on a small prize, 40 on the big one.
        var prizeTxt = Title(Words.From(() => ProductItemUtils.ToStringProductGroup(rewards)), size.X / 10, Palette.Gold, TextAlign.Center);
        var content = Group(Column(heading, picture, prizeTxt.Wrapped().Over(SoftShadow)).Gaps(4, new Padding(10, 24, 10, 20))).Fill();
        // Only this group fades on a paid prize. The plate and the check mark lie outside it and
        // keep their full strength.
        content.Alpha = State == RewardedStatus.ALREADY_REWARDED ? PaidAlpha : 1;
        return
        [
            Panel(State == RewardedStatus.NEXT_IN_LINE ? Plates.BestRow : Plates.Offer).Fill(),
            content,
            State switch
            {
                RewardedStatus.NEXT_IN_LINE => Tag(T("VIDEO_SERIES.NEXT")).AtHead(0, 0),
                RewardedStatus.ALREADY_REWARDED => Icon(Icons.CheckCircle, Palette.Gain).AtRight(10, 10, 64, 64),
                _ => (Part)Panel(Things.Lock).AtRight(12, 12, 44, 44),
            },
        ];
    }
}
