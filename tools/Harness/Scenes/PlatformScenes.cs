/*
 * Lists the scenes for rewarded videos, link sharing, rating, winter looks and account linking.
 * Buttons without a menu of their own are put up with Shows, while menus are reached from the
 * lobby. Scenes about linked accounts go through Social, which supplies the test network, and
 * winter scenes go through InWinter before they enter the lobby.
 */
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Platform;
using Tarvo.Game.Shell.Ads;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Harness.Scenes;

sealed class PlatformScenes : IScenes
{
    public IEnumerable<Scene> All =>
    [
        new("RewardedVideo", player => WithVideoButton(player).Presses("WatchVideo").Waits(3)),
        new("RewardedVideo-button", player => WithVideoButton(player)),
        new("RewardedVideo-watched", player => WithVideoButton(player).Presses("WatchVideo").World.Wait(11, frame: 0.25)),
        new("RewardedVideo-series", player => player.InLobby().Shows(() => new RewardedVideoBtn(AD_PLACES.video_series_rewarded_video))),
        new("ShareLink", SharesLink),
        new("Rateus", player => player.InLobby().Opens(Menus.Rateus).Presses("Star4")),
        new("Rateus-sent", player => player.InLobby().Opens(Menus.Rateus).Presses("Star3").Presses("RATE_US.SEND")),
        new("MainLobby-winter", player => InWinter(player).InLobby()),
        new("GameTable-winter", player => InWinter(player).InLobby().JoinsTable(GAME_TYPES.SOLO)),
        new("KnockOutMap-winter", player => InWinter(player).OnKnockoutMap()),
        new("FortuneWheel-winter", player => InWinter(player).InLobby().Presses("FreeWheel")),
        new("AccountLinking-no-service", player => OpensLinking(player.InLobby())),
        Social("AccountLinking", player => OpensLinking(player)),
        Social("AccountLinking-who", player => OpensLinking(player).Presses("LinkGOOGLE")),
        Social("AccountLinking-linked", player => OpensLinking(player.LinksFacebook())),
        Social("Settings-links", player => player.InSettings()),
        Social("Settings-linked", player => player.LinksFacebook().InSettings()),
        Social("LoyaltyBonus-linked", player =>
            player.LinksFacebook().OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS).WaitsFor(Menus.LoyaltyBonus)),
        Social("AccountLinking-invite", player => player.LinksFacebook().OpensInvitations().Presses("Friend")),
        Social("AccountLinking-invite-permission", player => player.LinksFacebook(allowsFriends: false).OpensInvitations()),
        Social("AccountLinking-invite-send", player =>
            player.LinksFacebook().OpensInvitations().Presses("Friend").Presses("FB_INVITE.INVITE")),
        Social("AlreadyLinked", player =>
        {
            // The second player links first, so the first player's attempt meets an account that
            // is already taken. Social leaves the player count alone, hence the added Players = 2.
            player.World.Players[1].InLobby().Has(chips: 2_750_000).LinksFacebook();
            player.LinksFacebook().WaitsFor(Menus.AlreadyLinked);
        }) with { Players = 2 },
    ];

    /// <summary>
    /// Sets both halves of the test network, the server and the client's preparation, and enters
    /// the lobby before play runs. The steps passed in can therefore start with linking or opening
    /// a menu. AccountLinking-no-service stays outside to show the same menu without the network.
    /// </summary>
    static Scene Social(string name, Action<TestPlayer> play) =>
        new(name, player => play(player.InLobby())) { Server = PlatformSteps.TestNetworkServer, Prepare = PlatformSteps.UseTestNetwork };

    static TestPlayer OpensLinking(TestPlayer player) => player.Opens(Menus.AccountLinking, new AccountLinkingMenu.Args());

    /// <summary>
    /// The button gets its values through SetProp only after it is shown, in a step of its own. The
    /// player is returned so that a scene can go on to press it.
    /// </summary>
    static TestPlayer WithVideoButton(TestPlayer player)
    {
        var button = player.InLobby().Shows(() => new BaseRewardedVideoBtn(AD_PLACES.loyalty_bonus_rewarded_video));
        return player.Do(() => button.SetProp(10_000, 0.5f));
    }

    /// <summary>
    /// The button is found by the same translation key that gives it its caption, so both must stay
    /// equal. Waiting for the toast ends the scene only once the copy has been reported.
    /// </summary>
    static void SharesLink(TestPlayer player)
    {
        player.InLobby().Shows(() => new ShareLinkButton(ShareType.REFERRAL, Translation.T("FB_INVITE.TITLE")));
        player.Presses("FB_INVITE.TITLE").WaitsForToast("SHARE.LINK_COPIED");
    }

    /// <summary>
    /// Moves the server to a fixed day, 20 days after World.Start, and then restarts the client so
    /// that it begins on the new date. Call it before InLobby, as the restart would throw away any
    /// screen already reached.
    /// </summary>
    static TestPlayer InWinter(TestPlayer player)
    {
        player.World.Server.Operator.AdvanceTo(World.Start.AddDays(20));
        return player.Restarts();
    }
}
