using Tarvo.Game.Art.Pieces;

namespace Tarvo.Game.Art;

/// <summary>The faces and the back of a pack of cards or tiles.</summary>
/// <param name="Faces">By card id, or by tile face with the fake okey last.</param>
/// <param name="Preview">A few of its pieces, for choosing.</param>
public sealed record PackArt(IReadOnlyList<VectorSprite> Faces, VectorSprite Back, VectorSprite Preview)
{
    /// <summary>All packs by their bundle names.</summary>
    public static IReadOnlyDictionary<string, PackArt> All => Shelf.Packs;

    public static PackArt? Find(string name) => All.GetValueOrDefault(name);

    /// <summary>Whether the faces are light signs on a dark ground. In the shade they have to lose more to look different.</summary>
    public bool IsDark { get; init; }

    /// <summary>The face of a card or tile by its id; without one, the back.</summary>
    public VectorSprite Of(int id) => id < 0 ? Back : Faces[id % Faces.Count];

    /// <summary>Not a field of PackArt: making the first pack would then fill the list, with packs that don't exist yet.</summary>
    static class Shelf
    {
        public static readonly Dictionary<string, PackArt> Packs = new()
        {
            ["cards"] = Cards.BuiltIn,
            ["night"] = CardStyle.Night.ToPack(),
            ["tulip"] = CardStyle.Tulip.ToPack(),
            ["palace"] = CardStyle.Palace.ToPack(),
            ["tiles"] = Tiles.BuiltIn,
            ["marble"] = TileStyle.Marble.ToPack(),
            ["maple"] = TileStyle.Maple.ToPack(),
            ["onyx"] = TileStyle.Onyx.ToPack(),
        };
    }
}
