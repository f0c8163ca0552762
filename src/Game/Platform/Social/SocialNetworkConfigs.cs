namespace Tarvo.Game.Platform.Social;

[ScriptablePath("", "SocialNetwork")]
public sealed class SocialNetworkConfigs : ScriptableSingletonRuntime<SocialNetworkConfigs>
{
    /// <summary>Offers sign-in, linking and invitations through the <see cref="TestNetwork"/>.</summary>
    public bool UseTestNetwork { get; set; }

    /// <summary>What stands before the id in the address of a page on the network.</summary>
    public string PageAddress { get; init; } = "";
}
