namespace Tarvo.Game.Look;

/// <summary>A row of choices, one of them taken. The light behind the chosen one slides to the next.</summary>
public sealed class Tabs(float size, IReadOnlyList<Words> texts) : View
{
    const float Gap = 14, Margin = 33;
    const double Seconds = 0.2;

    readonly Light light = new() { TakesHits = false };
    Button[] buttons = [];

    /// <summary>Told when the player chose another one.</summary>
    public event Action<int>? Changed;

    /// <summary>One for each text: to put a badge on, to hide or to disable.</summary>
    public IReadOnlyList<Button> Buttons => buttons;

    /// <summary>Setting it doesn't tell <see cref="Changed"/>.</summary>
    public int Chosen
    {
        get;
        set
        {
            if (Change(ref field, value) && buttons.Length > 0) Show(Object.ActiveInHierarchy ? Seconds : 0);
        }
    }

    protected override Part[] Build()
    {
        buttons = [.. texts.Select(Tab)];
        var row = Row([.. buttons]).Gaps(Gap).Stretched();
        row.Object.Add(light);
        Show(0);
        return [row];
    }

    Button Tab(Words text, int number) =>
        New<Button>(text.Name, Title(text, size, align: TextAlign.Center).Fill(12, 0, 12))
            .Fit().Roomy(2 * (Margin - 12)).On(Plates.Tab).OnClick(() => Choose(number));

    void Choose(int number)
    {
        if (Chosen == number) return;
        Chosen = number;
        Changed?.Invoke(number);
    }

    void Show(double seconds)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            Tint(buttons[i].Object.InChildren<Label>(withInactive: true)!, i == Chosen ? Palette.DarkText : Palette.SecondText, seconds);
            Tint(buttons[i].Object.Get<Image>()!, Color.White.WithAlpha(i == Chosen ? 0 : 1), seconds);
        }
        light.SlideTo(buttons.ElementAtOrDefault(Chosen)?.Rect, seconds);
    }

    static void Tint(Graphic graphic, Color color, double seconds)
    {
        Tween.KillAll(graphic);
        if (seconds == 0) graphic.Tint = color;
        else graphic.TintTo(color, seconds).Unscaled();
    }

    /// <summary>Takes its place from the tabs as it is drawn, so it holds in any language and width.</summary>
    sealed class Light : Graphic
    {
        UIRect? target;
        Vector2 start;
        float way = 1;

        /// <summary>The left and the right edge.</summary>
        Vector2 Edges => target == null ? default
            : Vector2.Lerp(start, new Vector2(target.Min.X, target.Max.X) + new Vector2(target.LocalPosition.X - Rect.Min.X), way);

        public void SlideTo(UIRect? tab, double seconds)
        {
            Tween.KillAll(this);
            var slides = target != null && seconds > 0;
            (start, target) = (Edges, tab);
            Move(slides ? 0 : 1);
            if (slides) Tween.To(() => way, Move, 1, seconds).Unscaled().For(this);
        }

        protected override void Draw(Painter painter)
        {
            if (target is not { Object.ActiveSelf: true }) return;
            var (edges, height) = (Edges, Rect.Height);
            painter.Rect(new(edges.X, 0, edges.Y, height), Palette.Gold, Math.Min(height, edges.Y - edges.X) / 2);
        }

        void Move(float way)
        {
            this.way = way;
            Redraw();
        }
    }
}
