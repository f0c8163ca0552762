namespace Tarvo.Game.Teams.Screens;

/// <summary>What a leader may do with a member. Each asks first.</summary>
/// <param name="decided">Called when the leader has said yes, and the server is asked.</param>
sealed class MemberOptionsPopover(Action decided) : BaseOfPopover
{
    public enum MemberOptionType { Kick, Promote, Demote }

    readonly Dictionary<MemberOptionType, Button> buttons = [];
    TeamPerson member = null!;
    MemberOptionType[] offered = [];

    public override bool AutoHide => true;

    public static MemberOptionType[] OptionsOf(TeamViewType viewer, TEAM_ROLE member) => (viewer, member) switch
    {
        (TeamViewType.LEADER, TEAM_ROLE.CO_LEADER) => [MemberOptionType.Kick, MemberOptionType.Promote, MemberOptionType.Demote],
        (TeamViewType.LEADER, TEAM_ROLE.MEMBER) => [MemberOptionType.Kick, MemberOptionType.Promote],
        (TeamViewType.COLEADER, TEAM_ROLE.MEMBER) => [MemberOptionType.Kick],
        _ => [],
    };

    /// <summary>Whether the same can still be done with the member.</summary>
    public bool AreOffered(List<TeamPerson> members, TeamViewType viewer) =>
        members.Find(person => person.DbId == member.DbId) is { Role: var role } && OptionsOf(viewer, role).SequenceEqual(offered);

    public void SetPopover(TeamPerson person, MemberOptionType[] options)
    {
        (member, offered) = (person, options);
        foreach (var (option, button) in buttons) button.Object.SetActive(options.Contains(option));
    }

    protected override Part[] Build() => Callout(Side.Left, 380,
        Option(MemberOptionType.Promote, Plates.Green, Icons.ChevronDoubleUp, () => AskForRole(member.Role - 1)),
        Option(MemberOptionType.Demote, Plates.Blue, Icons.ChevronDoubleDown, () => AskForRole(member.Role + 1)),
        Option(MemberOptionType.Kick, Plates.Red, Icons.AccountRemove, AskToKick));

    Button Option(MemberOptionType option, Plate plate, Icons icon, Action action) =>
        buttons[option] = WideButton(plate, icon, T($"TEAM.MEMBER_OPTIONS.{option}".ToUpperInvariant())).OnClick(action);

    void AskToKick() => Confirm("KICK", Things.Door, new KickFromTeamRequest(member.DbId), member.Name.InSentence());

    void AskForRole(TEAM_ROLE role)
    {
        var (question, image) = role switch
        {
            TEAM_ROLE.LEADER => ("HAND_OVER", Awards.Crown),
            TEAM_ROLE.CO_LEADER => ("PROMOTE", Awards.Star),
            _ => ("DEMOTE", Things.Friends),
        };
        Confirm(question, image, new SetTeamRoleRequest(member.DbId, role), member.Name.InSentence(), $"{TeamTexts.Of(role)}");
    }

    void Confirm(string question, VectorSprite image, AbstractSFSZoneRequest request, params object?[] parameters)
    {
        Hide();
        var dialog = InfoBox.Say("TEAM.TEAM_VIEW.INFO_BOX.GENERAL_TITLE", $"TEAM.TEAM_VIEW.INFO_BOX.{question}", parameters);
        MenuManager.ShowInfoBox(dialog with
        {
            Image = image,
            IsCancelBtnEnable = true,
            CancelBtnText = Localization.GetText("PLAIN_TEXT.NO"),
            OkBtnText = Localization.GetText("PLAIN_TEXT.YES"),
            OkBtnClickAction = () =>
            {
                decided();
                request.Send();
            },
            IsOkIrreversible = true,
        });
    }
}
