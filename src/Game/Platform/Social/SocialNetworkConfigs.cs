namespace Tarvo.Game.Platform.Social;

[ScriptablePath("", "SocialNetwork")]
public sealed class SocialNetworkConfigs : ScriptableSingletonRuntime<SocialNetworkConfigs>
{
    /// <summary>What stands before the id in the address of a page on the network.</summary>
    public string PageAddress { get; init; } = "";
}
