/*
 * Lists the tutorials as data, each with its way there, its texts and the screen it ends on, and
 * brings a player to one of them. Meets first sets up what the server offers, then signs in, and
 * only then walks the way through Visits. That order matters, because the offers and the level
 * have to be in place when the account is created and the lobby opens.
 */
using static Tarvo.Protocol.Names.TUTORIAL_TYPES;

namespace Tarvo.Harness;

/// <summary>How a player comes to each guide, and what it says.</summary>
/// <param name="Visit">From the lobby; none for those that the lobby brings by itself.</param>
/// <param name="LeadsTo">The screen in front when it has been followed to its end.</param>
public sealed record Guide(TUTORIAL_TYPES Type, Func<TestPlayer, TestPlayer>? Visit, Menus LeadsTo, params string[] Texts)
{
    /// <summary>
    /// One entry for each type, or Of throws. Texts stand without their common prefix, and guides
    /// may share one, as TURBO_PLAY.PLAY is used by two. Where buddies are needed they are made
    /// first, before the table or list that shows them is opened.
    /// </summary>
    public static IReadOnlyList<Guide> All { get; } =
    [
        new(FAVORITE_GAME, null, Menus.GameTable, "QUICK_PLAY.STEP_1"),
        new(LOYALTY_BONUS, null, Menus.LoyaltyBonus,
            "LOYALTY_BONUS.DAYS", "LOYALTY_BONUS.BONUSES", "LOYALTY_BONUS.COLLECT", "LOYALTY_BONUS.REWARDED"),
        new(MISSIONS, null, Menus.Missions, "ONBOARDING.MISSION"),
        new(TEAM_MENU, null, Menus.TeamMenu, "TEAM_MENU.TXT"),
        new(TEAM_BATTLE, null, Menus.TeamEvents, "TEAM_BATTLE.TXT"),
        new(TEAM_CHEST, null, Menus.TeamEvents, "TEAM_CHEST.TXT"),
        new(TURBO_TABLE, player => player.Presses("BIDDING/Stakes"), Menus.GameTable,
            "TURBO_TABLE.BET", "TURBO_PLAY.CHAT", "TURBO_PLAY.PLAY"),
        new(LOGE_TABLE, player => player.Presses("BIDDING/Private"), Menus.GameTable,
            "LOGE_TABLE.BET", "LOGE_TABLE.TARGET", "TURBO_PLAY.PLAY"),
        new(CHALLENGE_SEND, player => WithBuddies(player).CreatesTable(GAME_TYPES.SOLO).Presses("GAMETABLE.INVITE"), Menus.ChallengeSend,
            "LOGE_TABLE.INVITE_BUDDY", "LOGE_TABLE.INVITE_FRIENDS", "LOGE_TABLE.INVITE_OTHERS", "LOGE_TABLE.INVITE_ALL"),
        new(BUDDIES, player => WithBuddies(player).Presses("Friends"), Menus.Socilazing, "BUDDIES.SEND_CHIP", "BUDDIES.ALL_SEND_CHIP"),
        new(RECENT_PLAYED, player => player.Presses("RecentPlayed"), Menus.Socilazing, "RECENT_PLAYED.1"),
        new(GLOBAL_CHAT, player => player.Presses("Chat"), Menus.MegaphoneMessage,
            "GLOBAL_CHAT.TYPE_HERE", "GLOBAL_CHAT.MEGAPHONE", "GLOBAL_CHAT.MEGAPHONE_MSG", "GLOBAL_CHAT.MEGAPHONE_COUNT"),
        new(SLOT_MACHINE, player => player.Presses("SLOT_MACHINE"), Menus.SlotMachine,
            "SLOT_MACHINE.BET_VALUE", "SLOT_MACHINE.BET_CHANGE", "SLOT_MACHINE.SPIN", "SLOT_MACHINE.SPIN_AUTO"),
        new(HORSE_RACE, player => player.Presses("HORSE_RACE"), Menus.HorseRace,
            "HORSE_RACE.BET", "HORSE_RACE.BET_INCREASE", "HORSE_RACE.HORSES"),
    ];

    /// <summary>
    /// "MISSIONS.X" would become "TUTORIAL.MISSIONS.X"; these are keys, still to be looked up in
    /// the player's language.
    /// </summary>
    public IEnumerable<string> TextKeys => Texts.Select(text => "TUTORIAL." + text);

    /// <summary>
    /// Throws for a type without an entry, and also for one with two.
    /// </summary>
    public static Guide Of(TUTORIAL_TYPES type) => All.Single(guide => guide.Type == type);

    /// <summary>Signs in with only this guide on offer, at a level that has them all, and waits for its first words.</summary>
    public TestPlayer Meets(TestPlayer player)
    {
        player.World.OffersTutorials(Type);
        // A guide without a way of its own comes as a popup of the lobby, so that popup has to be
        // offered. For the others no popup is, lest one stand between the player and the presses
        // of Visit.
        player.World.OffersPopups(Visit == null ? [AUTO_LB.TUTORIAL] : []);
        // Acts on accounts created from now on. A player who already has one keeps the old level,
        // so call this before the first sign-in.
        player.World.Server.Get<LocalServer.Accounts.Account>().Created += newcomer => newcomer.Profile.Level = 6;
        return Visits(player.InLobby()).WaitsForTutorial();
    }

    /// <summary>
    /// Expects a player in the lobby; without a Visit the same player comes back untouched.
    /// </summary>
    public TestPlayer Visits(TestPlayer player) => Visit?.Invoke(player) ?? player;

    static TestPlayer WithBuddies(TestPlayer player) => player.BefriendsComputers(2).Befriends(player.MeetsAbsentee("Nermin"));
}
