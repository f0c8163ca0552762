using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Game.Tutorials;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;
using Tarvo.Rules;
using static Tarvo.Protocol.Names.TUTORIAL_TYPES;

namespace Tarvo.Tests.Game.Tutorials;

/// <summary>When the local server brings which tutorial.</summary>
public sealed class NewcomerTests : WorldTest
{
    TestPlayer Ada => world.Player;

    [Fact]
    public void Until_the_third_game_is_over_only_the_welcome_the_way_to_the_games_and_lessons_open_by_themselves()
    {
        world.OffersEverything();
        HashSet<object> opened = [];
        Ada.InLobby().FrameEnded += (_, _) =>
            opened.UnionWith([Ada.Ask(() => MenuManager.CurrentMenu), Ada.Tutorial?.TutorialType ?? (object)""]);

        Ada.WaitsFor(Menus.RewardClaim).Presses("COLLECT").WaitsForTutorial().FollowsHand().Presses("TUTORIAL.ONBOARDING.SKIP");
        FinishesGame().Waits(20).Presses("Chat").Waits(2).Presses("GlobalChat/Close").Presses("OKEY_101/Play").Presses("TUTORIAL.ONBOARDING.SKIP");
        FinishesGame().Waits(20).Presses("BIDDING/Play").WaitsFor(Menus.GameTable).HurriesToEnd();

        Assert.Equal(
            ["", FAVORITE_GAME, Menus.GameResult, Menus.GameTable, Menus.GlobalChat, Menus.Loading, Menus.MainLobby, Menus.RewardClaim,
                Menus.TutorialOnboarding],
            opened.OrderBy(it => $"{it}", StringComparer.Ordinal));
        Assert.False(world.Server.Get<TeamRegister>().IsInvited(Ada.OnServer));
        Assert.Equal(0, world.Server.Get<FriendRequests>().Waiting(Ada.OnServer));
        Assert.Equal(Menus.LoyaltyBonus, WaysBack(1).Single());
    }

    [Theory]
    [InlineData("mini-games")]
    [InlineData("mini-games and a table")]
    [InlineData("games without a server")]
    [InlineData("one of each")]
    [InlineData("the second day")]
    public void Other_ways_to_know_the_game_bring_the_daily_bonus_and_the_guides_too(string way)
    {
        world.OffersEverything();
        world.OffersTutorials();
        if (way is "games without a server" or "one of each")
        {
            Ada.PlaysOffline(GAME_TYPES.SOLO).HurriesToEnd();
            for (var game = way == "one of each" ? 3 : 1; game < 3; game++) Ada.Hits(Key.Escape).Presses("GameResult/OFFLINE.NEW_GAME").Waits(1).HurriesToEnd();
            Ada.Restarts();
        }
        Ada.InLobby().WaitsFor(Menus.RewardClaim).Presses("COLLECT");
        if (way == "the second day")
        {
            Assert.False(Ada.Waits(3).Sees(Menus.LoyaltyBonus));
            Ada.ReturnsAfter(days: 1);
        }
        if (way.StartsWith("mini-games", StringComparison.Ordinal) || way == "one of each")
        {
            Assert.False(Ada.Waits(3).Sees(Menus.LoyaltyBonus));
            Ada.Presses("MiniGames/SLOT_MACHINE").Waits(1);
            for (var play = way switch { "mini-games" => 0, "one of each" => 2, _ => 1 }; play < 3; play++) Ada.Presses("Play").Waits(10);
            Ada.Presses("Back");
        }
        if (way is "mini-games and a table" or "one of each")
        {
            Ada.Presses("BIDDING/Play").WaitsFor(Menus.GameTable);
            FinishesGame();
        }

        Ada.WaitsFor(Menus.LoyaltyBonus);
        Assert.False(Ada.Ask(() => GameManager.OnlineGameSettings!.AppConfigs.AutoLbConfig.HasNewcomer));
    }

    [Fact]
    public void Whose_first_game_is_cut_short_by_a_maintenance_learns_that_the_stake_came_back()
    {
        world.OffersEverything();
        world.OffersTutorials();
        Ada.InLobby().WaitsFor(Menus.RewardClaim).Presses("COLLECT").Waits(1).JoinsTable(GAME_TYPES.SOLO);

        Ada.Hears("maintenance 1").WaitsToRead("MAINTENANCE_MODE_TITLE").Presses("Ok").Waits(60);

        Ada.Presses("LOGIN.GUEST").WaitsToRead("REWARD_CLAIM.MAINTENANCE.TITLE");
    }

    [Fact]
    public void Later_each_way_back_brings_one_thing_and_soon_none_and_the_daily_bonus_once()
    {
        world.OffersEverything();
        world.OffersTutorials();
        Ada.InLobby().WaitsFor(Menus.RewardClaim).Presses("COLLECT").Waits(1);
        for (var game = 0; game < 3; game++)
        {
            Ada.Presses("BIDDING/Play").WaitsFor(Menus.GameTable);
            FinishesGame().ClosesAll();
        }

        var met = WaysBack(10);

        Assert.Equal(Menus.LoyaltyBonus, Assert.Single(met, menu => menu == Menus.LoyaltyBonus));
        Assert.All(met[^5..], menu => Assert.Equal(Menus.MainLobby, menu));
    }

    [Fact]
    public void A_lesson_is_not_offered_to_who_has_played_the_game_before()
    {
        world.OffersTutorials(BIDDING, OKEY_101);
        Ada.JoinsTable(GAME_TYPES.BIDDING).HurriesToEnd().EscapesToLobby();

        Ada.Presses("OKEY_101/Play").WaitsFor(Menus.TutorialOnboarding, most: 2).Hits(Key.Escape);
        Ada.Presses("BIDDING/Play").WaitsFor(Menus.GameTable, most: 2);
    }

