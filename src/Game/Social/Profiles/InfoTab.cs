/*
 * Keeps the card of a player current while it is shown. Some events call Render, which redraws
 * from the profile at hand; others call MiniProfile.Refresh because the profile itself may be out
 * of date. Profile updates come back through ListenToProfile to Render, which chooses between
 * loading, the empty note and the card.
 */
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Social.Profiles;

/// <summary>The card of a player.</summary>
public sealed partial class InfoTab(MiniProfile miniProfile) : BaseOfMiniProfileTab(miniProfile)
{
    protected override void OnShow()
    {
        ListenToProfile(Render);
        Listen(ServerChannels.OnBuddyAdd, Render);
        Listen(ServerChannels.OnBuddyRemove, Render);
        this.ListenToVariables(MiniProfile.Refresh, UserVariableNames.TEAM_OBJECT, UserVariableNames.PROFILE_PHOTO);
        // Chip changes are reported for other players too, hence the filter.
        this.ListenToChips(dbId =>
        {
            if (dbId == DbId) MiniProfile.Refresh();
        });
        Listen(TeamChannels.OnStandaloneTeamChat, news =>
        {
            if (news.AffectedUserID == DbId) MiniProfile.Refresh();
        });
        Listen(TeamChannels.OnInviteToTeam, MiniProfile.Refresh); // who can't be invited may have joined a team since
        AskRegularly(MiniProfile.Refresh);
        MiniProfile.AskForProfile();
        MiniProfile.Refresh(); // a profile that is shown again may be out of date
        // Draws at once what is known, or the loading view, without waiting for the requests
        // above.
        Render();
    }

    void Render()
    {
        if (Profile is not { } profile) status.ShowLoading();
        else if (!profile.Exists) status.ShowEmpty();
        else Render(profile);
    }

    void Render(SetUserProfileViewModel profile)
    {
        status.ShowContent();
        profileInfoHelper.Show(profile);
        banner.Sprite = profile.IsItMe ? ownBanner : otherBanner;
        team.Show(profile);
        profileBuddyOperations.OnActivate(profile, STORE_PATHS.ADD_BUDDY_IN_PROFILE);
        // On the player's own card these buttons serve only a guest, who gets the one for linking
        // the account. A linked player's own card hides them.
        profileBuddyOperations.Object.SetActive(!profile.IsItMe || profile.IsGuest);
        // The ID is shown for the player and for buddies, not for strangers.
        idLine.Object.SetActive(profile.IsItMe || profile.IsBuddy);
        computerNote.Object.SetActive(profile.IsComputer);
        storeBtn.Object.SetActive(profile.IsItMe);
        tarvoId.Words = T("MINI_PROFILE.TID", UserUtils.TarvoId(profile.DbId));
        var sign = ProfileInfoHelper.GetHoroscopeSprite(profile.Horoscope);
        // A sign without a picture hides the whole tile, and its old picture and text stay unseen.
        signTile.Object.SetActive(sign != null);
        if (sign != null) (horoscopeImg.Sprite, horoscope.Words) = (sign, ProfileInfoHelper.GetHoroscope(profile.Horoscope));
        cup.Words = profile.HasTeam ? $"{profile.CollectedCup}" : T("NOT_AVAILABLE");
        cupIcon.SetIcon(Account.TeamConfig.CupAsset, "Icon");
    }

    void OnCopyTarvoId() => MiniProfile.CopyTarvoId(DbId, "MINI_PROFILE.TID_COPIED");

    /// <summary>
    /// Profile can't be null here as long as the button sits inside the status view, whose content
    /// Render shows only for a loaded profile.
    /// </summary>
    void OnStatsBtnClicked() => MenuManager.NavigateTo(Menus.Statistics, new StatisticsMenu.Args(Profile!));
}
