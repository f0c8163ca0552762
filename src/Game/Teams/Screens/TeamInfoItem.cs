/*
 * Shows one team of a list as a row with two looks: a regular one with a button to view the team,
 * and an invitation with buttons to accept or decline it. Build makes the parts and ties them to
 * the two states, and SetData then fills them and picks the state, so it needs a built row. The
 * click handlers read Team when they run, so a row that is given another team acts on that one.
 */
namespace Tarvo.Game.Teams.Screens;

/// <summary>A team in the list, or an invitation to one.</summary>
public sealed class TeamInfoItem : BaseTarvoMonoBehaviour
{
    public const float Height = 148;

    enum InfoState { Regular, Invitation }

    readonly TeamPhoto teamLogo = new();
    readonly Label teamNameTxt = Title("", 30).Cuttable(), teamDescTxt = Note("").Cuttable();
    readonly Label inviterText = Label("", 22, color: Palette.Gold).Cuttable();
    readonly Label memberCountTxt = Fact(), requiredLevelTxt = Fact(), teamTypeText = Fact();
    StateBy<InfoState> itemState = null!;

    public TeamModel Team { get; private set; } = null!;

    public void SetData(TeamModel team)
    {
        Team = team;
        itemState.State = team.IsInvitation ? InfoState.Invitation : InfoState.Regular;
        teamLogo.SetArgs(team);
        (teamNameTxt.Text, teamDescTxt.Text) = (team.Name, team.Description.ReplaceLineEndings(" "));
        memberCountTxt.Text = $"{team.MemberCount}/{Account.TeamConfig.Capacity}";
        teamTypeText.Words = TeamTexts.Of(team.Type);
        // A team without a required level still shows a level: Math.Max(1, 0) gives 1.
        requiredLevelTxt.Words = T("LEVEL", Math.Max(1, team.RequiredLevel));
        inviterText.Words = T("TEAM_LIST.INVITED_BY", team.InviterName.InSentence());
    }

    protected override Part[] Build()
    {
        Image plate = Panel(Plates.Row).Fill(), frame = Panel(Plates.BestRow).Fill();
        var view = Button(Plates.Blue, T("TEAM_LIST.VIEW"), 26).Sized(156, 72).OnClick(() => TeamViewMenu.OpenMenu(Team.Id));
        var accept = Button(Plates.Green, Icons.CheckBold).Named("Accept").OnClick(() => OnInvitationRespond(isAccepted: true));
        var decline = Button(Plates.Red, Icons.CloseThick).Named("Decline").OnClick(() => OnInvitationRespond(isAccepted: false));
        // The description and the inviter's name share one place in the column, so each belongs to
        // one state.
        itemState = new()
        {
            { InfoState.Regular, plate, teamDescTxt, view },
            { InfoState.Invitation, frame, inviterText, accept, decline },
        };
        var facts = Row(Pair(Icons.AccountGroup, memberCountTxt), Pair(Icons.Star, requiredLevelTxt), Pair(Icons.KeyVariant, teamTypeText));
        var texts = Column(teamNameTxt, teamDescTxt, inviterText, facts.Gaps(22)).Gaps(6).Grow();
        return [plate, frame, Row(teamLogo.Sized(112, 112), texts, view, decline, accept).Gaps(16, new Padding(18, 0, 22, 0)).Fill()];
    }

    static Label Fact() => Label("", 22, color: Palette.SecondText);

    /// <summary>
    /// Membership is checked before the answer, so with a team even a decline sends nothing. The
    /// clientUsage flag is what makes TeamMenu take the row out of its list and begin its wait.
    /// </summary>
    void OnInvitationRespond(bool isAccepted)
    {
        if (Account.Team.HasTeam) TeamActionResultNotifier.Tell("TEAM.INFO_PANEL_BUTTONS.ALREADY_IN_TEAM");
        else if (isAccepted) new JoinTeamRequest(Team.Id, clientUsage: true).Send();
        else new RejectTeamInviteRequest(Team.InviteId, Team.Id).Send();
    }
}
