/*
 * Lists the player's buddies in a callout and hands the picked one to the callback. Each time it
 * is shown it listens for changes among people and fills the list; a tap on a row goes through
 * Select, which hides the popover before it calls back.
 */
namespace Tarvo.Game.Social.Statistics;

/// <summary>Picks one of the player's buddies; those who are online come first.</summary>
sealed class BuddySelectionPopover(Action<TarvoBuddy> onSelected) : BaseOfPopover
{
    InfinityScrollView<BuddySelectionItem> list = null!;
    StatusView status = null!;

    public override bool AutoHide => true;

    protected override Part[] Build()
    {
        list = ScrollList(() => new BuddySelectionItem(Select), PersonRow.Height);
        status = WithStatus(list, EmptyNote(Things.Friends, T("SOCIALIZING.NO_BUDDIES"))).Sized(height: 580);
        return Callout(Side.Below, 640, status);
    }

    protected override void OnShow()
    {
        Listen(SocialChannels.OnPeopleChanged, UpdateAndSortItems);
        UpdateAndSortItems();
        // Only opening scrolls to the top. Later updates pass restart: false to the list.
        list.ScrollTo(0);
    }

    void UpdateAndSortItems()
    {
        // The sort is stable: within the online and the offline group, buddies keep the order of
        // GetBuddies.
        var buddies = Account.GetBuddies(botIncluded: false).OrderByDescending(buddy => buddy.IsOnline);
        list.Show(buddies, (row, buddy) => row.SetArg(buddy), restart: false);
        status.ShowContent(list.Count);
    }

    void Select(TarvoBuddy buddy)
    {
        Hide();
        onSelected(buddy);
    }
}

sealed class BuddySelectionItem(Action<TarvoBuddy> onSelected) : PersonRow
{
    TarvoBuddy tarvoBuddy = null!;

    /// <summary>
    /// The click handler reads this field when tapped, so a row that has been given another buddy
    /// picks the new one.
    /// </summary>
    public void SetArg(TarvoBuddy buddy) => Show(tarvoBuddy = buddy);

    protected override Part[] Build()
    {
        var parts = base.Build();
        // A tap on the photo shouldn't open a profile here, as the row is for picking.
        Photo.OpensProfile = false;
        Object.Add<Button>().Clicked += () => onSelected(tarvoBuddy);
        return parts;
    }
}
