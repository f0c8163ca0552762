/*
 * Holds the edit mode of a social page and the ids that are ticked for deletion. A page that
 * deletes puts EditButtons into its layout, wraps each new row in Tickable, calls ShowTick after
 * filling a row, and calls UpdateEditBtns when its state changes. EditButtons creates the buttons
 * that UpdateEditBtns and Select use, so it has to run before them.
 */
using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Rows;

namespace Tarvo.Game.Social.Pages;

/// <summary>A page of the social screen: a list of people, some of whom may be ticked and deleted.</summary>
public abstract class BaseNotificationMenu : UITabItem
{
    /// <summary>
    /// Ids rather than rows, because a row is refilled with other people; ShowTick reads the tick
    /// back from here.
    /// </summary>
    readonly HashSet<int> selectedForDelete = [];
    Button? editBtn, doneBtn, deleteBtn;

    public bool EditEnable
    {
        get;
        set
        {
            field = value;
            // Ticks go on entering and on leaving, so none from an earlier edit reaches a later
            // delete. This precedes OnEditChanged, which lets the page redraw its rows and buttons
            // from the set.
            selectedForDelete.Clear();
            OnEditChanged();
        }
    }

    protected static SetNotificationsViewModel Notifications => GameManager.Notifications!;
    protected IReadOnlyCollection<int> SelectedForDelete => selectedForDelete;

    protected static EmptyState LinkAccountNote() => EmptyNote(Things.Friends, T("SOCIALIZING.LINK_FIRST"), LinkAccountButton());

    protected static void SwitchOn(USER_APP_SETTINGS setting) => UserAppSettings.SetAppSettings(setting, true, sendToServer: true);

    protected override void OnShow() => EditEnable = false;

    protected virtual void OnEditChanged() { }

    protected Part[] EditButtons(Action delete) =>
    [
        deleteBtn = Button(Plates.Red, Icons.Delete, T("SOCIALIZING.DELETE"), 26).Sized(height: 72).OnClick(delete).Arrives(0),
        doneBtn = Button(Plates.Blue, Icons.Check, T("SOCIALIZING.DONE"), 26).Sized(height: 72).OnClick(() => EditEnable = false).Arrives(0),
        editBtn = Button(Plates.Quiet, Icons.Pencil).Named("Edit").Hinted(T("SOCIALIZING.EDIT")).OnClick(() => EditEnable = true),
    ];

    protected void UpdateEditBtns(bool canEdit, bool canDelete)
    {
        editBtn!.Object.SetActive(!EditEnable && canEdit);
        doneBtn!.Object.SetActive(EditEnable);
        deleteBtn!.Object.SetActive(EditEnable && canDelete);
        // Delete may be seen but stays disabled until somebody is ticked; Select keeps that up to
        // date between calls.
        deleteBtn.Interactable = selectedForDelete.Count > 0;
    }

    /// <summary>Makes a new row's tick count for whomever the row shows at the time.</summary>
    protected TRow Tickable<TRow>(TRow row) where TRow : BaseOfSocializingItem
    {
        row.Ticked += isOn => Select(row.DbId, isOn);
        return row;
    }

    /// <summary>For a row that was just filled.</summary>
    protected void ShowTick(BaseOfSocializingItem row) =>
        (row.IsToggleSeen, row.IsSelected) = (EditEnable, selectedForDelete.Contains(row.DbId));

    protected void Select(int dbId, bool isSelected)
    {
        if (isSelected) selectedForDelete.Add(dbId);
        else selectedForDelete.Remove(dbId);
        deleteBtn!.Interactable = selectedForDelete.Count > 0;
    }
}
