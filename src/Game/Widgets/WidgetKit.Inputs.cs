namespace Tarvo.Game.Widgets;

// What the player fills in.
partial class WidgetKit
{
    const float BoxSize = 44;

    static readonly TickShape
        box = new(Socket(12), Plates.Flat(Color.Hex("#2BC187"), 12), Icons.CheckBold, 0.72f),
        disc = new(Socket(Plate.Round), Plates.Flat(Color.Hex("#2BC187"), Plate.Round), Icons.Circle, 0.5f);

    sealed record TickShape(VectorSprite Socket, VectorSprite On, Icons Mark, float Share);

    /// <summary>One line to write in that counts its letters. 72 high.</summary>
    public static TextInput TextField(Words purpose, int limit)
    {
        var input = Input(purpose).Sized(height: 72);
        input.Padding = new(24, 0, 112, 0);
        return input.Counted(limit, CounterLabel().AtRight(20, 21, 88, 30));
    }

    /// <summary>Several lines to write in, with a count of the letters. 220 high unless told otherwise.</summary>
    public static TextInput TextArea(Words purpose, int limit)
    {
        var input = Input(purpose, 26).Sized(height: 220);
        (input.HasManyLines, input.Padding) = (true, new(24, 18, 24, 44));
        if (input.Placeholder is Label hint) (hint.Fill(24, 18, 24, 44).VerticalAlign, hint.Wraps) = (VerticalAlign.Top, true);
        return input.Counted(limit, CounterLabel().AtCorner(20, 10, 120, 30));
    }

    /// <summary>A box to tick, with its text if it has one.</summary>
    public static Toggle CheckBox(Words? text = null, bool isOn = false) => Tick(box, text, isOn);

    /// <summary>One option of a column that <see cref="AsToggleGroup"/> made a choice.</summary>
    public static Toggle RadioButton(Words text) => Tick(disc, text, isOn: false);

    /// <summary>A plate with anything on it that has a golden frame while it is on: a suit, a gift, an avatar to choose.</summary>
    public static Toggle ChoiceTile(string name, params ReadOnlySpan<Part> parts)
    {
        var frame = Group(Panel(Plates.BestRow).Fill()).Fill();
        return New<Toggle>(name, [Panel(Plates.Row).Fill(), frame, .. parts]).Ticked(frame);
    }

    /// <summary>A number between a minus and a plus, 360 x 76.</summary>
    public static ValueStepper Stepper(IReadOnlyList<long> values, Func<long, Words>? format = null)
    {
        var label = Title("", 32, align: TextAlign.Center);
        return new(label, value => label.Words = format?.Invoke(value) ?? ProductStringUtils.Short(value)) { Values = values };
    }

    static Label CounterLabel() => Label("", 20, color: Palette.SecondText, align: TextAlign.Right);

    static TextInput Counted(this TextInput input, int limit, Label counter)
    {
        input.Limit = limit;
        input.With(counter).Object.Add(new LetterCounter(input, counter));
        return input;
    }

    static Toggle Tick(TickShape shape, Words? text, bool isOn)
    {
        var mark = Group(Panel(shape.On, Icon(shape.Mark).Over(SharpShadow).Share(shape.Share)).Fill()).Fill();
        var label = text is { } words ? Label(words, 26).Wrapped() : null;
        var row = Row(Panel(shape.Socket, mark).Sized(BoxSize, BoxSize), label).Gaps(16, padding: 10);
        row.Object.Name = text?.Name ?? "CheckBox";
        row.Object.Add<HitArea>();
        var toggle = row.Object.Add<Toggle>();
        toggle.SetQuietly(isOn);
        return toggle.Ticked(mark);
    }

    static Toggle Ticked(this Toggle toggle, OpacityGroup mark)
    {
        toggle.Object.Add(new TickLook(toggle, mark));
        toggle.Object.Add(new SoundInteractable());
        return toggle;
    }

    static VectorSprite Socket(float corner) => new((painter, size) =>
    {
        painter.Rect(size.ToArea(), Palette.Night.WithAlpha(0.5f), Math.Min(corner, size.Y / 2));
        painter.Outline(size.ToArea(), Palette.SoftBlue.WithAlpha(0.7f), 3, Math.Min(corner, size.Y / 2));
    });
}
