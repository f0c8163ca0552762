using System.Net.Mail;

namespace Tarvo.Game.Support.Screens;

/// <summary>The form for a ticket to the support.</summary>
sealed partial class ContactUs : UITabItem
{
    SetContactConfigsViewModel? lists;

    SetContactConfigsViewModel.ContactType? SelectedType => lists?.ContactTypes.ElementAtOrDefault(typeDropdown.SelectedIndex);
    SetContactConfigsViewModel.ContactSubject[] Subjects => SelectedType is { } type ? lists!.SubjectsOf(type) : [];
    SetContactConfigsViewModel.ContactSubject? SelectedSubject => Subjects.ElementAtOrDefault(subjectDropdown.SelectedIndex);

    // A begun ticket stays as it is while the player looks at the inbox, and when a lost connection closes the form.
    protected override void OnShow()
    {
        Listen(SupportChannels.OnSetContactTypes, OnSetContactTypes);
        var isBegun = !messageInputField.IsEmpty;
        if (!isBegun) emailInputField.Text = Account.Email;
        if (lists == null || !Localization.IsSameLanguage(lists.LanguageCode)) AskForLists();
        else if (!isBegun || status.State != StatusView.States.Content) FillDropdowns(lists);
    }

    /// <summary>One bare address: no name, no angle brackets, no spaces around it.</summary>
    static bool IsValidEmail(string text) => MailAddress.TryCreate(text, out var parsed) && parsed.Address == text;

    void AskForLists()
    {
        status.ShowLoading();
        new SetContactTypesRequest(Localization.LanguageCode).Send();
    }

    // After a second try two answers come, and the later one must not undo what the player has chosen.
    void OnSetContactTypes(SetContactConfigsViewModel received)
    {
        if (status.State != StatusView.States.Content) FillDropdowns(received);
    }

    void FillDropdowns(SetContactConfigsViewModel received)
    {
        // A begun ticket keeps its type and subject when the lists come in another language.
        var (type, subject) = messageInputField.IsEmpty ? (null, null) : (SelectedType?.Id, SelectedSubject?.Id);
        lists = received;
        status.ShowContent();
        Offer(typeDropdown, received.ContactTypes, type);
        OfferSubjects(subject);
    }

    void OfferSubjects(int? chosen)
    {
        Offer(subjectDropdown, Subjects, chosen);
        subjectDropdown.Object.SetActive(SelectedType != null);
    }

    void OnSendBtnClicked()
    {
        if (!IsValidEmail(emailInputField.Text)) RejectEmail();
        else if (SelectedType is not { } type) AnimationUtils.Reject(typeDropdown);
        else if (SelectedSubject is not { } subject) AnimationUtils.Reject(subjectDropdown);
        else if (string.IsNullOrWhiteSpace(messageInputField.Text)) AnimationUtils.Reject(messageInputField);
        else Send(new(type, subject, emailInputField.Text.ToLowerInvariant(), messageInputField.Text, GameConfigs.Instance.AppVersion));
    }

    /// <summary>What is wrong with an address, such as a space behind it, can't always be seen.</summary>
    void RejectEmail()
    {
        AnimationUtils.Reject(emailInputField);
        if (!emailInputField.IsEmpty) InGameNotification.Tell("CONTACT_US.EMAIL_ERROR");
    }

    void Send(UserFeedbackRequest ticket)
    {
        if (!ConnectionManager.IsConnectedLobby)
        {
            InGameNotification.Tell("NOT_CONNECTED");
            return;
        }
        ticket.Send();
        messageInputField.Text = "";
        MenuManager.Close(Menus.Support);
        InGameNotification.AddWithLocalization("CONTACT_US.TICKET_RECEIVED", NotificationIconType.Regular);
    }
}
