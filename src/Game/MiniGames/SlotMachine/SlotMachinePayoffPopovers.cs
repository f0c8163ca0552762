namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>What each combination pays, on two wings that unfold to the left and right of the machine.</summary>
public sealed class SlotMachinePayoffPopovers : View
{
    public const float WingWidth = 340;

    const float WingHeight = 490;

    readonly ColumnLayout[] lists = [List(), List()];
    readonly EscapeCloses escape;
    Image[] wings = [];

    public SlotMachinePayoffPopovers() => escape = new(Toggle);

    public bool IsOpen { get => escape.Enabled; private set => escape.Enabled = value; }

    public void UpdatePopovers(SlotMachineConfigViewModel config)
    {
        foreach (var row in lists.SelectMany(list => list.Object.Children).ToArray()) row.Destroy();
        foreach (var (index, combo) in config.Combos.Index())
            InfoItem(combo, config).Object.SetParent(lists[index < config.Combos.Length / 2 ? 0 : 1].Object);
    }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        foreach (var wing in wings)
        {
            Tween.KillAll(wing.Rect);
            wing.Object.SetActive(true);
            wing.Rect.ScaleTo(IsOpen ? 1 : 0, 0.5).Ease(Ease.OutCirc).OnComplete(() => wing.Object.SetActive(IsOpen));
        }
    }

    protected override Part[] Build()
    {
        Object.Add(escape);
        wings = [Wing(lists[0]).At(0, 75, WingWidth, WingHeight), Wing(lists[1]).AtRight(0, 75, WingWidth, WingHeight)];
        return [.. wings];
    }

    protected override void OnEnable()
    {
        IsOpen = false;
        foreach (var wing in wings)
        {
            Tween.KillAll(wing.Rect);
            wing.Rect.Scale = Vector3.Zero;
            wing.Object.SetActive(false);
        }
    }

    /// <summary>The rows fill the wing, however few they are.</summary>
    static ColumnLayout List() => Column().Gaps(10, 18).AtLeast(height: WingHeight);

    static Image Wing(ColumnLayout list) => Panel(Plates.Flat(Palette.Glass, 28), Scroll(list).Fill());

    /// <summary>A combination and what it pays.</summary>
    internal static RowLayout InfoItem(SlotMachineCombo combo, SlotMachineConfigViewModel config)
    {
        var pictures = combo.ComboIndexes.Select(id => SlotItemData.Items.ElementAtOrDefault(config.GetItemIndexByItemId(id)));
        return Row([
            .. pictures.OfType<VectorSprite>().Select(picture => (Part)Panel(picture).Sized(58, 58)),
            Title(string.Create(Localization.Numbers, $"x{combo.Multiplier:G7}"), 32, Palette.Gold, TextAlign.Right).Grow(),
        ]).Gaps(4, 12).On(Plates.Flat(Palette.Line, 18)).Grow();
    }
}
