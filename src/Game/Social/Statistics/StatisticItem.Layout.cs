/*
 * Lays out one statistics card: an emblem, a caption with a comparison icon, and a column for the
 * values. Build creates the fixed frame once; ShowAlone and ShowBoth then refill only the column,
 * with one large value or with two lines on bars. Both lines are measured against the larger
 * score, which ShowBoth works out before it makes them.
 */
namespace Tarvo.Game.Social.Statistics;

partial class StatisticItem
{
    const int MostGamesShown = 12;
    const float LineHeight = 48;

    static readonly VectorSprite won = Plates.Flat(Palette.Green, 10), lost = Plates.Flat(Palette.Red, 10);

    static readonly Gradient
        ownBar = Gradient.Across(Color.Hex("#2565BE", "#3587E0")),
        otherBar = Gradient.Across(Color.Hex("#A12E5E", "#CF457B"));

    ColumnLayout values = null!;
    Image emblem = null!;
    UIUpdaterByState compareUpdater = null!;

    protected override Part[] Build()
    {
        // The views stand in the order of COMPARE_STATUS: nothing for NONE, then the icons for
        // BIGGER, LOWER and EQUALS. A new status needs its view at the same place.
        compareUpdater = new(default, Icon(Icons.ArrowUpBold, Palette.Gain).Fill(), Icon(Icons.ArrowDownBold, Palette.Loss).Fill(),
            Icon(Icons.Equal, Palette.SecondText).Fill());
        var caption = Row(Label(T($"STATISTICS.{statistic}"), 24, color: Palette.SecondText).Grow(), compareUpdater.Stack().Sized(32, 32));
        return
        [
            Row(emblem = New<Image>("Emblem").Sized(96, 96), Column(caption, values = Column().Gaps(8)).Gaps(8).Grow())
                .Gaps(16, new Padding(18, 0, 18, 0)).On(Plates.Row),
        ];
    }

    /// <summary>
    /// Only TEAM depends on the profile, and UpdateField passes the player's own. The last case
    /// serves CUP.
    /// </summary>
    VectorSprite EmblemOf(SetUserProfileViewModel profile) => statistic switch
    {
        FIELDS.GAMES_PLAYED => GameArt.Of(MAIN_GAME_TYPES.BATAK),
        FIELDS.GAMES_WON => Awards.Star,
        FIELDS.WIN_RATE => Things.Target,
        FIELDS.TOTAL_JACKPOT => Awards.Jackpot(MAIN_GAME_TYPES.BATAK),
        FIELDS.TODAYS_RANK => Awards.Medal(1),
        FIELDS.BIGGEST_AMOUNT => Treasures.ChipHeap(4),
        FIELDS.FAVORITE_GAME => Things.Heart,
        FIELDS.DAILY_CHIP_BALANCE => Treasures.ChipHeap(1),
        FIELDS.LAST_GAMES => Things.Calendar,
        FIELDS.TEAM => Pictures.Find(profile.TeamLogo) ?? Crests.Team,
        _ => Awards.TeamCup,
    };

    void ShowAlone(SetUserProfileViewModel my) => values.Refill([Value(my, 46).Sized(height: 60)]);

    void ShowBoth(SetUserProfileViewModel my, SetUserProfileViewModel other)
    {
        // A missing score counts as 0 here. Ranks are scored as negative numbers, so ranks 3 and 8
        // give -3, and Line leaves both bars alone.
        var most = Math.Max(Score(my) ?? 0, Score(other) ?? 0);
        values.Refill([Line(my, most, ownBar), Line(other, most, otherBar)]);
    }

    /// <summary>A value behind the face of whose it is, on a bar as long as its share of the larger one. A rank has no length.</summary>
    RowLayout Line(SetUserProfileViewModel profile, long most, Gradient color)
    {
        var bar = ProgressBar().Fill();
        bar.Filling = color;
        // With 30 and 120 games, most is 120 and the bars go to 0.25 and 1. The cast comes before
        // the division; whole numbers would give 0 for the smaller one. The last games show tiles
        // instead of a share.
        if (most > 0 && statistic != FIELDS.LAST_GAMES) bar.MoveTo((float)(Score(profile) ?? 0) / most);
        var value = Group(bar, Value(profile, 28).Fill(16, 0, 8)).Sized(height: LineHeight).Grow();
        return Row(Avatar(profile.PhotoUrl).Sized(LineHeight, LineHeight), value).Gaps(8);
    }

    /// <summary>
    /// At most the last 12 entries become tiles, though Score counts the wins among all of them.
    /// With no games, TextOf supplies the text.
    /// </summary>
    RowLayout Value(SetUserProfileViewModel profile, float size) => statistic == FIELDS.LAST_GAMES && profile.LastGames.Length > 0
        ? Row([.. profile.LastGames.TakeLast(MostGamesShown).Select(LastGame)]).Gaps(6)
        : Row(Title(TextOf(profile), size).Over(SharpShadow).Cuttable().Grow());

    static Part LastGame(bool isWon) =>
        Panel(isWon ? won : lost, Title(T(isWon ? "STATISTIC_WIN" : "STATISTIC_LOSE"), 22, align: TextAlign.Center).Over(SharpShadow).Fill()).Sized(38, 38);
}
