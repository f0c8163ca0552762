using Tarvo.Game.Shell;
using Tarvo.Game.SignIn;
using Tarvo.Game.Sounds;

namespace Tarvo.Tests.Game.SignIn;

public sealed class AccountChangeTests() : WorldTest(PlatformSteps.WorldWithTestNetwork(players: 2))
{
    [Fact]
    public void A_player_who_signs_in_after_another_finds_nothing_of_theirs()
    {
        var elsewhere = world.Players[1];
        SignsInAsElif(elsewhere).OnKnockoutMap().EntersKnockout().WinsStage().Presses("RESULT.CONTINUE").WaitsFor(Menus.KnockOutMap);
        SignsOut(elsewhere);

        Player.OnKnockoutMap().Presses("Close").JoinsAnyTeam().Waits(1);
        Assert.True(Player.Reads("COLLECT"));
        SignsOut(Player);
        Assert.False(Player.Reads("COLLECT"));

        SignsInAsElif(Player).Presses("Knockout/Continue").WaitsFor(Menus.KnockOutMap);
        Assert.DoesNotContain(SOUNDS.KNOCKOUT_STAGE_UP, Player.Waits(2).Ask(() => AudioManager.Played));
    }

    static TestPlayer SignsInAsElif(TestPlayer player) =>
        player.Presses("Facebook").Presses("Elif Kaya").Presses("TEST_NETWORK.ALLOW").WaitsFor(Menus.MainLobby);

    static void SignsOut(TestPlayer player) =>
        player.Do(() => LoginHelper.Instance.LogOut(fromServices: true)).WaitsFor(Menus.Login).Waits(1);
}
