/*
 * Two pages that ask for a rating, both built on the shared press handling that sends
 * NewsFeedClickedRequest once per item. The first sends stars and text with the press and then
 * locks its form. The second opens the store page and holds its thanks until the game regains
 * focus. Both read IsClicked on enable, so an answered item stays locked when it is shown again.
 */
using Tarvo.Game.Shell.Rating;

namespace Tarvo.Game.News.Screens;

/// <summary>Asks for stars and a message, which go to the server with the press. It takes them once.</summary>
sealed class NewsFeedRateUs(NewsFeedViewModel newsFeed) : BaseOfNewsFeed(newsFeed)
{
    const float AnsweredAlpha = 0.5f;

    OpacityGroup form = null!;
    StarRating stars = null!;
    TextInput messageInputField = null!;
    Button rateBtn = null!;

    /// <summary>
    /// Read while the press is handled, so it carries the stars and text as they stand then.
    /// </summary>
    protected override SFSObject ActionClickDetail =>
        new SFSObject().PutInt("star", stars.Value).PutText("description", messageInputField.Text);

    protected override Part[] Build() =>
    [
        form = Group(Column(
            Title(NewsFeed.Subject, 44, align: TextAlign.Center).Wrapped(2).Cuttable(),
            Note(NewsFeed.Message, 28, TextAlign.Center).Wrapped(3).Cuttable(),
            stars = new StarRating(rate => rateBtn.Interactable = rate > 0),
            messageInputField = TextArea(T("RATE_US.MESSAGE"), RateUsComponent.LongestMessage).Sized(height: 0).Grow(),
            rateBtn = Button(Plates.Green, Caption("RATE_US.SEND")).Named("NewsAction").OnClick(OnActionBtnClicked)).Gaps(20)).Fill(),
    ];

    protected override void OnEnable()
    {
        base.OnEnable();
        // A kept view may still hold stars: 0 leaves the button off, 1 or more turns it on.
        rateBtn.Interactable = stars.Value > 0;
        LockIfAnswered();
    }

    protected override void OnActionBtnClicked()
    {
        InGameNotification.AddWithLocalization("RATE_US_THANKS", NotificationIconType.Regular);
        base.OnActionBtnClicked();
        // Must follow the base call, in which sending sets IsClicked; before it, the form would
        // stay open.
        LockIfAnswered();
    }

    void LockIfAnswered() => (form.Interactable, form.Alpha) = NewsFeed.IsClicked ? (false, AnsweredAlpha) : (true, 1);
}

/// <summary>Asks for a review on the game's page in its store, and thanks the player who comes back from there.</summary>
sealed class NewsFeedRateUsMarket(NewsFeedViewModel newsFeed) : NewsFeedArticle(newsFeed)
{
    Button rateBtn = null!;
    bool isRateOnStoreInProgress;

    protected override Part Details() =>
        Label(T("NEWSFEED.STORE_RATING.PLAYER_NUMBER", Account.PublicId), 28, color: Palette.Gold).Wrapped();

    /// <summary>
    /// The green button is made here, as ActionBtn gives null for an item without link or reward.
    /// </summary>
    protected override Part[] Actions() =>
    [
        Button(Plates.Blue, Icons.ContentCopy, T("NEWSFEED.STORE_RATING.COPY")).OnClick(OnCopyTarvoId),
        rateBtn = Button(Plates.Green, Caption("RATE_US")).Named("NewsAction").OnClick(OnActionBtnClicked),
    ];

    protected override void OnEnable()
    {
        base.OnEnable();
        (rateBtn.Interactable, isRateOnStoreInProgress) = (!NewsFeed.IsClicked, false);
    }

    protected override void OnActionBtnClicked()
    {
        NativeUtilsFactory.OpenReview(GameConfigs.Instance.AppUrl);
        (rateBtn.Interactable, isRateOnStoreInProgress) = (false, true);
        base.OnActionBtnClicked();
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus || !isRateOnStoreInProgress) return;
        // Cleared on the first return, so later focus changes bring no second thanks.
        isRateOnStoreInProgress = false;
        InGameNotification.AddWithLocalization("RATE_US_THANKS", NotificationIconType.Regular);
    }

    void OnCopyTarvoId()
    {
        Engine.Clipboard.Text = $"{Account.PublicId}";
        InGameNotification.Tell("MINI_PROFILE.TID_COPIED");
    }
}
