/*
 * Lays out the contact form and wires its inputs: a new type refills the subjects, and the send
 * button leads to the checks in OnSendBtnClicked.
 */
namespace Tarvo.Game.Support.Screens;

partial class ContactUs
{
    const int LongestEmail = 254, LongestMessage = 1000;

    StatusView status = null!;
    ExpandableDropdown typeDropdown = null!, subjectDropdown = null!;
    TextInput emailInputField = null!, messageInputField = null!;

    protected override Part[] Build()
    {
        // Form has to run first, because it assigns the dropdowns and inputs that the next lines
        // use.
        status = WithStatus(Form(), default).Fill();
        status.Retried += AskForLists;
        typeDropdown.OnSelectedItemChanged += (_, _) => OfferSubjects(chosen: null);
        emailInputField.Limit = LongestEmail;
        messageInputField.Filter = StringUtils.RemoveNonAsciiText;
        return [status];
    }

    ColumnLayout Form() => Column(
        Row(typeDropdown = Dropdown(T("CONTACT_US.TYPE")).Grow(), subjectDropdown = Dropdown(T("CONTACT_US.SUBJECT")).Grow()).Gaps(20),
        emailInputField = Input(T("CONTACT_US.EMAIL")),
        messageInputField = TextArea(T("CONTACT_US.MESSAGE_HINT"), LongestMessage).Grow(),
        Row(Space(), Button(Plates.Green, Icons.Send, T("CONTACT_US.SEND")).Sized(320, 84).OnClick(OnSendBtnClicked))
    ).Gaps(20);

    /// <summary>
    /// The entries keep their order, since a selected index is later looked up in the same array.
    /// Without a match, as with a null choice, FindIndex gives -1, which ElementAtOrDefault turns
    /// into no selection.
    /// </summary>
    static void Offer(ExpandableDropdown dropdown, SetContactConfigsViewModel.ContactType[] entries, int? chosen) => dropdown.Setup(
        [.. entries.Select(Words (entry) => StringUtils.UppercaseFirst(entry.Name))],
        Array.FindIndex(entries, entry => entry.Id == chosen));
}
