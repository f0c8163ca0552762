using Tarvo.Engine.Drawing;

namespace Tarvo.Game.Art;

/// <summary>The faces and the back of a pack of cards or tiles.</summary>
/// <param name="Faces">By card id, or by tile face with the fake okey last.</param>
/// <param name="Preview">A few of its pieces, for choosing.</param>
public sealed record PackArt(IReadOnlyList<VectorSprite> Faces, VectorSprite Back, VectorSprite Preview)
{
    /// <summary>A pack by its bundle name.</summary>
    public static PackArt? Find(string name) => name switch { "night" => Cards.BuiltIn, "marble" => Tiles.BuiltIn, _ => null };

    /// <summary>The face of a card or tile by its id; without one, the back.</summary>
    public VectorSprite Of(int id) => id < 0 ? Back : Faces[id % Faces.Count];
}
