namespace Tarvo.Game.Social.Rows;

/// <summary>A player in a list, with what is new about them: a count on the photo, a word, and the mark of an unread message.</summary>
public abstract class BaseOfNotificationItem : BaseOfSelectableItem
{
    public const float RowHeight = 132;

    readonly UIBadge badge = Badge(), unreadMark = Badge();
    readonly Label badgeText = Title("", 20, Palette.Gold);

    public bool HasUnreadMessage { get => unreadMark.Count > 0; protected set => unreadMark.Status = value; }

    public long BadgeCount
    {
        get => badge.Count;
        protected set
        {
            badge.Count = value;
            badgeText.Object.SetActive(value > 0);
        }
    }

    /// <summary>The key of the word that is shown while the count is above 0.</summary>
    protected string BadgeText { set => badgeText.Words = T(value); }

    /// <summary>What stands in the third line, before the word.</summary>
    protected abstract Part[] Facts();

    protected Button MessageButton(Action open)
    {
        unreadMark.HasNumber = false;
        return Button(Plates.Quiet, Icons.MessageText, 0.46f).Named("Message").With(unreadMark).Hinted(T("SOCIALIZING.MESSAGE"))
            .OnClick(open);
    }

    protected override Part Extras() => Row([.. Facts(), badgeText.Hidden()]).Gaps(12).Sized(height: 32);

    protected override Part[] Build()
    {
        var parts = base.Build();
        Photo.Sized(92, 92).With(badge);
        this.Sized(height: RowHeight);
        return parts;
    }
}
