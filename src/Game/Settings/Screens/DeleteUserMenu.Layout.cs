/*
 * Builds the window for deleting the account as a pager of two pages, the agreement first and the
 * reasons second. Build fills the fields that the other half of the class reads and resets, so it
 * has to run before the menu is shown. The red button of the first page turns to the second only
 * through the check in OnAgreementAccept, and the one on the second page sends the request.
 */
namespace Tarvo.Game.Settings.Screens;

partial class DeleteUserMenu
{
    const int CommentCharacterLimit = 250;

    /// <summary>Below, the pager would cut off the edges on which its buttons stand.</summary>
    static readonly Padding margins = new(48, 0, 48, 40);

    ScrollPaging pages = null!;
    Label confirmationText = null!;
    Toggle confirmationToggle = null!, connection = null!, design = null!, matchMaking = null!, dealing = null!, other = null!;
    TextInput commentInputField = null!;

    protected override Part[] Build() => Window(T("SETTINGS.DELETE_ACCOUNT"), 1100, 800,
        pages = Pager(Agreement(), Reasons()).Fill(0, 140));

    ColumnLayout Agreement() => Column(
        Row(Panel(Things.Door).Sized(200, 200), confirmationText = Label("", 30, FontWeight.Regular).Wrapped().Grow()).Gaps(40).Grow(),
        confirmationToggle = CheckBox(T("DELETE_USER.CONFIRM")),
        // On the other side than the button that deletes, so that a double click can't reach that.
        Row(Button(Plates.Red, T("DELETE_USER.CONTINUE")).Grow().OnClick(OnAgreementAccept), Keep()).Gaps(24).Stretched().Sized(height: 84)
    ).Gaps(28, margins);

    /// <summary>
    /// A new reason needs a field, a box here and an argument of DeleteUserRequest. It needs no
    /// reset of its own, as OnBeforeShow clears each toggle in the menu.
    /// </summary>
    ColumnLayout Reasons() => Column(
        Label(T("DELETE_USER.WHY"), 30),
        Grid(2, 64,
            connection = CheckBox(T("DELETE_USER.REASON.CONNECTION")),
            design = CheckBox(T("DELETE_USER.REASON.DESIGN")),
            matchMaking = CheckBox(T("DELETE_USER.REASON.MATCH_MAKING")),
            dealing = CheckBox(T("DELETE_USER.REASON.DEALING")),
            other = CheckBox(T("DELETE_USER.REASON.OTHER"))),
        commentInputField = TextArea(T("DELETE_USER.COMMENT"), CommentCharacterLimit).Grow(),
        Row(Keep(), Button(Plates.Red, T("DELETE_USER.DELETE")).Grow().OnClick(OnSendRequestBtnClicked))
            .Gaps(24).Stretched().Sized(height: 84)
    ).Gaps(24, margins);

    Button Keep() => Button(Plates.Blue, T("DELETE_USER.KEEP")).Grow().OnClick(ReturnPreviousMenu);
}
