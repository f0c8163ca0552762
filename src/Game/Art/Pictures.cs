using Material.Icons;
using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Art;

/// <summary>The catalogue: every picture that can be asked for by name.</summary>
public static class Pictures
{
    public static readonly VectorSprite Unknown = Emblem.Of(MaterialIconKind.Image, Hues.Silver);

    public static VectorSprite? Find(string? address) =>
        address?.Contains("RESOURCE_") != true ? null : address.Contains("Avatars/") ? Portraits.Default : Unknown;

    public static VectorSprite Get(string? address) => Find(address) ?? Unknown;
    public static Flipbook? FindAnimation(string? address) => null;
}
