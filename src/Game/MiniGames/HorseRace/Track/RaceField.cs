namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>What stands and runs on the turf, which its rectangle covers. Number 1 has the far lane.</summary>
public sealed class RaceField : Graphic
{
    /// <summary>How much further right a line across the track lies at its far side.</summary>
    public const float Slant = 320;

    /// <summary>The turf's edges beside the lanes.</summary>
    public const float Verge = 26;

    const float FinishFromRight = 470, TapeHeight = 78, Square = 20;

    static readonly Color chalk = Color.White.WithAlpha(0.85f);

    readonly List<Runner> pool = [];

    public int HorseCount
    {
        get;
        set
        {
            while (pool.Count < value) pool.Add(new(pool.Count + 1) { Look = HorseData.Of(pool.Count + 1) ?? HorseData.Yellow });
            Change(ref field, value);
        }
    }

    /// <summary>How far the start and the finish are from where the camera shows them at rest.</summary>
    public float StartShift { get; set => Change(ref field, value); }
    public float FinishShift { get; set => Change(ref field, value); } = float.MaxValue;

    /// <summary>From 0 to 1 as the tape of the start flies up.</summary>
    public float TapeLift { get; set => Change(ref field, value); }

    /// <summary>The index of a horse that stands out: before all others, and the only one in colour.</summary>
    public int? Featured { get; set => Change(ref field, value); }

    public Runner this[int index] => pool[index];

    /// <summary>A higher field has larger horses, which need more room behind the line.</summary>
    float StartX => 330 + 0.28f * Rect.Height;

    /// <summary>If there are fewer looks than horses, all horses look the same.</summary>
    public void Dress(IReadOnlyList<HorseData> looks)
    {
        for (var i = 0; i < HorseCount; i++) pool[i].Look = looks.Count < HorseCount ? HorseData.Yellow : looks[i];
    }

    /// <summary>None for an index that no horse has.</summary>
    public HorseData? LookOf(int index) => pool.ElementAtOrDefault(index)?.Look;

    protected override void Draw(Painter painter)
    {
        var size = Rect.Size;
        var (start, finish) = (StartX + StartShift, size.X - FinishFromRight + FinishShift);
        var isStartSeen = start > -2 * Slant;
        if (Math.Abs(FinishShift) < size.X) DrawFinish(painter, finish, size.Y);
        if (isStartSeen) DrawStart(painter, start, size.Y);
        painter.IsGrey = Featured != null;
        for (var i = 0; i < HorseCount; i++)
            if (i != Featured) DrawHorse(painter, i, size);
        painter.IsGrey = false;
        if (Featured is { } featured && featured >= 0 && featured < HorseCount) DrawHorse(painter, featured, size);
        if (isStartSeen) DrawTape(painter, start, size.Y);
    }

    void DrawHorse(Painter painter, int index, Vector2 size)
    {
        var lane = (size.Y - 2 * Verge) / HorseCount;
        var (y, scale) = (Verge + (index + 0.7f) * lane, Math.Min(1.45f, 0.56f + lane / 118));

        // The winner's nose touches the slanted line where it is seen, not where its shadow is.
        var finish = size.X - FinishFromRight + HorseFigure.NoseHeight * scale * Slant / size.Y;
        var x = float.Lerp(StartX - Verge, finish, pool[index].Share) + Math.Max(0, StartShift) + Slant * (1 - y / size.Y);
        pool[index].Draw(painter, new(x, y), scale);
    }

    /// <summary>Until the painter is restored, x runs from a line across the track.</summary>
    static int Across(Painter painter, float x, float height)
    {
        var save = painter.Save();
        painter.Move(x + Slant, 0);
        painter.Canvas.Skew(-Slant / height, 0);
        return save;
    }

    static void DrawFinish(Painter painter, float x, float height)
    {
        var save = Across(painter, x, height);
        painter.Rect(new(0, 0, 3 * Square, height), Hues.Snow);
        for (var row = 0; row * Square < height; row++)
            for (var column = row % 2; column < 3; column += 2)
                painter.Rect(new(column * Square, row * Square, (column + 1) * Square, Math.Min(height, (row + 1) * Square)), Hues.Coal);
        painter.RestoreTo(save);
        DrawPost(painter, CourseArt.WinningPost, new(x + Slant, 4));
    }

    static void DrawStart(Painter painter, float x, float height)
    {
        var save = Across(painter, x, height);
        painter.Rect(new(0, 0, 10, height), chalk);
        painter.RestoreTo(save);
        DrawPost(painter, CourseArt.StartingPost, new(x + Slant + 5, 4));
    }

    void DrawTape(Painter painter, float x, float height)
    {
        var save = Across(painter, x, height);
        painter.Canvas.Translate(-(TapeHeight + 70 * TapeLift) * Slant / height, -(TapeHeight + 70 * TapeLift));
        for (var stripe = 0; stripe < 16; stripe++)
            painter.Rect(new(1, stripe * height / 16, 9, (stripe + 1) * height / 16), stripe % 2 == 0 ? Hues.Red : Hues.Snow);
        painter.RestoreTo(save);
        DrawPost(painter, CourseArt.StartingPost, new(x + 5, height));
    }

    static void DrawPost(Painter painter, VectorSprite post, Vector2 foot)
    {
        var save = painter.Save();
        painter.Move(foot.X, foot.Y);
        painter.Sprite(post, CourseArt.PostBox);
        painter.RestoreTo(save);
    }
}
