/*
 * Builds the layers of the race view and sets them from the race's state, time and camera. While a
 * race runs, Run calls MoveCamera and ShowProgress on each update; ShowState follows each change
 * of state. Field draws the horses, lines and posts, and the scenery scrolls to match.
 */
using static Tarvo.Game.MiniGames.HorseRace.Track.CourseArt;

namespace Tarvo.Game.MiniGames.HorseRace.Track;

partial class HorseRaceManager
{
    const float CheersPerSecond = 5;

    /// <summary>What is further away passes more slowly.</summary>
    const float HillsPace = 0.08f, StandPace = 0.5f;

    readonly WinnerHorseSetter miniHorse = new(52);
    Image hills = null!, stand = null!, farRail = null!, turf = null!, miniTrack = null!, progress = null!;
    PhotoFinish photo = null!;

    protected override Part[] Build() =>
    [
        hills = Tiles(Hills, HillsWidth).At(0, 0, 0, StandHeight).Wide(),
        stand = Tiles(Stands[0], StandWidth).At(0, 0, 0, StandHeight).Wide(),
        turf = Tiles(Turf(1), TurfWidth).Fill(0, StandHeight),
        farRail = Tiles(Rail, TurfWidth).At(0, StandHeight - RailHeight + 6, 0, RailHeight).Wide(),
        Field = New<RaceField>("Field").Fill(0, StandHeight),
        miniTrack = Panel(Plates.DeepGlass,
            Panel(Plates.Flat(Color.White.WithAlpha(0.25f), Plate.Round),
                progress = Panel(Plates.Progress).Fill(), miniHorse.AtLeft(0, 0, 52, 52)).Fill(40, 24, 90, 24),
            Icon(Icons.FlagCheckered).AtRight(14, 8)).AtHead(0, 32, 750, 60).Arrives(0).Hidden(),
        photo = new PhotoFinish().Fill().Hidden(),
    ];

    static Image Tiles(VectorSprite tile, float width)
    {
        var tiles = Panel(tile);
        (tiles.Mode, tiles.TileSize) = (ImageMode.Tiled, new(width, 0));
        return tiles;
    }

    void SetLanes(int horseCount)
    {
        // This must compare before the count is set below. Without horses the turf keeps one lane.
        if (horseCount != Field.HorseCount) turf.Sprite = Turf(Math.Max(1, horseCount));
        Field.HorseCount = horseCount;
    }

    void ShowState()
    {
        // Run sets CurrentWinnerHorse to the race's winner before it enters PHOTO_FINISH, or the
        // last leader seen would stand out.
        miniTrack.Object.SetActive(State == RaceState.RUN);
        photo.Object.SetActive(State == RaceState.PHOTO_FINISH);
        Field.Featured = State == RaceState.PHOTO_FINISH ? CurrentWinnerHorse : null;
        if (State == RaceState.COMPLETE) stand.Sprite = Stands[0];
    }

    void ShowProgress(float moment)
    {
        progress.Fill = moment;
        miniHorse.Rect.AnchorMin = miniHorse.Rect.AnchorMax = new(moment, 0.5f);
        // Pictures 1 and 2 swap every 0.2 s: at 0.3 s, (int)1.5 % 2 is 1, so Stands[2] shows.
        stand.Sprite = Stands[1 + (int)(InState * CheersPerSecond) % 2];
    }

    void MoveCamera(double place)
    {
        // The shifts are subtracted as doubles, since places grow with each race. Before the first
        // start the finish shift is minus infinity, and Field draws no finish.
        camera = place;
        (Field.StartShift, Field.FinishShift) = ((float)(startLine - camera), (float)(finishLine - camera));
        Scroll(hills, HillsPace);
        Scroll(stand, StandPace);
        // Turf and rail need pace 1, or the lines that Field draws would slide over the grass.
        Scroll(turf, 1);
        Scroll(farRail, 1);

        // The offset counts tiles, and whole ones are dropped before the cast to keep it exact.
        void Scroll(Image layer, float pace) => layer.TileOffset = new((float)(camera * pace / layer.TileSize.X % 1), 0);
    }
}
