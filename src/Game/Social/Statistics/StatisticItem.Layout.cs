namespace Tarvo.Game.Social.Statistics;

partial class StatisticItem
{
    const int MostGamesShown = 12;

    static readonly VectorSprite won = Plates.Flat(Color.Hex("#16A068"), 10), lost = Plates.Flat(Color.Hex("#DE4438"), 10);

    RowLayout mine = null!, theirs = null!;
    UIUpdaterByState compareUpdater = null!;

    protected override Part[] Build()
    {
        compareUpdater = new(default, Icon(Icons.ArrowUpBold, Palette.Gain).Fill(), Icon(Icons.ArrowDownBold, Palette.Loss).Fill(),
            Icon(Icons.Equal, Palette.SecondText).Fill());
        var caption = Label(T($"STATISTICS.{statistic}"), 26, color: Palette.SecondText, align: TextAlign.Center).Sized(360);
        return
        [
            Row(mine = Row().Gaps(6).Centered().Grow(), compareUpdater.Stack().Sized(36, 36), caption, Space(36),
                theirs = Row().Gaps(6).Centered().Grow()).Gaps(8, new Padding(16, 0, 16, 0)).On(Plates.Row),
        ];
    }

    static Image LastGame(bool isWon) =>
        Panel(isWon ? won : lost, Title(T(isWon ? "STATISTIC_WIN" : "STATISTIC_LOSE"), 22, align: TextAlign.Center).Fill()).Sized(38, 38);

    void ShowValue(RowLayout cell, SetUserProfileViewModel? profile) => cell.Refill(
        profile == null ? [] :
        statistic == FIELDS.LAST_GAMES && profile.LastGames.Length > 0 ? profile.LastGames.TakeLast(MostGamesShown).Select(LastGame) :
        [Title(TextOf(profile), 28).Cuttable()]);
}
