using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Exchange;

namespace Tarvo.Game.Social.Profiles;

/// <summary>The pictures that the player may wear. A press chooses one, leaving the page saves it; some have to be rented.</summary>
public sealed class AvatarTab(MiniProfile miniProfile) : BaseOfMiniProfileTab(miniProfile)
{
    readonly ExchangePopover exchangePopover = new();
    UITabManager tabs = null!;
    InfinityScrollView<AvatarListItem> grid = null!;
    StatusView status = null!;
    AvatarViewModel? selectedAvatar;

    /// <summary>Whether the avatar that the player has pressed last has to be rented.</summary>
    bool wantsRent;

    /// <summary>The address that the server was last told.</summary>
    string? savedUrl;

    /// <summary>Also the categories of the avatars; those of the first are the default ones.</summary>
    public enum TABS { RECENTLY, FACE, FOOTBALL, FLAG }

    static RecentlyItemKeeper RecentlyAvatars => new(PlayerPrefKeys.RecentlyAvatars);
    static IReadOnlyList<AvatarViewModel> Catalogue => OnlineSettings.AvatarModel.Avatars;
    static AvatarViewModel? DefaultAvatar => Catalogue.FirstOrDefault(avatar => avatar.IsDefault);

    protected override Part[] Build()
    {
        tabs = TabRail([.. Enum.GetValues<TABS>().Select(tab => Tab(T($"MINI_PROFILE.AVATARS.{tab}")))]).Remembered("avatar_tab");
        tabs.DefaultPlayerPrefIndex = (int)TABS.FACE;
        tabs.OnTabChangeEvent += _ => ShowAvatars();
        grid = ScrollList(() => new AvatarListItem(TryToPickAvatar), AvatarListItem.Height, columns: 5).Named("Avatars");
        status = WithStatus(grid, EmptyNote(Things.Friends, T("MINI_PROFILE.AVATARS.EMPTY"))).Grow();
        return [Row(tabs.Sized(220), status).Gaps(20).Stretched(), exchangePopover.Fill()];
    }

    protected override void OnShow()
    {
        Listen(StoreChannels.OnProductExchange, OnProductExchange);
        this.ListenToVariables(TakeOffUnpaid, UserVariableNames.PROFILE_PHOTO);
    }

    protected override void OnHide()
    {
        SaveAvatar();
        selectedAvatar = null;
    }

    void ShowAvatars()
    {
        var tab = (TABS)tabs.CurrentTabIndex;
        SaveAvatar();
        selectedAvatar ??= Catalogue.FirstOrDefault(avatar => avatar.IsAt(Profile?.PhotoUrl ?? Account.ProfilePhoto));
        savedUrl = selectedAvatar?.Url;
        grid.Show(tab == TABS.RECENTLY ? RecentAvatars() : AvatarsOf(tab),
            (cell, avatar) => cell.SetData(avatar, avatar == selectedAvatar));
        status.ShowContent(grid.Count);
    }

    IEnumerable<AvatarViewModel> AvatarsOf(TABS tab) => Catalogue.Where(avatar => avatar.Category == (int)tab)
        .OrderByDescending(avatar => avatar == selectedAvatar).ThenByDescending(avatar => avatar.RemainingTime)
        .ThenBy(avatar => avatar.Order);

    IEnumerable<AvatarViewModel> RecentAvatars()
    {
        var avatars = RecentlyAvatars.Items.SelectMany(id => Catalogue.Where(avatar => avatar.Id == id))
            .Union(Catalogue.Where(avatar => avatar.RemainingTime > 0)).ToList();
        if (avatars.Exists(avatar => avatar.IsDefault)) avatars = [.. avatars.OrderBy(avatar => avatar.Category)];
        else if (DefaultAvatar is { } first) avatars.Insert(0, first);
        return avatars.Take(OnlineSettings.AvatarModel.MaxRecentlyCount);
    }

    /// <summary>When a rent is over, the server gives the player another avatar.</summary>
    void TakeOffUnpaid()
    {
        if (selectedAvatar is not { CanUse: false }) return;
        selectedAvatar = null;
        Profile?.PhotoUrl = Account.ProfilePhoto;
        ShowAvatars();
    }

    void TryToPickAvatar(AvatarViewModel avatar)
    {
        wantsRent = !avatar.CanUse;
        if (!wantsRent)
        {
            Select(avatar);
            return;
        }
        if (selectedAvatar is { CanUse: false } && DefaultAvatar is { } fallback) Select(fallback);
        exchangePopover.SetPopover(new(PRODUCT_TYPES.AVATAR, avatar.Durations, STORE_PATHS.AVATAR, avatar.Id) { Picture = avatar.Url });
        exchangePopover.Show();
    }

    void Select(AvatarViewModel avatar)
    {
        selectedAvatar = avatar;
        Profile?.PhotoUrl = avatar.Url;
        grid.Refresh();
    }

    void OnProductExchange(ProductExchangeResponse answer)
    {
        // The store above may have sold something else.
        if (!answer.IsSuccess || ExchangeController.Instance.LastRequest is not { ProductType: PRODUCT_TYPES.AVATAR } rent) return;
        if (wantsRent) Select(Catalogue.First(avatar => avatar.Id == rent.Id));
        else savedUrl = null; // the server has put the rented one on, but the player has chosen another since
        ShowAvatars(); // the rented one comes first now
    }

    void SaveAvatar()
    {
        if (selectedAvatar is not { } avatar || avatar.Url == savedUrl) return;
        savedUrl = avatar.Url;
        new SetAvatarRequest(avatar.Id).Send();
        RecentlyAvatars.Save(avatar.Id);
    }
}
