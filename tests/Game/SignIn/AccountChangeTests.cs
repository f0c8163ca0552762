/*
 * Lets several accounts use one client in turn and checks that what one leaves behind does not
 * reach the next. A typical test signs in, leaves a trace such as a draft, a choice or a pending
 * reward, signs out, signs in as someone else and looks for that trace. Some then return to the
 * first account to see that its own state was kept. The server is changed directly where a test
 * needs a gift or a deletion, and two helpers at the end stage a lost and a restored network.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Account.Screens;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Missions;
using Tarvo.Game.News;
using Tarvo.Game.Platform;
using Tarvo.Game.Rewards.Screens;
using Tarvo.Game.Shell;
using Tarvo.Game.Sounds;
using Tarvo.Game.Tables;
using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.SignIn;

/// <summary>
/// The second player is needed by the test that plays on another client first, and the fixed start
/// gives waits of many hours a known clock.
/// </summary>
public sealed class AccountChangeTests() : WorldTest(PlatformSteps.WorldWithTestNetwork(players: 2, start: World.Noon))
{
    [Fact]
    public void A_player_who_signs_in_after_another_finds_nothing_of_theirs()
    {
        var elsewhere = world.Players[1];
        // Elif wins a stage on another client, so her account already has progress when she signs
        // in on this one.
        elsewhere.SignsInAs("Elif Kaya").OnKnockoutMap().EntersKnockout().WinsStage();
        elsewhere.Presses("RESULT.CONTINUE").WaitsFor(Menus.KnockOutMap);
        elsewhere.SignsOut();
        Assert.Null(elsewhere.Ask(() => ProtectedStorage.Get(PlayerPrefKeys.FacebookLoginCredentials)));

        Player.OnKnockoutMap().Presses("Close").JoinsAnyTeam().Waits(1);
        // Shows that there is something to collect before the sign-out, so its absence afterwards
        // means something.
        Assert.True(Player.Reads("COLLECT"));
        Player.SignsOut();
        Assert.False(Player.Reads("COLLECT"));

        Player.SignsInAs("Elif Kaya").Presses("Knockout/Continue").WaitsFor(Menus.KnockOutMap);
        // Her progress is ahead of what the last player's map showed, but it was not won here, so
        // no stage may be celebrated.
        Assert.DoesNotContain(SOUNDS.KNOCKOUT_STAGE_UP, Player.Waits(2).Ask(() => AudioManager.Played));
    }

    [Fact]
    public void An_idle_player_is_not_signed_in_again_unasked_after_a_reconnection_to_another_account()
    {
        var lost = Player.InLobby().OnServer;
        world.Network.Links[0].Drop();
        Player.WaitsFor(Menus.Reconnect);
        // Deleted while the client is still reconnecting, so the account it comes back to is a
        // different one.
        world.Server.Get<Deletion>().Delete(lost);
        world.Until(() => Player.IsSignedIn);

        world.Network.Links[0].Close(WireDisconnect.Idle);

        // Takes what the story tells after the last loss. Exactly "idle" means that nothing, such
        // as a new sign-in, was added in five seconds.
        Assert.Equal("idle", Player.Waits(5).Story.Split("lost:")[^1]);
    }

    [Fact]
    public void Choices_wait_for_the_player_who_made_them()
    {
        // Murat ticks the box in the question before he says yes, which spares him the question
        // from then on.
        Player.SignsInAs("Murat Demir").OpensFixtures().PressesOutcome(0, FOOTBALL_BET_TYPE.HOME).Presses("CheckBox").Presses("ARE_YOU_SURE.YES");
        world.Server.Get<Belongings>().Give(Player.OnServer, new Product(PRODUCT_TYPES.SPECIAL_CARD, 86_400_000) { Id = 1 });
        Player.EscapesToLobby().JoinsTable(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.PACKS").Presses("Pack1/CARD_PACK.SELECT");
        Assert.Equal(PackArt.Find("night"), Pack());

        Player.SignsOut().SignsInAs("Elif Kaya");
        Assert.True(Player.IsOn("LOBBY.POPULAR"));
        Player.OpensFixtures();
        // Elif is asked, so Murat's tick does not count for her; when he returns at the end, he is
        // not asked.
        Assert.True(Player.PressesOutcome(0, FOOTBALL_BET_TYPE.HOME).Sees(Menus.AreYouSureBox));
        Player.EscapesToLobby().JoinsTable(GAME_TYPES.SOLO);
        Assert.Equal(Cards.BuiltIn, Pack());

        Player.SignsOut().SignsInAs("Murat Demir").JoinsTable(GAME_TYPES.SOLO);
        Assert.Equal(PackArt.Find("night"), Pack());
        Player.EscapesToLobby().OpensFixtures();
        Assert.False(Player.PressesOutcome(1, FOOTBALL_BET_TYPE.HOME).Sees(Menus.AreYouSureBox));

        // Reads the art of the deck in use, not a stored setting, after half a second for the
        // table to apply it.
        PackArt Pack() => Player.Waits(0.5).Ask(() => CardPackController.Instance.CurrentDeck.Art);
    }

    [Fact]
    public void What_was_switched_offline_is_no_choice_of_another_player()
    {
        // The sound is switched after Murat has signed out, yet it counts as his choice: Elif
        // finds it on, and he finds it off when he returns.
        Player.SignsInAs("Murat Demir").SignsOut().PlaysOffline(GAME_TYPES.SOLO).WaitsForGame().Presses("SideMenu").Presses("soundSetting");
        Player.Presses("OFFLINE.PLAY_ONLINE").Presses("InfoBox/Ok").Waits(1).SignsInAs("Elif Kaya");
        Assert.True(Player.Ask(() => UserAppSettings.Sound));

        Player.SignsOut().SignsInAs("Murat Demir");
        Assert.False(Player.Ask(() => UserAppSettings.Sound));
    }

    [Fact]
    public void A_video_that_ended_without_a_connection_pays_only_who_watched_it()
    {
        var (guest, chips) = (Player.InLobby().OnServer, Player.Wealth.Chips);
        var murat = Player.SignsOut().SignsInAs("Murat Demir").Presses("Videos").OnServer;
        world.Until(() => Player.CanPress("FinishVideo"));
        // The network goes before the video is finished, so the reward cannot be paid at that
        // moment and has to wait for its owner.
        LosesNetwork();
        Player.Presses("FinishVideo");
        FindsNetworkAgain();

        // Goes on as the guest from the start of the test, whose chips must be the same as before.
        Player.InLobby().Waits(2);
        Assert.Equal(chips, guest.Profile.Chips);

        // Taken before Murat signs in again, since the payment is expected during that sign-in or
        // the two seconds after it.
        chips = murat.Profile.Chips;
        Player.SignsOut().SignsInAs("Murat Demir").Waits(2);
        Assert.True(murat.Profile.Chips > chips);
    }

    [Fact]
    public void The_next_player_sees_no_words_that_were_left_unsent()
    {
        const string draft = "Nobody else should read this";
        Player.SignsInAs("Murat Demir").Presses("Chat").Presses("CHAT.WRITE").Types(draft);
        Player.EscapesToLobby().JoinsTable(GAME_TYPES.SOLO).Presses("TableChat").Waits(0.5).Types(draft);
        // Makes sure that a draft in the table chat can be read at all, or the two checks for its
        // absence would prove little.
        Assert.True(Player.Reads(draft));

        Player.SignsOut().SignsInAs("Elif Kaya").Presses("Chat").Waits(1);
        Assert.False(Player.Reads(draft));
        Player.EscapesToLobby().JoinsTable(GAME_TYPES.SOLO).Presses("TableChat").Waits(1);
        Assert.False(Player.Reads(draft));
    }

    [Fact]
    public void A_bonus_is_no_news_to_the_next_player_nor_on_the_login_screen()
    {
        List<string?> toasts = [];
        // Listens before the bonus is collected and until the end, so a toast that came and went
        // between two steps is noted too.
        Player.Do(() => InGameNotification.Instance.OnSlide += toast => toasts.Add(toast?.Text));
        Player.InLobby().OpensRewards().Collects(REWARD_CLAIM_TYPES.LOYALTY_BONUS).Presses("COLLECT").SitsThroughClaim();

        Player.SignsOut().SignsInAs("Elif Kaya").Waits(6).SignsOut().InLobby().Waits(6).SignsOut();
        // Thirteen hours in frames of 30 seconds give a reminder that was planned at collection
        // the time to fall due on the login screen.
        world.Wait(13 * 3600, frame: 30);

        // Compares with the translated text, because that is what the toasts hold.
        Assert.DoesNotContain(Player.Ask(() => Localization.GetText("REWARD.TOAST.DAILY")), toasts);
    }

    [Fact]
    public void A_game_that_was_cut_off_is_no_news_to_the_next_player()
    {
        Player.JoinsTable(GAME_TYPES.SOLO);
        // The game is still running when the link goes, which is what would later be reported as
        // ended.
        LosesNetwork();
        FindsNetworkAgain();

        Player.SignsInAs("Elif Kaya").Waits(1);

        Assert.False(Player.Reads("GAME_ENDED_MEANWHILE"));
    }

    [Fact]
    public void Missions_are_new_to_each_player_of_a_computer()
    {
        Player.SignsInAs("Murat Demir").OpensMissions().Presses("MISSION.TAB.BEGINNER").Presses("Close");
        // The visit to the beginner tab turned the badge off. It must be on for Elif and still off
        // when Murat comes back, so visits are remembered for each account.
        Assert.False(Player.Waits(0.3).The<MissionNotificationBadge>().IsOn);

        Player.SignsOut().SignsInAs("Elif Kaya");
        Assert.True(Player.Waits(0.3).The<MissionNotificationBadge>().IsOn);

        Player.SignsOut().SignsInAs("Murat Demir");
        Assert.False(Player.Waits(0.3).The<MissionNotificationBadge>().IsOn);
    }

    [Fact]
    public void News_of_a_version_are_new_to_each_player_of_a_computer()
    {
        Player.SignsInAs("Murat Demir").Presses("News").Presses("News-1").Presses("Close");
        var unread = Unread();

        Player.SignsOut().SignsInAs("Elif Kaya");
        // Elif must have two more unread than Murat was left with, so what he read counts as read
        // for him alone.
        Assert.Equal(unread + 2, Unread());

        long Unread() => Player.Waits(0.3).All<UnreadNewsBadge>().First().Count;
    }

    [Fact]
    public void What_opened_by_itself_for_one_player_still_opens_for_the_next()
    {
        world.OffersPopups(AUTO_LB.FORTUNE_WHEEL);
        Player.SignsInAs("Murat Demir").WaitsFor(Menus.FortuneWheel).Waits(1).Presses("Close");

        // The wheel has to open for Elif within the short limit, although it has already opened
        // once since the client started. Murat, who has seen it, gets no second one.
        Player.SignsOut().SignsInAs("Elif Kaya").WaitsFor(Menus.FortuneWheel, most: 2).Waits(1).Presses("Close");

        Player.SignsOut().SignsInAs("Murat Demir").Waits(2);
        Assert.False(Player.Sees(Menus.FortuneWheel));
    }

    [Fact]
    public void Each_player_can_fetch_the_friends_of_the_network_once()
    {
        Player.SignsInAs("Murat Demir").Presses("Friends").Waits(0.5).Presses("Refresh").Waits(0.5);
        // One use disables the button; that it is enabled for Elif shows that the use is counted
        // for each player and not for the client.
        Assert.False(CanRefresh());

        Player.SignsOut().SignsInAs("Elif Kaya").Presses("Friends").Waits(0.5);
        Assert.True(CanRefresh());

        bool CanRefresh() => Player.All<Button>().Single(button => button.Object.Name == "Refresh").Interactable;
    }

    [Fact]
    public void What_one_player_has_used_up_is_there_for_the_next()
    {
        Player.SignsInAs("Murat Demir").CreatesTable(GAME_TYPES.PAIRED).OffersSeat(3).Presses("SuperChallenge");
        // Pressing the button has used it up for Murat; the same steps at a new table must offer
        // it to Elif again.
        Assert.False(CanInviteMany());

        Player.SignsOut().SignsInAs("Elif Kaya").CreatesTable(GAME_TYPES.PAIRED).OffersSeat(3);
        Assert.True(CanInviteMany());

        bool CanInviteMany() => Player.All<Button>().Single(button => button.Object.Name == "SuperChallenge").Interactable;
    }

    [Fact]
    public void A_pack_that_one_player_wanted_to_buy_is_no_choice_of_the_next()
    {
        // Murat only asks to buy the pack. A wish that outlived his sign-out would be fulfilled by
        // the gift below and change Elif's cards.
        Player.SignsInAs("Murat Demir").JoinsTable(GAME_TYPES.SOLO).Presses("SideMenu").Presses("TABLE_MENU.PACKS").Presses("Pack1/CARD_PACK.BUY");

        Player.SignsOut().SignsInAs("Elif Kaya");
        world.Server.Get<Belongings>().Give(Player.OnServer, new Product(PRODUCT_TYPES.SPECIAL_CARD, 86_400_000) { Id = 1 });
        Player.JoinsTable(GAME_TYPES.SOLO);

        Assert.Equal(Cards.BuiltIn, Player.Ask(() => CardPackController.Instance.CurrentDeck.Art));
    }

    [Fact]
    public void A_guide_greets_the_next_player_although_the_last_has_just_left_one()
    {
        world.OffersTutorials(TUTORIAL_TYPES.MISSIONS);
        world.OffersPopups(AUTO_LB.TUTORIAL);
        // Must be in place before the first sign-in, because it raises the level of accounts at
        // the moment they are created.
        world.Server.Get<Tarvo.LocalServer.Accounts.Account>().Created += newcomer => newcomer.Profile.Level = 6;
        // Murat signs out right after following the hand, so whatever the client remembers of that
        // guide is as fresh as it can be.
        Player.SignsInAs("Murat Demir").WaitsForTutorial().FollowsHand();

        Player.SignsOut().SignsInAs("Elif Kaya").WaitsForTutorial();

        Assert.Equal("TUTORIAL.ONBOARDING.MISSION", Player.Overlay.TextKey);
    }

    [Fact]
    public void The_network_is_asked_anew_what_it_may_tell_after_a_sign_out()
    {
        // Linked without access to friends, the lobby offers to find them. For Elif it offers
        // invitations, so the refusal was not carried over.
        Player.InLobby().LinksFacebook(allowsFriends: false).EscapesToLobby();
        Assert.True(Player.Reads("LOBBY.FIND_FRIENDS"));

        Player.SignsOut().SignsInAs("Elif Kaya").Waits(1);

        Assert.True(Player.Reads("LOBBY.INVITE_FRIENDS"));
    }

    [Fact]
    public void Signing_out_leaves_every_service_that_was_linked()
    {
        // Links a second service before Facebook, so that the sign-out has more than one to leave.
        Player.InLobby().Opens(Menus.AccountLinking, new AccountLinkingMenu.Args()).Presses("LinkGOOGLE").Presses("Elif Kaya").Waits(1);
        Player.LinksFacebook();

        Player.SignsOut();

        Assert.Null(Player.Ask(() => FacebookAppHelper.Session));
        // The names to choose from appear again; a session left open could have gone straight on
        // as Elif.
        Assert.True(Player.Presses("Google").Waits(0.5).Reads("Murat Demir"));
    }

    [Fact]
    public void Each_account_shares_its_own_invite_link()
    {
        var first = Link();
        Player.SignsOut().SignsInAs("Elif Kaya");

        Assert.NotEqual(first, Link());

        // Fetches the link as a player would, through the share button. The toast is awaited first
        // because it tells that the clipboard has been filled.
        string Link() => Player.InLobby().Opens(Menus.GroupedReward, new GroupedRewardMenu.Args(GroupedRewardMenu.TABS.INVITE_CODE))
            .Presses("INVITE_CODE.SHARE").WaitsForToast("SHARE.LINK_COPIED").Engine.Clipboard.Text;
    }

    void LosesNetwork()
    {
        // Set before the link is dropped, or the client could reconnect at once.
        world.Network.IsDown = true;
        world.Network.Links[0].Drop();
    }

    /// <summary>When the game has given up and shows the login screen.</summary>
    void FindsNetworkAgain()
    {
        // The network may return only after the game has given up; any earlier and the
        // reconnection could succeed and never lead to the login screen. The message there is then
        // closed with Ok.
        world.Until(() => Player.Sees(Menus.Login), most: 200);
        world.Network.IsDown = false;
        Player.Presses("Ok");
    }
}
