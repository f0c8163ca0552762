/*
 * A row for one visitor: ShowView fills in the player, the time of the visit and the number of
 * views, and the overrides add that number to the facts and a profile button for strangers.
 */
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Pages;

/// <summary>Somebody who has looked at the player's profile, and how often.</summary>
public sealed class WhoViewItem : BaseOfSocializingItem
{
    readonly Label countText = Label("", 22, color: Palette.Gold);

    public void ShowView(ProfileViewedViewModel view)
    {
        ShowPlayer(view.ViewerDbId, view.ViewerName, view.ViewerImage, view.ViewerBadge, level: 0, TimeAgo.Of(view.ViewDateAsDateTime));
        // The badge counts 1 while SeenDate is 0, that is, for a view not yet seen, and 0
        // afterwards.
        countText.Words = T("SOCIALIZING.VIEW_COUNT", view.ViewCount);
        (BadgeText, BadgeCount) = ("NEW", view.SeenDate == 0 ? 1 : 0);
    }

    protected override Part[] Facts() => [Pair(Icons.Eye, countText), .. base.Facts()];

    protected override Part StrangerActions() =>
        Button(Plates.Blue, Icons.Account, T("SOCIALIZING.PROFILE"), 26).OnClick(() => OpenProfile(MiniProfile.TABS.INFO));
}
