using Tarvo.Game.Teams.Screens;

namespace Tarvo.Game.Teams;

/// <summary>A team's logo with its badge. A press opens the team.</summary>
public sealed class TeamPhoto : GifImage
{
    AdaptiveIcon badge = null!;
    Button button = null!;
    int id;

    public TeamPhoto() => (CanCacheImage, PhotoDestroyTime) = (true, PhotoDestoryTime.ON_DESTROY);

    public void SetArgs(TeamModel team) => SetArgs(team.Id, team.LogoUrl, team.BadgeUrl);

    /// <param name="teamId">0 for a logo that leads nowhere.</param>
    public void SetArgs(int teamId, string photoUrl, string? frameUrl = null)
    {
        (id, AssetUrl, button.Enabled) = (teamId, photoUrl, teamId > 0);
        badge.SetIcon(frameUrl, "Badge");
    }

    protected override Part[] Build()
    {
        badge = OptionalImage().Fill();
        (badge.Rect.AnchorMin, badge.Rect.AnchorMax) = (Vector2.Zero, new(0.4f));
        Object.Add<HitArea>();
        button = Object.Add<Button>().OnClick(OnPhotoClicked);
        button.Enabled = false;
        return [.. base.Build(), badge];
    }

    void OnPhotoClicked()
    {
        AudioManager.Play(SOUNDS.BUTTON_CLICK);
        TeamViewMenu.OpenMenu(id);
    }
}
