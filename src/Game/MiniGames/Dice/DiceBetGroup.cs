/*
 * Filters the board's options down to one bet type and shows them in rows of buttons. Initialize
 * can run again with a new configuration: it makes new buttons if their number has changed, then
 * sets up all of them in the order of the options.
 */
namespace Tarvo.Game.MiniGames.Dice;

/// <summary>The options of one bet type under their title. Without any it is hidden.</summary>
public sealed class DiceBetGroup(BetType betType, Plate plate) : View
{
    const int MostInRow = 6;
    const float Gap = 14;

    ColumnLayout rows = null!;

    public IReadOnlyList<DiceBetButton> BetButtons { get; private set; } = [];

    /// <summary>
    /// Two types drop the 7 from their key, because Seven draws it as a badge beside the title.
    /// </summary>
    string TitleKey => "DICE.BET.TITLE." + betType switch
    {
        BetType.SUM_EQUAL_7 => "SUM_EQUAL",
        BetType.SUM_UNDER_OR_OVER_7 => "SUM_UNDER_OR_OVER",
        _ => $"{betType}",
    };

    public void Initialize(IEnumerable<DiceBetOption> options, Action<int> onBet, UIRect headerChip)
    {
        var own = options.Where(option => option.Type == betType).ToList();
        // With an equal count the old buttons stay, and Initialize overwrites their option and
        // clears their chips.
        if (own.Count != BetButtons.Count) MakeButtons(own.Count);
        foreach (var (button, option) in BetButtons.Zip(own)) button.Initialize(option, onBet, headerChip);
        Object.SetActive(own.Count > 0);
    }

    protected override Part[] Build() =>
    [
        Column(
            Row(Title(T(TitleKey), 28), betType is BetType.SUM_EQUAL_7 or BetType.SUM_UNDER_OR_OVER_7 ? Seven() : null)
                .Gaps(10).Centered().Sized(height: 44),
            rows = Column().Gaps(Gap + 6).Grow()
        ).Gaps(6, new Padding(18, 8, 18, 24)).On(Plates.Flat(Palette.Glass, 30)),
    ];

    static Image Seven() =>
        Panel(Plates.ChosenTab, Title("7", 28, Palette.MedalText, TextAlign.Center).Fill()).Sized(40, 40);

    void MakeButtons(int count)
    {
        BetButtons = [.. Enumerable.Range(0, count).Select(_ => new DiceBetButton(plate).Grow())];
        // Eleven options make a row of 6 and a row of 5.
        rows.Refill(BetButtons.Chunk(MostInRow).Select(line => Row([.. line]).Gaps(Gap).Stretched().Grow()));
    }
}
