using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The photo of a seat in its colour, or those of two partners overlapping.</summary>
public sealed class SideFaces(IReadOnlyList<PlayerActor> side, float size) : View
{
    Photo[] photos = [];

    public bool OpensProfiles { get; init; } = true;

    protected override Part[] Build()
    {
        photos = [.. side.Select(seat => ShellKit.Avatar(ring: seat.Color.Color).Sized(size, size))];
        ShowPhotos();
        return [Row([.. photos]).Gaps(-0.2f * size)];
    }

    protected override void OnEnable() => Listen(ServerChannels.OnUserVariablesUpdate, update =>
    {
        // At the end of the frame the seat has the new photo too.
        if (update.ChangedVars.Contains(UserVariableNames.PROFILE_PHOTO)) this.StartAfter(Wait.EndOfFrame, ShowPhotos);
    });

    void ShowPhotos()
    {
        foreach (var (seat, photo) in side.Zip(photos))
        {
            // On a result, the seat can be somebody else's by now.
            var isSame = photo.DbId == null || photo.DbId == seat.Photo.DbId;
            if (!seat.HideProfile && isSame) photo.SetArgs(seat.Photo);
            photo.OpensProfile = OpensProfiles;
        }
    }
}
