namespace Tarvo.Game.Teams.Screens;

/// <summary>A place in a ranking of the team events: who, what the place earns, and the cups.</summary>
abstract class BaseTeamEventListItem : BaseTarvoMonoBehaviour
{
    public const float Height = 104;

    readonly Label nameTxt = Title("", 28).Cuttable(), itemCollectedText = Title("", 32, Palette.Gold);
    readonly Label rankText = Title("", 28, Palette.MedalText, TextAlign.Center);
    readonly Image background = Panel(Plates.Row), rankMedalImage = Panel(Plates.Medal(1));

    protected ProductStrip Rewards { get; } = ProductRow(size: 84);

    protected Part[] Line(Component picture, Part prize) =>
    [
        background.Fill(),
        Row(rankMedalImage.Sized(60, 60).With(rankText.Fill()), picture.Sized(80, 80), nameTxt.Grow(), prize,
            TeamCupIcon.Before(itemCollectedText).Gaps(8, new Padding(40, 0, 0, 0)).Sized(230)
        ).Gaps(20, new Padding(22, 0, 20, 0)).Fill(),
    ];

    protected void Show(int rank, string name, int cups, bool isMine)
    {
        (rankText.Text, nameTxt.Text, itemCollectedText.Text) = ($"{rank}", name, StringUtils.ToDotNumber(cups));
        rankMedalImage.Sprite = Plates.Medal(rank);
        background.Sprite = isMine ? Plates.BestRow : Plates.Row;
    }

    protected static IReadOnlyList<ProductItem> PrizeOf(int rank, IEnumerable<TeamEventReward> rewards) =>
        rewards.FirstOrDefault(reward => reward.Rank == rank)?.Rewards ?? [];
}