    [Fact]
    public void Whoever_has_played_before_the_welcome_could_begin_is_not_welcomed_any_more()
    {
        world.OffersTutorials(FAVORITE_GAME);

        Ada.JoinsTable(GAME_TYPES.SPADES).HurriesToEnd().EscapesToLobby();

        Assert.False(Ada.Ask(() => TutorialController.IsTutorialAvailable(FAVORITE_GAME)));
    }

    [Fact]
    public void The_news_do_not_open_again_at_the_next_start()
    {
        world.OffersPopups(AUTO_LB.NEWSFEED);
        Ada.InLobby().WaitsFor(Menus.NewsFeed).Presses("Close");

        Assert.False(Ada.Restarts().InLobby().Waits(1).Sees(Menus.NewsFeed));
    }

    [Fact]
    public void A_player_who_has_outgrown_several_guides_gets_them_one_by_one_with_a_pause_between()
    {
        world.OffersTutorials(TEAM_BATTLE, TEAM_MENU, MISSIONS);
        world.OffersPopups(AUTO_LB.TUTORIAL);
        Assert.Null(Ada.InLobby().Waits(1).Tutorial);
        Ada.Has(level: 5);

        var met = Array.ConvertAll([0, 60, 200, 200], (int pause) =>
        {
            world.Wait(pause, frame: 5);
            var type = Ada.ClosesAll().Waits(1).Tutorial?.TutorialType;
            if (type != null) Ada.LeavesTutorial();
            return type;
        });

        Assert.Equal([MISSIONS, null, TEAM_MENU, null], met);
    }

    [Fact]
    public void The_guide_to_invitations_waits_for_a_sign_in_after_that_to_private_tables()
    {
        world.OffersTutorials(LOGE_TABLE, CHALLENGE_SEND);
        Ada.InLobby().Has(level: 2).Presses("BIDDING/Private").FollowsTutorial().Presses("GAMETABLE.INVITE").Waits(1);
        Assert.Null(Ada.Tutorial);

        Ada.Presses("Close").AsksToLeave().WaitsFor(Menus.MainLobby).Restarts().InLobby();

        Assert.NotNull(Ada.CreatesTable(GAME_TYPES.SOLO).Presses("GAMETABLE.INVITE").Waits(1).Tutorial);
    }

    [Fact]
    public void A_lesson_that_was_only_closed_is_offered_again_and_declining_it_leads_on_to_the_stakes()
    {
        world.OffersTutorials(OKEY_101);

        Ada.InLobby().Presses("OKEY_101/Stakes").Presses("Close").Presses("OKEY_101/Stakes").Presses("TUTORIAL.ONBOARDING.SKIP");

        Assert.True(Ada.Waits(0.5).CanPress("PlayNowBtn"));
    }

    [Theory]
    [InlineData("BIDDING/Stakes", TURBO_TABLE)]
    [InlineData("BIDDING/Private", LOGE_TABLE)]
    public void A_declined_lesson_puts_the_guide_of_the_next_screen_off_to_a_later_visit(string button, TUTORIAL_TYPES guide)
    {
        world.OffersTutorials(BIDDING, guide);

        Ada.InLobby().Has(level: 2).Presses(button).Presses("TUTORIAL.ONBOARDING.SKIP").WaitsFor(Menus.RoomSelection);
        world.Wait(60, frame: 5);

        Assert.Null(Ada.Tutorial);
        Assert.Equal(guide, Ada.Presses("Close").Presses(button).WaitsForTutorial().Tutorial!.TutorialType);
    }

    [Fact]
    public void Leaving_a_lesson_leads_to_a_lobby_without_a_guide()
    {
        world.OffersTutorials(MISSIONS);
        world.OffersPopups(AUTO_LB.TUTORIAL);

        Ada.BeginsLesson(GAME_TYPES.SOLO).Has(level: 2).LeavesTutorial().WaitsFor(Menus.MainLobby);

        Assert.Null(Ada.Waits(2).Tutorial);
    }

    [Fact]
    public void A_mini_game_is_locked_below_the_level_of_its_guide()
    {
        using var strict = EconomyWorld.With("""{ "Lessons": { "offered": [{ "id": "SLOT_MACHINE", "level": 3, "priority": 0 }] } }""");
        strict.OffersTutorials(SLOT_MACHINE);
        var ada = strict.Player.InLobby().Presses("LockedFeature").WaitsToRead("TUTORIAL.GENERAL.LOCK_NOTIFICATION", 3);

        ada.Has(level: 3).Waits(0.4).Presses("SLOT_MACHINE").WaitsForTutorial();
    }

    /// <summary>The game that the player has just asked for.</summary>
    TestPlayer FinishesGame() => Ada.WaitsFor(Menus.GameTable).HurriesToEnd().Presses("RESULT.TO_LOBBY").WaitsFor(Menus.MainLobby);

    /// <summary>What opens in the lobby, one time after the other, and is closed again.</summary>
    List<Menus> WaysBack(int times) => [.. Enumerable.Range(0, times).Select(_ =>
    {
        var menu = Ada.ClosesAll().Waits(2).Ask(() => MenuManager.CurrentMenu);
        if (menu == Menus.MainLobby) return menu;
        Ada.Do(() => MenuManager.Close(menu)).Waits(2);
        Assert.Equal(Menus.MainLobby, Ada.Ask(() => MenuManager.CurrentMenu));
        return menu;
    })];
}
