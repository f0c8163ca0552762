/*
 * Shows one team member as a row of photo, name and figures, with a button for the options that
 * the viewer has over that member. Actions makes the button and the wait, and SetArgs fills the
 * row each time the members are listed. A choice in the popover begins the wait, which turns the
 * button off until SetArgs ends it.
 */
namespace Tarvo.Game.Teams.Screens;

/// <summary>A member in the team view.</summary>
public sealed class TeamMemberItem : PersonRow
{
    /// <summary>
    /// Also the width of the info button at the end of the column heads, which keeps the heads in
    /// line with the rows.
    /// </summary>
    public const float OptionsWidth = 64;

    /// <summary>The widths of the columns after the name, which their heads have too.</summary>
    public static readonly IReadOnlyDictionary<OrderType, float> Columns = new Dictionary<OrderType, float>
    {
        [OrderType.ACTIVENESS] = 170,
        [OrderType.CHIP_AID] = 130,
        [OrderType.LEVEL] = 130,
        [OrderType.EVENT_EARNING] = 140,
    };

    readonly Label onlineText = Label("", 22, align: TextAlign.Center).Wrapped(2), collectedCupText = Title("", 28, Palette.Gold);
    readonly Label chipAidText = Title("", 28, align: TextAlign.Center), levelText = Title("", 28, align: TextAlign.Center);
    readonly Image roleImage = Panel(Awards.Crown);
    readonly MemberOptionsPopover memberOptionsPopover;
    Button editButton = null!;
    AnswerWait deciding = null!;

    /// <summary>
    /// The wait doesn't exist yet here, as Actions makes it. The lambda reads the field only when
    /// an option is chosen.
    /// </summary>
    public TeamMemberItem() => memberOptionsPopover = new(() => deciding.Begin());

    public TeamPerson Person { get; private set; } = null!;

    public void SetArgs(TeamPerson person, TeamViewType viewType)
    {
        Person = person;
        var isMe = person.DbId == GameManager.Account?.DbId;
        Show(person.Name, person.PhotoUrl, person.DbId, detail: TeamTexts.Of(person.Role), badgeUrl: person.Badge);
        (IsHighlighted, IsOnline) = (isMe, person.IsOnline);
        (chipAidText.Text, levelText.Text, collectedCupText.Text) = ($"{person.ChipAid}", $"{person.Level}", $"{person.CollectedCupCount}");
        roleImage.Object.SetActive(person.Role == TEAM_ROLE.LEADER);
        ShowActivity(person);

        var options = isMe ? [] : MemberOptionsPopover.OptionsOf(viewType, person.Role);
        deciding.End(); // after each answer the members are listed anew
        // Closed before the person is replaced, so that open options don't pass from one member to
        // another.
        memberOptionsPopover.Hide();
        memberOptionsPopover.SetPopover(person, options);
        // The player's own row has no options, and neither has a row whose role the viewer can't
        // act on, so the button goes.
        editButton.Object.SetActive(options.Length > 0);
    }

    protected override Part[] Build()
    {
        var parts = base.Build();
        Photo.With(roleImage.At(-12, -14, 44, 44));
        return parts;
    }

    protected override Part[] Actions()
    {
        deciding = Object.Add(new AnswerWait(isOn => editButton.Interactable = !isOn));
        editButton = Button(Plates.Quiet, Icons.DotsVertical).Named("MemberOptions").Fill().With(memberOptionsPopover.Sized(0, 0));
        return
        [
            onlineText.Sized(Columns[OrderType.ACTIVENESS]),
            chipAidText.Sized(Columns[OrderType.CHIP_AID]),
            levelText.Sized(Columns[OrderType.LEVEL]),
            TeamCupIcon.Before(collectedCupText).Centered().Sized(Columns[OrderType.EVENT_EARNING]),
            Group(editButton.OnClick(memberOptionsPopover.Toggle)).Sized(OptionsWidth, OptionsWidth),
        ];
    }

    /// <summary>
    /// IsOnline has three cases: null hides the text, true shows the online words, and false shows
    /// the time since LastOnline. With a server time of 1000 and a LastOnline of 400, the span
    /// shown is 600.
    /// </summary>
    void ShowActivity(TeamPerson person)
    {
        var isOnline = person.IsOnline == true;
        onlineText.Object.SetActive(person.IsOnline != null);
        onlineText.Tint = isOnline ? Palette.Online : Palette.SecondText;
        onlineText.Words = isOnline ? T("TEAM.TEAM_VIEW.ONLINE")
            : T("PLAIN.AGO", LocalizationUtils.ToStringTime(GameManager.ServerTime - person.LastOnline));
    }
}
