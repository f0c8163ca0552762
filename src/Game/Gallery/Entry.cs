using Material.Icons;

namespace Tarvo.Game.Gallery;

/// <summary>What the pages on the gallery's front are sorted by.</summary>
public enum Shelf
{
    /// <summary>Whole screens. The front shows them in small.</summary>
    Screens,
    /// <summary>What lies on tables and sits around them.</summary>
    Table,
    /// <summary>What all screens are made of.</summary>
    Interface,
}

/// <summary>How the gallery's front shows a page.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class EntryAttribute(string title, Shelf shelf, MaterialIconKind icon) : Attribute
{
    public string Title => title;
    public Shelf Shelf => shelf;
    public MaterialIconKind Icon => icon;

    /// <summary>Those with a lower one come first, the others follow by title.</summary>
    public int Place { get; init; } = int.MaxValue;
}
