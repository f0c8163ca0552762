/*
 * Arranges a group for each bet type and hands all of them the same options, from which each takes
 * its own. Build fills betGroups, so it must have run before Initialize or BetButtons can reach
 * any button.
 */
namespace Tarvo.Game.MiniGames.Dice;

/// <summary>The board of one game. It has a place for every bet type; the configuration says which are played.</summary>
public sealed class DiceLayout(DiceGameType gameType) : View
{
    const float Gap = 16;

    readonly List<DiceBetGroup> betGroups = [];
    RowLayout sevens = null!;

    public DiceGameType GameType => gameType;
    public IEnumerable<DiceBetButton> BetButtons => betGroups.SelectMany(group => group.BetButtons);

    public void Initialize(IReadOnlyList<DiceBetOption> options, Action<int> onBet, UIRect headerChip)
    {
        foreach (var group in betGroups) group.Initialize(options, onBet, headerChip);
        // Comes after the groups, since their Initialize decides which are active. Without this
        // the row would stay active with both of its groups hidden.
        sevens.Object.SetActive(sevens.Object.Children.Any(group => group.ActiveSelf));
    }

    protected override Part[] Build() =>
    [
        Column(
            Bets(BetType.SUM).Grow(1.72f),
            sevens = Row(Bets(BetType.SUM_UNDER_OR_OVER_7).Grow(2), Bets(BetType.SUM_EQUAL_7).Grow(1.05f)).Gaps(Gap).Stretched().Grow(),
            Bets(BetType.SUM_EVEN_OR_ODD).Grow(),
            Bets(BetType.COUNT_EVEN).Grow(),
            Bets(BetType.COUNT_ODD).Grow()
        ).Gaps(Gap),
    ];

    DiceBetGroup Bets(BetType type)
    {
        betGroups.Add(new(type, DiceLook.Of(gameType).Option));
        return betGroups[^1].Hidden();
    }
}
