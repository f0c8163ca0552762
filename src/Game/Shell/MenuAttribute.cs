namespace Tarvo.Game.Shell;

/// <summary>Makes a <see cref="BaseOfMenu"/> the screen that the navigation creates for a <see cref="Menus"/> value.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MenuAttribute(Menus menu) : Attribute
{
    public Menus Menu => menu;

    /// <summary>Above 0 for a lobby that the remote configuration may choose in place of the usual one.</summary>
    public int Variant { get; init; }
}
