/*
 * Shows recent catches as a column that is anchored at the bottom of a clipped window. Add takes
 * an entry from a pool of limited size, moves it to the end and lets the column glide. WonSlotInfo
 * draws one entry and slides it in on its own. Restart empties the list for a new configuration.
 */
namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>The slots into which the last chips fell, the newest at the bottom.</summary>
public sealed class WonSlotHistory : View
{
    const int MostEntries = 20;
    /// <summary>
    /// Height comes to 6 * 34 - 4 + 12 = 212, with five gaps between six entries.
    /// </summary>
    const float EntryHeight = 30, Gap = 4, Margin = 6;

    /// <summary>Six entries are in sight.</summary>
    public const float Height = 6 * (EntryHeight + Gap) - Gap + 2 * Margin;

    ColumnLayout content = null!;
    ObjectPool pool = null!;

    public void Restart(bool isShown)
    {
        pool.ResetObjects();
        Object.SetActive(isShown);
    }

    public void Add(Color color, float multiplier)
    {
        var entry = pool.GetObject()!;
        // A reused entry may stand anywhere in the column, so it is moved to the end.
        entry.SiblingIndex = content.Object.Children.Count - 1;
        entry.Get<WonSlotInfo>()!.Setup(color, multiplier);
        // The older ones glide up.
        Tween.KillAll(content.Rect);
        // The new entry lifts the others by 34, and this offset cancels that before the glide. If
        // an earlier glide was cut short, its remainder stays in the position and is made up too.
        content.Rect.Position -= new Vector2(0, EntryHeight + Gap);
        content.Rect.MoveYTo(0, 0.2).Ease(Ease.OutQuad);
    }

    protected override Part[] Build()
    {
        content = Column().Gaps(Gap).AtBottom(0, 0, 0).Wide();
        pool = new(NewEntry, 1, MostEntries, willGrow: false, useFromHead: true);
        var window = Group(content).Fill(Margin, Margin, Margin, Margin);
        window.Object.Add<Clip>();
        return [Panel(PlinkoArt.Well, Icon(Icons.History, Color.White.WithAlpha(0.4f)).AtHead(0, 21, 26, 26)).Fill(), window];
    }

    SceneObject NewEntry()
    {
        var entry = new WonSlotInfo().Sized(height: EntryHeight).Object;
        entry.SetParent(content.Object);
        return entry;
    }
}

public sealed class WonSlotInfo : View
{
    static readonly VectorSprite plate = Plates.Flat(Color.White, 8);

    OpacityGroup body = null!;
    Image background = null!;
    Label multiplierText = null!;

    public void Setup(Color color, float multiplier)
    {
        background.Tint = color;
        multiplierText.Words = Words.From(() => string.Create(Localization.Numbers, $"{multiplier}x"));
        // The entry may be reused while it still slides in, so that motion is stopped before the
        // start values are set.
        Tween.KillAll(this);
        (body.Alpha, body.Rect.Position) = (0, new(-50, 0));
        new Sequence(this).Append(body.FadeTo(1, 0.6).Ease(Ease.OutSine)).Join(body.Rect.MoveXTo(0, 0.5).Ease(Ease.OutBack));
    }

    protected override Part[] Build() =>
    [
        body = Group(background = Panel(plate).Fill(), multiplierText = Title("", 20, PlinkoArt.Ink, TextAlign.Center).Cuttable().Fill())
            .Fill(),
    ];
}
