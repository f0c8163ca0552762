namespace Tarvo.Game.Widgets;

/// <summary>A button that says what it costs.</summary>
public sealed class PriceTag : Component
{
    const double SpinnerDelay = 0.15;

    enum Face { Amount, Text, Busy }

    readonly AmountLabel amount;
    readonly Label text;
    readonly UIUpdaterByState faces;
    Face face;

    internal PriceTag(Plate plate, float size)
    {
        amount = Chips(0, size, Palette.Text).Short();
        amount.Label.Over(SharpShadow);
        amount.Pair.Align = new(0.5f);
        text = Title("", size, align: TextAlign.Center).Over(SharpShadow);
        var spinner = Spinner(Palette.Text).AtCenter(0, 0, 1.3f * size, 1.3f * size);
        spinner.Delay = 0; // IsBusy itself waits before it shows the spinner
        faces = new(amount.Fit(false, false).Fill(12, 0, 12), text.Fill(12, 0, 12), spinner);
        Button = Kit.Button(plate, "Price", faces.Stack().Fill()).Sized(240, 72);
        Button.Object.Add(this);
    }

    public event Action? Clicked { add => Button.Clicked += value; remove => Button.Clicked -= value; }

    public Button Button { get; }

    /// <summary>Without a price, or with an amount of 0, the button says "Free".</summary>
    public ProductItem? Price
    {
        set
        {
            if (value is not { Value: > 0 }) Text = T("PRICE.FREE");
            else
            {
                (amount.Picture, amount.Amount) = (Treasures.Of(value.ProductType), value.Value);
                Show(Face.Amount);
            }
        }
    }

    /// <summary>In place of an amount, as for a price in real money.</summary>
    public Words Text
    {
        set
        {
            text.Words = value;
            Show(Face.Text);
        }
    }

    /// <summary>While the purchase is under way it shows a spinner and can't be pressed again.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            if (field == value) return;
            (field, Button.Interactable) = (value, !value);
            Tween.KillAll(this);
            // After a quick answer the spinner would only flash.
            if (value) new Sequence(this).Interval(SpinnerDelay).Call(() => Show(face));
            else Show(face);
        }
    }

    void Show(Face price)
    {
        face = price;
        faces.SetState(IsBusy ? Face.Busy : price);
    }
}
