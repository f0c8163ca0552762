/*
 * Draws the road of the knockout map, with a numbered marker for each stage and the player's
 * token. A stage becomes a share of the road's length and that share a point on the sheet; markers
 * and token both use this path, so they meet. ShowStages has to run before StandAt or Walk,
 * because the share depends on the number of markers. The markers draw themselves by their state,
 * and the token takes its lives from the player's entry.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Knockout.Screens;

/// <summary>The markers along the map's road, and the player's token on one of them. It has the size of the map's sheet.</summary>
sealed class KnockoutRoad : View
{
    const float LargestMarker = 124;
    const double WalkSeconds = 2;

    readonly List<KnockoutStageItem> stages = [];
    OpacityGroup stagesParent = null!;
    Particles confetti = null!;

    public KnockoutPlayer Player { get; } = new();

    /// <param name="current">None without an entry.</param>
    public void ShowStages(int count, int? current)
    {
        // Markers are made anew only when their number changes; otherwise just their states do.
        // With current at 2, stages 0 and 1 are completed, 2 is ready and the rest are empty.
        // Without an entry both comparisons with null are false, so all stay empty.
        if (count != stages.Count) CreatePath(count);
        foreach (var (index, stage) in stages.Index())
            stage.State = index < current ? KnockOutMapStage.Completed
                : index == current ? KnockOutMapStage.ReadyForPlay : KnockOutMapStage.Empty;
    }

    public void StandAt(int stage)
    {
        // Stops a walk under way, which would go on moving the token. If UpdateView comes during a
        // walk, lastStage already holds the goal, so the token is put there at once.
        Tween.KillAll(this);
        MovePlayer(PercentageOnPath(stage));
    }

    public void Walk(int from, int to)
    {
        StandAt(from);
        AudioManager.Play(SOUNDS.KNOCKOUT_STAGE_UP);
        Tween.To(() => PercentageOnPath(from), MovePlayer, PercentageOnPath(to), WalkSeconds).For(this).Ease(Ease.InOutSine)
            .OnComplete(() => confetti.Burst(Player.Rect.WorldPosition, 60));
    }

    protected override Part[] Build() =>
    [
        Group(Decoration(ThemeElement.ObjectType.KnockoutThrone).AtCenter(0, 0, 200, 200)).At(1650, 320, 0, 0),
        stagesParent = Group().Fill(),
        Group(Player.AtFoot(0, 134)).AtCenter(0, 0, 0, 0),
        confetti = Splendor.Fountain(Showers.Confetti),
    ];

    /// <summary>From the middle of the sheet, upward.</summary>
    static Vector2 PlaceAt(float percentage) =>
        (KnockoutArt.Road.At(percentage) - new Vector2(KnockoutArt.Width, KnockoutArt.Height) / 2) * new Vector2(1, -1);

    /// <summary>The markers divide the road evenly and leave both of its ends free.</summary>
    float PercentageOnPath(int stage) => (stage + 1f) / (stages.Count + 1);

    /// <summary>
    /// Moves the group of no size around the token. The token's own offset from that point stays as
    /// Build has set it.
    /// </summary>
    void MovePlayer(float percentage) => Player.Object.Parent!.Rect.Position = PlaceAt(percentage);

    void CreatePath(int count)
    {
        // The old markers are destroyed before the list is cleared, as it holds the only
        // references to them here.
        foreach (var stage in stages) stage.Object.Destroy();
        stages.Clear();
        // A marker takes at most nine tenths of the distance between two. On a road of length
        // 1000, 9 stages are 100 apart and get 90, while 4 are 200 apart and would get 180, so the
        // limit of 124 holds.
        var size = Math.Min(LargestMarker, 0.9f * KnockoutArt.Road.Length / (count + 1));
        stages.AddRange(Enumerable.Range(1, count).Select(number => new KnockoutStageItem(number, size).AtCenter(0, 0, size, size)));
        // Needs the full list, because PercentageOnPath divides by its count: 4 markers stand at
        // 0.2, 0.4, 0.6 and 0.8. The same share makes the Arrives value grow along the road, here
        // from 0.08 to 0.32.
        foreach (var (index, stage) in stages.Index())
        {
            stage.Arrives(0.4 * PercentageOnPath(index)).Object.SetParent(stagesParent.Object);
            stage.Rect.Position = PlaceAt(PercentageOnPath(index));
        }
    }
}

public enum KnockOutMapStage { Empty, ReadyForPlay, Completed }

/// <summary>A stage's stone, with its number and, once it is won, a star.</summary>
public sealed class KnockoutStageItem(int stageNumber, float size) : View
{
    Image stone = null!, glow = null!;
    ThemeElement star = null!;

    /// <summary>
    /// The setter writes straight to the images, so the view has to be built before a state is set.
    /// </summary>
    public KnockOutMapStage State
    {
        get;
        set
        {
            field = value;
            stone.Sprite = value switch
            {
                KnockOutMapStage.Completed => KnockoutArt.StageWon,
                KnockOutMapStage.ReadyForPlay => KnockoutArt.StageNow,
                _ => KnockoutArt.StageAhead,
            };
            glow.Object.SetActive(value == KnockOutMapStage.ReadyForPlay);
            star.Object.SetActive(value == KnockOutMapStage.Completed);
        }
    }

    /// <summary>
    /// The measures follow the marker's size: at 100 the star is 46 wide and the number 42 high,
    /// unless SmallestText is more.
    /// </summary>
    protected override Part[] Build() =>
    [
        glow = Panel(Splendor.Rays).Share(3),
        stone = Panel(KnockoutArt.StageAhead).Fill(),
        Title($"{stageNumber}", Math.Max(SmallestText, 0.42f * size), align: TextAlign.Center).Over(SharpShadow).Fill(0, 0, 0, 0.1f * size),
        star = Panel(Awards.Star).Themed(ThemeElement.ObjectType.KnockoutProfileStar)
            .AtRight(-0.1f * size, -0.12f * size, 0.46f * size, 0.46f * size),
    ];
}

/// <summary>The player's token: a pin with the photo, under a heart for each life.</summary>
public sealed class KnockoutPlayer : View
{
    static readonly VectorSprite pin = Sketch.Thing(pen => pen.Solid("M50 124L26 89A46 46 0 1 1 74 89Z", Hues.Gold), height: 126);

    RowLayout healthParent = null!;

    /// <summary>Without an entry there is no token.</summary>
    public void UpdateProfile(KnockOutUserVariables? entry)
    {
        Object.SetActive(entry != null);
        // Lost lives stay visible as outlines: with 2 of 3 left, lives 0 and 1 are full hearts and
        // life 2 is an outline.
        if (entry != null) healthParent.Refill(Enumerable.Range(0, entry.MaxHealthCount).Select(life => Heart(life < entry.HealthCount)));
    }

    protected override Part[] Build()
    {
        var photo = MyAvatar().AtHead(0, 62, 104, 104);
        photo.OpensProfile = false;
        healthParent = Row().Gaps(4, new Padding(12, 0, 12, 0)).Sized(height: 50).On(Plates.DeepGlass);
        var token = Group(Panel(pin).Themed(ThemeElement.ObjectType.KnockoutProfile).Fill(), photo).Sized(124, 156);
        return [Column(Row(healthParent).Centered(), token).Gaps(2).Centered()];
    }

    static Component Heart(bool isLeft) => isLeft
        ? Panel(Things.Heart).Sized(38, 38).Named("Life")
        : Icon(Icons.HeartOutline, Palette.Offline).Sized(38, 38);
}
