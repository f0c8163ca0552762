/*
 * Picks one of five states for a profile's team row from the profile and the viewer's own team,
 * and the state decides which of the parts made in Build are seen. Show stores the profile, which
 * the click handlers and the answer handler read later. Inviting marks the profile as invited at
 * once and sends a request; the answer comes back through the channel listened to in OnEnable and
 * confirms or removes the mark. Both steps end in Show, so the row is redrawn from the profile
 * itself.
 */
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;

namespace Tarvo.Game.Social.Profiles;

/// <summary>A player's team on their card; for one without a team, the way into one.</summary>
sealed class ProfileTeamBlock : BaseTarvoMonoBehaviour
{
    enum TeamButtonState { ShowTeam, JoinTeam, InviteTeam, AlreadyInvited, NoTeam }

    StateBy<TeamButtonState> teamInfoStates = null!;
    GifImage teamPhoto = null!;
    Label teamNameText = null!, teamRoleText = null!;
    SetUserProfileViewModel profile = null!;

    public void Show(SetUserProfileViewModel profile)
    {
        this.profile = profile;
        // The first true case wins. A viewer without a team has nothing to invite into, so a
        // teamless stranger gives NoTeam even if IsTeamInviteSent is set.
        teamInfoStates.State =
            profile.HasTeam ? TeamButtonState.ShowTeam :
            profile.IsItMe ? TeamButtonState.JoinTeam :
            !Account.Team.HasTeam ? TeamButtonState.NoTeam :
            profile.IsTeamInviteSent ? TeamButtonState.AlreadyInvited : TeamButtonState.InviteTeam;
        // The crest, name and role keep their former values here, but they stand in the part that
        // belongs to ShowTeam alone.
        if (!profile.HasTeam) return;
        (teamPhoto.AssetUrl, teamNameText.Text, teamRoleText.Words) =
            (profile.TeamLogo, profile.TeamName, T($"TEAM.ROLE.{profile.TeamRole}"));
    }

    protected override Part[] Build()
    {
        Part team = Row((teamPhoto = WebImage().Sized(88, 88)).AsButton(OnTeamButtonClicked).Named("Crest"),
                Column(teamNameText = Title("", 30).Cuttable(), teamRoleText = Note("", 24)).Grow(),
                Button(Plates.Blue, T("MINI_PROFILE.SHOW_TEAM"), 26).OnClick(OnTeamButtonClicked)).Gaps(20).Grow(),
            none = Row(NoCrest(),
                Label(T("MINI_PROFILE.NO_TEAM"), 28, color: Palette.SecondText)).Gaps(20).Grow(),
            join = Button(Plates.Green, T("MINI_PROFILE.JOIN_TEAM"), 26).OnClick(TeamMenu.OpenTeamMenu),
            invite = Button(Plates.Green, T("MINI_PROFILE.INVITE_TEAM"), 26).OnClick(OnInviteTeamButtonClicked),
            invited = Done(T("MINI_PROFILE.INVITED"));
        // The grey crest and its text serve all four teamless states; what differs is the button
        // or mark beside them.
        teamInfoStates = new()
        {
            { TeamButtonState.ShowTeam, team },
            { TeamButtonState.JoinTeam, none, join },
            { TeamButtonState.InviteTeam, none, invite },
            { TeamButtonState.AlreadyInvited, none, invited },
            { TeamButtonState.NoTeam, none },
        };
        return [Row(team, none, join, invite, invited).Gaps(20, new Padding(24, 0, 24, 0)).On(Plates.Row)];
    }

    static Image NoCrest()
    {
        var crest = Panel(Crests.Team).Sized(88, 88);
        crest.IsGrey = true;
        return crest;
    }

    protected override void OnEnable() => Listen(TeamChannels.OnInviteToTeam, OnInviteToTeam);

    void OnTeamButtonClicked() => MenuManager.NavigateTo(Menus.TeamView, new TeamViewMenu.Args(profile.TeamId));

    void OnInviteTeamButtonClicked()
    {
        // Show tests IsItMe before it can reach InviteTeam, so this guards a state that should not
        // arise.
        if (profile.IsItMe) throw new InvalidOperationException("User cannot invite himself to a team.");
        new InviteToTeamRequest(profile.DbId).Send();
        SetTeamButtonInvitationState(true);
    }

    /// <summary>
    /// UserId 0 is taken to mean the profile on show. ALREADY_REQUESTED keeps the invited mark
    /// although it may be announced as a failure; other failures clear it, which brings the invite
    /// button back.
    /// </summary>
    void OnInviteToTeam(InviteToTeamViewModel answer)
    {
        var isInvited = TeamActionResultNotifier.IsSuccess(answer.Result);
        if (answer.Result == INVITE_TEAM_RESULT.FAIL && Account.Team.TeamRole == TEAM_ROLE.MEMBER)
            TeamActionResultNotifier.Tell("TEAM.NOTIFICATIONS.INVITE_TEAM.ASK_LEADERS");
        else if (!isInvited) TeamActionResultNotifier.NotifyUnique(answer.Result);
        // By now another profile may be open, or this one as it was before the invitation.
        if (answer.UserId == 0 || answer.UserId == profile.DbId)
            SetTeamButtonInvitationState(isInvited || answer.Result == INVITE_TEAM_RESULT.ALREADY_REQUESTED);
    }

    void SetTeamButtonInvitationState(bool isInvited)
    {
        // The mark lives on the profile object, so showing the same object again still gives
        // AlreadyInvited.
        profile.IsTeamInviteSent = isInvited;
        Show(profile);
    }
}
