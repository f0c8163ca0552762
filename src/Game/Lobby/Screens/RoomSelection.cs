using Tarvo.Game.Lobby.GameTiles;
using Tarvo.Game.Lobby.Rooms;
using Tarvo.Game.Store.Screens;
using Tarvo.Game.Support.Screens;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Lobby.Screens;

/// <summary>The screen on which the player chooses the stake of a public table, or opens a private one.</summary>
[Menu(Menus.RoomSelection)]
public sealed partial class RoomSelection : BaseOfMenu
{
    const string BuddyWarning = "ROOM_SELECTION.EXCLUDE_BUDDY_WARNING";

    readonly BaseRoomSelectionPage[] selectionPages = [new PublicRoomSelectionPage(), new PrivateRoomSelectionPage()];
    Args arg = null!;

    protected internal override Button MainButton => CurrentPage.ActionButton;

    bool HasLesson => OnlineSettings.Tutorials.Any(lesson => lesson.TutorialType == arg.GameType.GetTutorial());

    BaseRoomSelectionPage CurrentPage => selectionPages[Math.Max(0, tabManager.CurrentTabIndex)];

    protected override void OnBeforeShow(object? param)
    {
        arg = Expect<Args>(param);
        foreach (var page in selectionPages) page.GameType = arg.GameType;
        (TitleLabel.Words, about.Words) = (T(arg.GameType), T($"LOBBY.ABOUT.{arg.GameType}"));
        (poster.Sprite, gameLogo.Sprite) = (MainMenuGamePlayBtn.GroundOf(arg.GameType), UICommonSprites.GetGameTypeIcon(arg.GameType));
        gameRulesBtn.Object.SetActive(HasLesson || WebTextViewMenu.Args.Rules(arg.GameType) != null);
        // Where buddies may meet at public tables the switch would say nothing.
        buddies.Object.SetActive(arg.ShowBuddyToggle && OnlineSettings.GameTableSettings.ExcludeFriend);
        tabManager.CurrentTabIndex = (int)arg.SelectionType;
    }

    protected override void OnAfterShow(object? param)
    {
        if (arg.BetAmount is { } bet) CurrentPage.SetSliderValue(bet);
    }

    // A mission or a link may lead to another game's tables. A page loads them when it is shown.
    protected override void OnShowAgain(object? param)
    {
        tabManager.DeactiveAll();
        OnBeforeShow(param);
        OnAfterShow(param);
    }

    protected override void OnAfterHide() => InGameNotification.RemoveNotificationByUniqeId(BuddyWarning);

    void OnTabChange(int index) => buddiesToggle.SetQuietly(index == (int)SELECTION_TYPE.PRIVATE);

    void OnBuddiesToggleChange(bool isOn)
    {
        if (!isOn) return;
        tabManager.CurrentTabIndex = (int)SELECTION_TYPE.PRIVATE;
        InGameNotification.Tell(BuddyWarning);
    }

    void OnStoreBtnClicked() => StoreMenu.OpenStore(CurrentPage.StorePath);

    void OnTutorialBtnClicked()
    {
        AnalyticFactory.RoomSelectionTutorial(arg.GameType);
        if (HasLesson) MainMenuGamePlayBtn.PlayTutorial(arg.GameType);
        else MenuManager.NavigateTo(Menus.WebTextView, WebTextViewMenu.Args.Rules(arg.GameType));
    }
}
