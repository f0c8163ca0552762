using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Chat;

namespace Tarvo.Game.Chat.Screens;

/// <summary>The chats of the player's team and of everybody, at the right edge of the window.</summary>
[Menu(Menus.GlobalChat)]
public sealed class ChatMenu : BaseOfMenu
{
    UITabManager tabManager = null!;

    /// <summary>In the order of the tabs.</summary>
    public enum ChatType { TEAM, GLOBAL }

    public sealed record Args(ChatType Type);

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("CHAT.TEAM"), Icons.ShieldAccount, new TeamChatTab()),
            Tab(T("CHAT.GLOBAL"), Icons.Earth, new GlobalChatTab()));
        tabManager.Tabs[(int)ChatType.TEAM].TabToggle.With(new TeamNotificationBadge());
        tabManager.SetIndexOnEnable = false;
        return SideSheet(T("CHAT.TITLE"), SheetSide.Right, 880,
            Column(tabManager, tabManager.Pages().Grow()).Gaps(24).BelowHeader());
    }

    protected override void OnAfterShow(object? param)
    {
        var isActive = OnlineSettings.IsGlobalChatActive;
        tabManager.Tabs[(int)ChatType.GLOBAL].Object.SetActive(isActive);
        tabManager.CurrentTabIndex = (int)(
            param != null ? Expect<Args>(param, "param must be type of Args").Type : isActive ? ChatType.GLOBAL : ChatType.TEAM);
    }

    protected override void OnShowAgain(object? param)
    {
        if (param is Args args) tabManager.CurrentTabIndex = (int)args.Type;
    }
}
