/*
 * Builds the view of a private conversation and holds the fields that the logic of the tab fills.
 * Two switchers lie inside each other: the outer one shows an obstacle or the conversation, the
 * inner one picks the footer. Their parts stand in the order of UI_STATES and FOOTER_STATE, so an
 * enum and its list have to change together. The fields marked null! get their values in Build,
 * which must run before anything is shown.
 */
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Social.Screens;
using static Tarvo.Game.Chat.Bubbles.BaseOfBubbleMessaging;

namespace Tarvo.Game.Social.Profiles;

partial class BuddyMessagingTab
{
    const string Keys = "MINI_PROFILE.MESSAGE_TAB.";

    readonly BaseOfBubbleMessaging bubbleMessaging = new(maxItemCount: 100);
    readonly ProfileBuddyHelper profileBuddyHelper = new();
    readonly SendChipComponent sendChipComponent = new();
    UIUpdaterByState uiUpdater = null!, footerState = null!;
    StatusView status = null!;
    RowLayout messageGift = null!;
    Image onlineImg = null!;
    Label nameText = null!, onlineText = null!, collectTitleText = null!, collectInfoText = null!, collectBtnText = null!;

    protected override Part[] Build()
    {
        // The helper raises this after each update of its buttons, so showing a stranger can open
        // the offer without a click.
        profileBuddyHelper.BuddyBtnStateUpdated += OfferFeatureIfNeeded;
        // In the order READY, SAME_ROOM, STRANGER. The last one carries the helper's buttons, with
        // which a stranger can be added.
        footerState = new(
            bubbleMessaging.InputBar(),
            Footer(Icons.CardsPlaying, Label(T(Keys + "SAME_ROOM"), 24)),
            Footer(Icons.AccountLock, Label(T(Keys + "BUDDIES_ONLY"), 24), profileBuddyHelper.Sized(400, FooterHeight)));
        var head = Row(onlineImg = Panel(Plates.Online).Sized(26, 26), nameText = Title("", 32).Cuttable(), onlineText = Note("", 24))
            .Gaps(14);
        var talk = Column(head, GiftPanel(), bubbleMessaging.Grow(), footerState.Stack().Sized(height: FooterHeight)).Gaps(16);
        // The status wraps the whole talk, so the loading and empty views stand in for the head,
        // gift and footer as well.
        status = WithStatus(talk, EmptyNote(Things.Magnifier, T("MINI_PROFILE.NOT_EXIST_ERROR"))).Fill();
        status.Retried += Retry;
        // In the order NEED_PERMISSION, MUTED, READY. The first button changes a setting that
        // OnShow listens to, so UpdateUI then removes the obstacle. The second leads to the tab
        // with the mute switch.
        uiUpdater = new(
            Obstacle("SOCIALIZING.MESSAGES_OFF", "ACTIVATE",
                () => UserAppSettings.SetAppSettings(USER_APP_SETTINGS.showMessages, true, sendToServer: true)),
            Obstacle(Keys + "MUTED", Keys + "UNMUTE", () => MiniProfile.CurrentTab = MiniProfile.TABS.REPORT),
            status);
        return [uiUpdater.Stack().Fill()];
    }

    static EmptyState Obstacle(string key, string buttonKey, Action action) =>
        EmptyNote(Things.Speech, T(key), Button(Plates.Green, T(buttonKey), 28).OnClick(action)).Fill();

    RowLayout GiftPanel()
    {
        // Changes the title and button text only; the description stays as UpdateGift wrote it.
        sendChipComponent.Sent += () => ShowGiftTexts("GIFT_COLLECTED_TITLE", "GIFT_COLLECTED");
        messageGift = Row(
            Panel(Things.GiftBox).Sized(72, 72),
            Column(collectTitleText = Title("", 26, Palette.Gold), collectInfoText = Note("").Cuttable()).Grow(),
            collectBtnText = Label("", 24),
            sendChipComponent
        ).Gaps(16, new Padding(16, 12, 16, 12)).On(Plates.BestRow);
        messageGift.AsButton(sendChipComponent.Press);
        return messageGift;
    }

    void ShowGiftTexts(string title, string button) => (collectTitleText.Words, collectBtnText.Words) = (T(Keys + title), T(Keys + button));

    /// <param name="isOnline">Not known of a stranger.</param>
    void ShowHead(string name, bool? isOnline)
    {
        nameText.Text = name;
        // Null hides the dot, so the Offline sprite it gets on the next line isn't seen, and the
        // text becomes empty.
        onlineImg.Object.SetActive(isOnline != null);
        onlineImg.Sprite = isOnline == true ? Plates.Online : Plates.Offline;
        onlineText.Words = isOnline switch { true => T("CHALLENGE_ONLINE"), false => T(Keys + "OFFLINE"), null => "" };
    }
}
