namespace Tarvo.Game.Widgets;

/// <summary>An amount behind the picture of what it counts.</summary>
public sealed class AmountLabel : Component
{
    readonly Image picture;
    readonly Counter counter = new();

    internal AmountLabel(VectorSprite treasure, Label text)
    {
        Label = text;
        text.InShort = () => ProductStringUtils.ToAbbreviatedValue(Amount);
        text.Object.Add(counter);
        Pair = Kit.Pair(treasure, text);
        picture = Pair.Object.Children[0].Get<Image>()!;
        picture.TakesHits = false;
        Pair.Object.Add(this);
    }

    public Label Label { get; }

    public Sprite Picture { set => picture.Sprite = value; }

    /// <summary>Shown at once.</summary>
    public long Amount { get => counter.Value; set => counter.Set(value); }

    internal Pair Pair { get; }

    /// <summary>Counts to an amount from the one that is shown.</summary>
    public void CountTo(long amount) => counter.Value = amount;

    /// <summary>Writes "1,25M" in place of "1.250.000".</summary>
    public AmountLabel Short()
    {
        counter.Format = amount => ProductStringUtils.ToAbbreviatedValue(amount);
        counter.Set(Amount);
        return this;
    }
}
