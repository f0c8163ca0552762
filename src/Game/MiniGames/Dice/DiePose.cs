namespace Tarvo.Game.MiniGames.Dice;

/// <summary>Where a die is and how it is turned. On the table x goes right, y towards the player and z up.</summary>
/// <param name="Hop">From 0 on the table to 1 at the top of the highest jump.</param>
public readonly record struct DiePose(Vector2 Place, Quaternion Turn, float Hop = 0)
{
    /// <summary>The turns that bring the top of a cube to each face, from 1 to 6. Opposite faces add up to seven.</summary>
    static readonly Quaternion[] faces =
    [
        Quaternion.Identity, Quarters(Vector3.UnitX, 1), Quarters(Vector3.UnitY, 1),
        Quarters(Vector3.UnitY, -1), Quarters(Vector3.UnitX, -1), Quarters(Vector3.UnitX, 2),
    ];

    public int TopFace
    {
        get
        {
            var top = 1;
            for (var face = 2; face <= faces.Length; face++)
                if (NormalOf(face).Z > NormalOf(top).Z) top = face;
            return top;
        }
    }

    /// <param name="angle">In radians, about the upright.</param>
    public static DiePose Lying(Vector2 place, int topFace, float angle) =>
        new(place, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle) * Quaternion.Inverse(faces[topFace - 1]));

    /// <summary>Takes x and y onto the face and z out of it.</summary>
    public Quaternion TurnOf(int face) => Turn * faces[face - 1];

    Vector3 NormalOf(int face) => Vector3.Transform(Vector3.UnitZ, TurnOf(face));

    static Quaternion Quarters(Vector3 axis, int count) => Quaternion.CreateFromAxisAngle(axis, count * MathF.PI / 2);
}
