namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>A peg or a slot: it answers a chip that begins to overlap it. Places are those of the peg area.</summary>
public interface IChipSensor
{
    bool Overlaps(Vector2 center, float radius);

    void OnContact(DeterministicPlinkoChip chip);
}

public static class TagList
{
    public const string PlinkoChip = "PlinkoChip", OtherPlayerPlinkoChip = "OtherPlayerPlinkoChip", PlinkoSlot = "PlinkoSlot";

    public static bool IsPlinkoChip(string? tag) => tag is PlinkoChip or OtherPlayerPlinkoChip;
}

/// <summary>A chip that replays a recorded fall, one point in each fixed step.</summary>
public sealed class DeterministicPlinkoChip(DeterministicChipSpawner spawner) : View
{
    public const float Width = 30;

    const float Radius = 0.46f * Width, DegreesPerUnit = 4;

    /// <summary>Seconds after which a fall is over, however long its path is.</summary>
    const double LifeTime = 10;

    readonly HashSet<IChipSensor> overlaps = [];
    List<Vector2> points = [];
    int index;
    Vector2 previous;
    Image face = null!;
    Label playerNameText = null!;
    RowLayout nameTag = null!;

    public enum ChipType { Player, Rewarded, PlayerOnline, Other }

    public string Id { get; private set; } = "";
    public ChipType Type { get; private set; }

    /// <summary>The point of its path on which it stands. It is drawn on its way there.</summary>
    public Vector2 Position { get; private set; }

    public DeterministicPlinkoChip Setup(Path path)
    {
        Id = $"chip_{Engine.Time.UtcNow.Ticks}_{Engine.Random.Next(1000, 9999)}";
        (points, index) = (path.Points, 0);
        Rect.Position = previous = Position = points[0];
        overlaps.Clear();
        SetChipType(ChipType.Player, "");
        return this;
    }

    public void SetChipType(ChipType type, string playerName)
    {
        (Type, face.Sprite, playerNameText.Text) = (type, PlinkoArt.Chips[(int)type], playerName);
        playerNameText.Tint = type == ChipType.Other ? Palette.Text : Palette.Gold;
        nameTag.Object.SetActive(playerName != "");
        Object.Tag = type == ChipType.Other ? TagList.OtherPlayerPlinkoChip : TagList.PlinkoChip;
    }

    protected override Part[] Build()
    {
        nameTag = Row(playerNameText = Label("", 20).Cuttable()).Gaps(0, new Padding(10, 0, 10, 1)).AtMost(150).On(PlinkoArt.NameTag);
        nameTag.Rect.Scale = new(0.72f);
        return [face = Panel(Treasures.Chip).Fill(), nameTag.AtHead(0, -13)];
    }

    protected override void OnFixedUpdate()
    {
        if (index >= points.Count || index * Engine.Time.FixedStep > LifeTime)
        {
            Object.SetActive(false);
            spawner.OnChipCompleted(Id);
            return;
        }
        (previous, Position) = (Position, points[index++]);
        FindContacts();
    }

    protected override void OnUpdate()
    {
        Rect.Position = Vector2.Lerp(previous, Position, Engine.Time.FixedStepShare);
        face.Rect.Rotation = new(0, 0, -DegreesPerUnit * Rect.Position.X);
    }

    void FindContacts()
    {
        var scale = spawner.Rect.Scale.X;
        var center = spawner.Rect.Position + Position * scale;
        foreach (var sensor in spawner.Sensors)
        {
            if (!sensor.Overlaps(center, Radius * scale)) overlaps.Remove(sensor);
            else if (overlaps.Add(sensor)) sensor.OnContact(this);
        }
    }
}
