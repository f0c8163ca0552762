namespace Tarvo.Game.Support;

public static class SupportChannels
{
    public static readonly Channel<SetContactConfigsViewModel> OnSetContactTypes = new(ServerZoneCmds.SET_CONTACT_TYPES, o => new(o));
}

/// <summary>Asks what the player can write to the support about.</summary>
public sealed class SetContactTypesRequest(string languageCode) : AbstractSFSZoneRequest(ServerZoneCmds.SET_CONTACT_TYPES)
{
    public override SFSObject Params => new SFSObject().PutText("languageCode", languageCode);
}

public sealed class SetContactConfigsViewModel(SFSObject o) : ServerResponse
{
    /// <summary>The player's language when the lists came; the server doesn't say it.</summary>
    public readonly string LanguageCode = Localization.LanguageCode;

    public readonly ContactType[] ContactTypes = [.. o.Objects("types", type => new ContactType(type)).OrderBy(type => type.Order)];
    readonly ContactSubject[] subjects =
        [.. o.Objects("subjects", subject => new ContactSubject(subject)).OrderBy(subject => subject.Order)];

    public ContactSubject[] SubjectsOf(ContactType type) => Array.FindAll(subjects, subject => subject.Type == type.Id);

    public class ContactType(SFSObject o)
    {
        public readonly int Order = o.Int("order");
        public readonly string Name = o.Text("name", "");
        public readonly int Id = o.Int("id");
    }

    public sealed class ContactSubject(SFSObject o) : ContactType(o)
    {
        /// <summary>The id of its contact type.</summary>
        public readonly int Type = o.Int("type");
    }
}

/// <summary>A ticket for the support. No answer comes but a letter in the inbox.</summary>
public sealed class UserFeedbackRequest(
    SetContactConfigsViewModel.ContactType type, SetContactConfigsViewModel.ContactSubject subject,
    string mail, string message, string appVersion)
    : AbstractSFSZoneRequest(ServerZoneCmds.USER_FEEDBACK)
{
    /// <summary>The player is told at once that it has been sent.</summary>
    public override bool MustArrive => true;

    public override SFSObject Params => new SFSObject()
        .PutText("type", type.Name)
        .PutText("mail", mail)
        .PutText("message", message)
        .PutText("subject", subject.Name)
        .PutText("appVersion", appVersion)
        .PutInt("typeInt", type.Id)
        .PutInt("subjectInt", subject.Id);
}
