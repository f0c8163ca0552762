namespace Tarvo.Game.Teams.Screens;

/// <summary>A place in a ranking of the team events: who, what the place earns, and the cups.</summary>
abstract class BaseTeamEventListItem : BaseTarvoMonoBehaviour
{
    public const float Height = 104;

    readonly Label nameTxt = Title("", 28).Cuttable(), itemCollectedText = Title("", 32, Palette.Gold);
    readonly RankMark rankMark = new();
    readonly Image background = Panel(Plates.Row);

    protected ProductStrip Rewards { get; } = ProductRow(size: 84);

    protected Part[] Line(Component picture, Part prize) =>
    [
        background.Fill(),
        Row(rankMark, picture.Sized(80, 80), nameTxt.Grow(), prize,
            TeamCupIcon.Before(itemCollectedText).Gaps(8, new Padding(16, 0, 0, 0)).Sized(170)
        ).Gaps(16, new Padding(16, 0, 20, 0)).Fill(),
    ];

    protected void Show(int rank, string name, int cups, bool isMine)
    {
        (rankMark.Place, nameTxt.Text, itemCollectedText.Words) = (rank, name, StringUtils.ToDotNumber(cups));
        background.Sprite = isMine ? Plates.BestRow : Plates.Row;
    }

    public static IReadOnlyList<ProductItem> PrizeOf(int rank, IEnumerable<TeamEventReward> rewards) =>
        rewards.FirstOrDefault(reward => reward.Rank == rank)?.Rewards ?? [];
}
