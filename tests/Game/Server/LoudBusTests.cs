/*
 * Checks that the bus speaks up when something goes astray: a command claimed twice, a table
 * message without a table, an offline move without a taker. The last test checks that delivery
 * doesn't hang on the fixed step of the engine.
 */
using System.Reflection;
using Tarvo.Game.Server.Bus;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Messages;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

/// <summary>Nothing vanishes on the bus without a word.</summary>
public sealed class LoudBusTests : ClientTest
{
    [Fact]
    public void No_two_channels_of_the_game_share_a_command_and_a_second_one_is_refused()
    {
        // Types with open type parameters are left out, because their static fields can't be read
        // by reflection.
        var channels = typeof(SFSObserver).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.Name.Contains("Channel`"));
        // Reading a static field runs the initialiser of its type, which creates the channels. A
        // command used twice would throw there.
        Assert.All(channels, field => Assert.NotNull(field.GetValue(null)));

        // OnFinishGame already holds this command.
        Assert.Throws<InvalidOperationException>(() => new Channel<int>("finishgame"));
    }

    [Fact]
    public void A_table_message_before_any_table_is_logged()
    {
        TableChannels.OnFinishGame.AddListener(_ => { });
        Says("finishgame", new SFSObject());
        Assert.Contains("The message \"finishgame\" can't be read", Errors);
    }

    [Fact]
    public void An_offline_move_that_nobody_takes_is_logged()
    {
        GameManager.GameStatus = GAME_STATUSES.OFFLINE;
        new PlayCardRequest(3).Send();
        Assert.Contains("playcard", Assert.Single(Errors));
    }

    [Fact]
    public void Messages_are_heard_in_the_next_frame_however_long_the_fixed_step_is()
    {
        using var world = new World();
        var player = world.Player.InLobby();
        // So long a step would hold back whatever waited for the next fixed update.
        player.Engine.Time.FixedStep = 100;

        player.Has(level: 7, chips: 12, money: 3);

        Assert.Equal((7, 12, 3), player.Ask(() => (GameManager.Account.Level, GameManager.Account.Chip, GameManager.Account.TarvoMoney)));
    }
}
