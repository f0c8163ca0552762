namespace Tarvo.Game.Teams.Screens;

/// <summary>The logos that a team may choose. However it is closed, the chosen one holds.</summary>
sealed class EditAvatarMenu : BaseOfPopover
{
    readonly GifImage chosenAvatar = WebImage();
    InfinityScrollView<TeamAvatarItem> scrollView = null!;
    int inUseAvatarId, currentSelectedAvatarId;

    public event Action<int>? PopoverHide;

    public override bool AutoHide => true;

    static IReadOnlyList<TeamAvatarModel> Avatars => Account.TeamConfig.TeamAvatars;

    /// <param name="avatarId">The choice so far.</param>
    public void Show(int avatarId)
    {
        inUseAvatarId = avatarId;
        Show();
    }

    protected override Part[] Build() => Dialog(T("EDIT_AVATAR.TITLE"), 1140, Row(
        Column(chosenAvatar.Sized(240, 240), Button(Plates.Green, T("EDIT_AVATAR.CONFIRM"), 28).Sized(260, 76).OnClick(Hide))
            .Gaps(28).Centered(),
        scrollView = ScrollList(() => new TeamAvatarItem(), TeamAvatarItem.Height, columns: 4).Sized(height: 560).Grow()).Gaps(32));

    protected override void OnShow()
    {
        scrollView.Show(Avatars, (cell, avatar) => cell.SetData(avatar, GetState(avatar.AvatarId), Select));
        Select((Avatars.FirstOrDefault(avatar => avatar.AvatarId == inUseAvatarId) ?? Avatars.FirstOrDefault())?.AvatarId ?? 0);
    }

    protected override void OnHide() => PopoverHide?.Invoke(currentSelectedAvatarId);

    void Select(int avatarId)
    {
        currentSelectedAvatarId = avatarId;
        chosenAvatar.AssetUrl = Account.TeamConfig.GetUrlFromId(avatarId) ?? "";
        scrollView.Refresh();
    }

    TeamAvatarItem.State GetState(int id) =>
        id == inUseAvatarId ? TeamAvatarItem.State.IN_USE :
        id == currentSelectedAvatarId ? TeamAvatarItem.State.SELECTED : TeamAvatarItem.State.SELECTABLE;
}
