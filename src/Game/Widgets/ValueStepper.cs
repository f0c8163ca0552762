namespace Tarvo.Game.Widgets;

/// <summary>One of a list of values, between a minus and a plus.</summary>
public sealed class ValueStepper : Component
{
    readonly Button less = Button(Plates.Blue, Icons.MinusThick), more = Button(Plates.Blue, Icons.PlusThick);
    readonly Action<long> show;
    readonly UIRect display;
    int index;

    internal ValueStepper(Component face, Action<long> show)
    {
        (this.show, display) = (show, face.Rect);
        (less.Object.Name, more.Object.Name) = ("Less", "More");
        less.Repeats = more.Repeats = true;
        less.Clicked += () => Step(-1);
        more.Clicked += () => Step(1);
        var stepper = Panel(Plates.Field, face.Fit(false, false).Fill(80, 0, 80), less.At(4, 3, 64, 64), more.AtRight(4, 3, 64, 64));
        stepper.Sized(360, 76).Object.Add(this);
        Object.Name = "Stepper";
    }

    /// <summary>The player chose another value.</summary>
    public event Action<long>? Changed;

    public IReadOnlyList<long> Values
    {
        get;
        set
        {
            field = value;
            Index = index;
        }
    } = [];

    /// <summary>Kept within the list. Setting it doesn't raise <see cref="Changed"/>.</summary>
    public int Index
    {
        get => index;
        set
        {
            index = Math.Clamp(value, 0, Math.Max(0, Values.Count - 1));
            (less.Interactable, more.Interactable) = (index > 0, index < Values.Count - 1);
            show(Value);
        }
    }

    /// <summary>0 while there are no values. Setting it chooses the nearest.</summary>
    public long Value
    {
        get => Values.ElementAtOrDefault(index);
        set => Index = Values.Count == 0 ? 0 : Values.Index().MinBy(entry => Math.Abs(entry.Item - value)).Index;
    }

    void Step(int way)
    {
        Index += way;
        Tween.CompleteAll(display);
        display.PunchScale(new(0.12f), 0.2, swings: 1);
        Changed?.Invoke(Value);
    }
}
