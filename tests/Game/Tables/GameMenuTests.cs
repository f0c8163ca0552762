using Tarvo.Engine.UI;
using Tarvo.Game.Shell;
using Tarvo.Rules;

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
}
