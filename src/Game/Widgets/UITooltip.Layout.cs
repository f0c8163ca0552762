namespace Tarvo.Game.Widgets;

partial class UITooltip
{
    const float MostWidth = 520;

    static readonly VectorSprite paper = new Plate(Gradient.Down(Color.White, Color.White), 22, shadow: new(4, 14, Palette.Shade)).Whole;
    static readonly VectorSprite tail = Plates.Flat(Color.White, 3);

    OpacityGroup balloon = null!;
    UIRect bubble = null!;

    protected Label Caption { get; } = Label("", 24, color: Palette.BlueText, align: TextAlign.Center);

    /// <summary>What stands in the bubble, which takes its size from it.</summary>
    protected virtual Part Content() => Caption.Wrapped().AtMost(MostWidth);

    protected override Part[] Build()
    {
        this.Sized(0, 0).Beside(Side, gap: 0);
        var body = Row(Content()).Gaps(0, new Padding(22, 14, 22, 14)).On(paper).Beside(Side, 18);
        body.Object.Add<UIScreenOverflowLimiter>();
        balloon = Group(body, Tail(tail, Side, 20, distance: 19)).AboveScreen();
        balloon.BlocksHits = false;
        balloon.Object.SetActive(false);
        bubble = body.Rect;
        return [balloon];
    }
}
