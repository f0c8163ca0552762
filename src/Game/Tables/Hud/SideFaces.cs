using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The photo of a seat in its colour, or those of two partners overlapping.</summary>
public sealed class SideFaces(IReadOnlyList<PlayerActor> side, float size) : View
{
    public bool OpensProfiles { get; init; } = true;

    protected override Part[] Build() => [Row([.. side.Select(Face)]).Gaps(-0.2f * size)];

    Part Face(PlayerActor seat)
    {
        var photo = ShellKit.Avatar(ring: seat.Color.Color).Sized(size, size);
        if (!seat.HideProfile) photo.SetArgs(seat.Photo);
        photo.OpensProfile = OpensProfiles;
        return photo;
    }
}
