namespace Tarvo.Game.MiniGames.FortuneWheel;

/// <summary>The special wheel, which is turned with spins that the player owns.</summary>
public class BaseOfWheelConfigViewModel(SFSObject o)
{
    /// <summary>The slices in their order on the wheel.</summary>
    public IReadOnlyList<FortuneWheelItemModel> Items { get; private set; } =
        o.ObjectsIfAny("items", slice => new FortuneWheelItemModel(slice));

    public void LoadItems(IReadOnlyList<FortuneWheelItemModel> items) => Items = items;
}

/// <summary>The free wheel.</summary>
public sealed class FortuneWheelConfigViewModel(SFSObject o) : BaseOfWheelConfigViewModel(o)
{
    /// <summary>How much more a rewarded video gives, as a multiple of the prize.</summary>
    public readonly float RewardMultiplier = o.Float("moreRewardMultiplier", 0);
}

/// <summary>A slice. Two of the same prize and chance are equal, whatever their colour.</summary>
public sealed class FortuneWheelItemModel(SFSObject o) : IEquatable<FortuneWheelItemModel>
{
    public readonly ProductItem ProductItem = new(o.NeededObject("productItem"));

    /// <summary>The chance that is shown to the player.</summary>
    public readonly int DisplayChance = o.Int("displayChance", 0);

    /// <summary>None for the wheel's own colour.</summary>
    public readonly Color? Color = o.Has("color") ? ReadColor(o.Text("colorHex", "")) : null;

    public bool Equals(FortuneWheelItemModel? other) => other != null &&
        (DisplayChance, ProductItem.ProductType, ProductItem.Value)
        == (other.DisplayChance, other.ProductItem.ProductType, other.ProductItem.Value);

    public override bool Equals(object? other) => Equals(other as FortuneWheelItemModel);
    public override int GetHashCode() =>
        unchecked((529 * DisplayChance) + (23 * (int)ProductItem.ProductType) + ProductItem.Value.GetHashCode() + 206_839);

    static Color? ReadColor(string hex)
    {
        try
        {
            return Engine.Color.Hex(hex).WithAlpha(1);
        }
        catch (FormatException e)
        {
            GameEngine.Current.Log.Exception(e);
            return null;
        }
    }
}
