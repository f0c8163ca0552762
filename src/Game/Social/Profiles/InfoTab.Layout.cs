/*
 * Builds the card of a player: a banner with photo, name and wealth, tiles for the star sign and
 * the cups, the team, and a row of actions. Build keeps the changing pieces in fields, and Render
 * in the same class fills, hides or recolours them for each profile. Build therefore has to run
 * before the tab is shown. A status view around the card covers loading and a player who doesn't
 * exist.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Store;
using Tarvo.Game.Store.Screens;

namespace Tarvo.Game.Social.Profiles;

partial class InfoTab
{
    /// <summary>
    /// Shared by the tiles and the team block, so that these rows are equally high.
    /// </summary>
    const float TileHeight = 124;

    static readonly VectorSprite ownBanner = Plates.Banner("#3C78D8"), otherBanner = Plates.Banner("#9250E0");

    readonly ProfileBuddyHelper profileBuddyOperations = new();
    ProfileInfoHelper profileInfoHelper = null!;
    ProfileTeamBlock team = null!;
    StatusView status = null!;
    RowLayout idLine = null!, signTile = null!;
    Button storeBtn = null!;
    Image banner = null!, horoscopeImg = null!;
    AdaptiveIcon cupIcon = null!;
    Label tarvoId = null!, horoscope = null!, cup = null!, computerNote = null!;

    protected override Part[] Build()
    {
        // Made before the helper, which takes it as part of its Subtitle.
        idLine = Row(tarvoId = Label("", 26, FontWeight.Regular), CopyKey(OnCopyTarvoId).Named("CopyId")).Gaps(14);
        // The two paths go to the store with the chip and the money button. Zoom scales the
        // helper's sizes: its photo of 124 becomes 217, its name of 32 becomes 56.
        profileInfoHelper = new(STORE_PATHS.MINI_PROFILE_CHIP_BTN, STORE_PATHS.MINI_PROFILE_TARVO_MONEY_BTN)
        {
            OpensProfile = false,
            Zoom = 1.75f,
            Subtitle = Column(idLine, computerNote = Label(T("MINI_PROFILE.COMPUTER"), 26, FontWeight.Regular)).Gaps(8),
        };
        var card = Column(
            Banner().Grow(),
            Row(signTile = Tile(horoscopeImg = Panel(Awards.Star), "MINI_PROFILE.HOROSCOPE", horoscope = Title("", 32)),
                Tile(cupIcon = OptionalImage(), "MINI_PROFILE.CUPS", cup = Title("", 32), InfoButton(T("MINI_PROFILE.CUP_INFO")))).Gaps(20),
            team = new ProfileTeamBlock().Sized(height: TileHeight),
            Actions()).Gaps(20);
        status = WithStatus(card, EmptyNote(Things.Magnifier, T("MINI_PROFILE.NOT_EXIST_ERROR")));
        status.Retried += MiniProfile.AskForProfile;
        return [status.Fill()];
    }

    /// <summary>
    /// Needs profileInfoHelper, so Build creates that first. The clip cuts the rays, 640 wide and
    /// high, to the rounded banner.
    /// </summary>
    Image Banner()
    {
        var rays = Group(Panel(Splendor.Rays).AtLeft(144, 0, 640, 640)).Fill();
        rays.Object.Add<Clip>().Corner = 28;
        return banner = Panel(ownBanner, rays, Row(profileInfoHelper.Grow()).Gaps(0, new Padding(36, 0, 24, 8)));
    }

    static RowLayout Tile(Component picture, string key, Label value, Part extra = default) =>
        Row(picture.Sized(88, 88), Column(Note(T(key), 24), value).Grow(), extra)
            .Gaps(20, new Padding(24, 0, 24, 0)).Sized(height: TileHeight).On(Plates.Row).Grow();

    /// <summary>
    /// Render decides which of these are seen: statistics stay, the store is for the player's own
    /// card, and the buddy buttons are for others or for a player who is a guest.
    /// </summary>
    RowLayout Actions() => Row(
        WideButton(Plates.Blue, Icons.ChartBar, T("STATISTICS.TITLE")).Grow().OnClick(OnStatsBtnClicked)
            .Reported(ButtonPlaces.mini_profile),
        profileBuddyOperations.Sized(height: 72).Grow(),
        storeBtn = WideButton(Plates.Orange, Icons.Cart, T("LOBBY.STORE")).Grow().Reported(ButtonPlaces.mini_profile)
            .OnClick(() => StoreMenu.OpenStore(STORE_PATHS.MINI_PROFILE, StoreMenu.TABS.CHIP))).Gaps(20);
}
