/*
 * Lays out the buttons of a row and switches them on two levels. actionStates chooses between the
 * group for a buddy and the one for a stranger, and buddyActionStates chooses the button inside
 * the buddy group. Both are created in Actions, so the row must be built before a player is shown
 * in it.
 */
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Rows;

partial class BaseOfSocializingItem
{
    readonly IconGraphic buddySourceImage = Icon(Icons.CardsPlaying, Palette.SoftBlue).Sized(28, 28);
    UIUpdaterByState buddyActionStates = null!, actionStates = null!;

    BUDDY_SOURCES BuddySource
    {
        set
        {
            // NONE hides the icon; a source other than FACEBOOK gets the playing cards.
            buddySourceImage.Object.SetActive(value != BUDDY_SOURCES.NONE);
            buddySourceImage.Icon = value == BUDDY_SOURCES.FACEBOOK ? Icons.Facebook : Icons.CardsPlaying;
        }
    }

    /// <summary>A button without words, which says what it does under the pointer.</summary>
    protected static Button ActionButton(Plate plate, Icons icon, string key, Action action) =>
        Button(plate, icon).Named(key).Hinted(T(key)).OnClick(action);

    /// <summary>What can be done with a buddy who is away.</summary>
    protected virtual Part OfflineAction() => default;

    /// <summary>What can be done with a player who is no buddy.</summary>
    protected abstract Part StrangerActions();

    protected override Part[] Facts() => [buddySourceImage];

    protected override Part[] Actions()
    {
        Part join = ActionButton(Plates.Green, Icons.Play, "JOIN", OnJoinBtnClicked),
            challenge = ActionButton(Plates.Orange, Icons.SwordCross, "SOCIALIZING.CHALLENGE", OnChallengeBtnClicked),
            challenged = ActionButton(Plates.Idle, Icons.SwordCross, "SOCIALIZING.CHALLENGED", OnAlreadyChallengedBtnClicked),
            offline = OfflineAction(), stranger = StrangerActions();
        // The places follow the order of BuddyAction: Join 0, Challenge 1, None 2,
        // AlreadyChallenged 3, Offline 4. The default in third place gives None no button. A new
        // action needs its place in both.
        buddyActionStates = new(join, challenge, default, challenged, offline);
        // The message button is not among the states above, so it stays beside whichever action is
        // shown.
        var buddy = Row(join, challenge, challenged, offline, MessageButton(() => OpenProfile(MiniProfile.TABS.MESSAGE))).Gaps(12);
        actionStates = new(buddy, stranger);
        return [buddy, stranger];
    }

    /// <summary>
    /// 0 and 1 are the places of buddy and stranger in actionStates.
    /// </summary>
    void ShowActions(bool isBuddy) => actionStates.State = isBuddy ? 0 : 1;
}
