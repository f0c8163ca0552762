using Tarvo.Engine.UI;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Shell;
using Tarvo.Rules;
using Tarvo.Tests.Rules;

namespace Tarvo.Tests.Game.Tables;

public class GameMenuTests
{
    [Fact]
    public void The_menu_turns_a_switch_closes_at_a_press_on_the_table_and_opens_on_its_first_page_again()
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(GAME_TYPES.SOLO);

        ada.Hits(Key.Escape).Presses("showEmoji").Presses("TABLE_MENU.PACKS").PressesAt(new(1500, 500));

        Assert.False(ada.Sees(Menus.GameTableMenu));
        Assert.False(ada.Ask(() => UserAppSettings.Emoji));
        Assert.True(ada.Hits(Key.Escape).Waits(0.5).CanPress("TABLE_MENU.LEAVE"));
    }

    [Theory, ClassData(typeof(AllGames))]
    public void The_rules_of_every_game_can_be_read_at_its_table(GAME_TYPES game)
    {
        using var world = new World();
        var ada = world.Player.JoinsTable(game);

        ada.Hits(Key.Escape).Presses("ROOM_SELECTION.LEARN").WaitsToRead(ada.Ask(() => $"How is {Translation.T(game)} played?"));

        Assert.True(ada.Presses("WebTextView/Close").Waits(0.5).CanPress("TABLE_MENU.LEAVE"));
    }
}
