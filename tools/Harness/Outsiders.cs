/*
 * Runs random operator commands on the test server and feeds random links to the client. Both draw
 * from the Random that is passed in, so a seed repeats their choices. Withdraw clears what is
 * still pending, and is called before a visit that should start undisturbed.
 */
using Tarvo.Game.Platform;

namespace Tarvo.Harness;

/// <summary>What reaches a player unasked, at random: the doings of the server's operator, and links from other programs.</summary>
sealed class Outsiders(TestPlayer player, Random random)
{
    /// <summary>ID stands for the player's.</summary>
    static readonly string[] commands =
    [
        "news feed Hello", "news toast Hello", "news popup Hello: World", "news rating Stars", "news review Stars", "downtime 9999 1",
        "gift ID 25000", "chips ID 0", "chips ID 5000000", "money ID 0", "money ID 900", "mute ID 1", "kick ID", "idle ID", "refuse 106",
    ];

    static readonly string[] linkEvents =
    [
        "settings", "socilazing.newsfeed", "socilazing.buddy", "leaderboard", "special_leaderboard", "contact_us", "support_messages",
        "team_feature", "team_battle", "team_chest", "missions", "avatar", "store", "reward_claim", "share_ref", "promo_code", "knockout",
        "room_selection", "mini_games", "slot_machine", "scratch_and_win", "plinko", "aviator", "lucky_dice", "dice_roulette",
        "football_bets", "horse_race",
    ];

    /// <summary>
    /// Does nothing while no account is signed in, since the commands need its ID.
    /// </summary>
    public void OperatorActs()
    {
        if (player.Ask(() => GameManager.Account?.DbId) is not { } id) return;
        player.World.Server.Operator.Run(commands[random.Next(commands.Length)].Replace("ID", $"{id}"));
    }

    public void LinkArrives()
    {
        // With two dollar signs, single braces stay JSON, as in {"evt":"store"}. The quotes and
        // braces must be escaped to stand in the link's query.
        var action = $$"""{"evt":"{{linkEvents[random.Next(linkEvents.Length)]}}"}""";
        player.Do(() => DynamicLinkHelper.ParseDynamicLink($"tarvo://open?jref={Uri.EscapeDataString(action)}"));
    }

    /// <summary>Takes back what still waits for its moment.</summary>
    public void Withdraw()
    {
        player.World.Server.Operator.TakeRefusal();
        player.Do(DynamicLinkHelper.Clear);
    }
}
