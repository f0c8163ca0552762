namespace Tarvo.Game.Account;

/// <summary>What the player has agreed to.</summary>
public sealed class PermissionsViewModel(SFSObject o)
{
    /// <summary>The makers may write to the player.</summary>
    public readonly bool Email = o.Bool("email", false);

    public bool IsAllGranted => Email;
}
