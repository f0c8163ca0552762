namespace Tarvo.Game.Look;

/// <summary>How much the player has of something, with a button to get more. It is 60 high.</summary>
public sealed class Balance(VectorSprite treasure) : View
{
    Counter? counter;

    public event Action? MoreWanted;

    /// <summary>Counts to the new amount when it changes.</summary>
    public long Amount
    {
        get;
        set
        {
            field = value;
            if (counter != null) counter.Value = value;
        }
    }

    protected override Part[] Build()
    {
        var amount = Title(Counter.Text(Amount), 30).Fill(66, 0, 64);
        counter = amount.Object.Add<Counter>();
        counter.Value = Amount;
        var more = Button(Plates.Green, Icons.PlusThick, 0.64f).AtRight(10, 8, 44, 44).Reach(10);
        more.Clicked += () => MoreWanted?.Invoke();
        return [Panel(Plates.Balance).Fill(), Panel(treasure).At(10, 7, 46, 46), amount, more];
    }
}
