using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Storage;
using Tarvo.Game.Server.Requests;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Screens;
using Tarvo.LocalServer.Economy;
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Game.Tables;

public sealed class CardPackTests() : WorldTest(new(client: new(Width: 640, Height: 360)))
{
    TestPlayer Ada => world.Player;
    PackArt Pack => Ada.Ask(() => CardPackController.Instance.CurrentDeck.Art);

    /// <summary>The built-in cards are white and the bought ones dark.</summary>
    bool IsHandDark
    {
        get
        {
            using var picture = Camera.Shoot(Ada);
            return Enumerable.Range(160, 320).Average(x => picture[x, 340].G) < 0.4;
        }
    }

    [Fact]
    public void A_bought_pack_dresses_the_table_at_once_and_outlasts_an_offline_game()
    {
        OpenPacks();
        Assert.False(IsHandDark);

        Ada.Presses("Pack1/CARD_PACK.BUY").Presses("Duration0").Waits(0.5);
        Assert.True(IsHandDark);
        Assert.Equal(500 - 40, Ada.OnServer.Profile.Money);

        Ada.Restarts().Do(() => MenuManager.CloseAllMenus(Menus.GameTable, new GameHUD.Args(GAME_TYPES.SOLO, GAME_STATUSES.OFFLINE)));
        Assert.Equal(Cards.BuiltIn, Pack);
        Ada.Restarts().InLobby().SitsDown(GAME_TYPES.BIDDING);
        Assert.Equal(PackArt.Find("night"), Pack);
    }

    [Fact]
    public void An_offline_game_after_a_sign_out_neither_uses_a_bought_pack_nor_forgets_it()
    {
        OpenPacks();
        Ada.Presses("Pack1/CARD_PACK.BUY").Presses("Duration0").Waits(0.5);

        Ada.SignsOut().PlaysOffline(GAME_TYPES.SOLO);
        Assert.Equal(Cards.BuiltIn, Pack);

        Ada.Restarts().InLobby().JoinsTable(GAME_TYPES.SOLO);
        Assert.Equal(PackArt.Find("night"), Pack);
    }

    [Fact]
    public void A_pack_is_used_although_the_answer_to_its_purchase_was_lost()
    {
        OpenPacks();
        Ada.Presses("Pack1/CARD_PACK.BUY").PlaceOf("Duration0");
        world.Network.Delay = 0.5;
        Ada.Presses("Duration0").Waits(0.6);
        world.Network.Delay = 0;

        Ada.DropsAndReturns();

        Assert.Equal((460, PackArt.Find("night")), (Ada.OnServer.Profile.Money, Pack));
    }

    [Fact]
    public void A_pack_runs_out_in_mid_game_and_is_on_sale_again()
    {
        world.Server.Get<Belongings>().Give(Ada.InLobby().OnServer, new Product(PRODUCT_TYPES.SPECIAL_CARD, 25_000) { Id = 1 });
        OpenPacks();
        Ada.Presses("Pack1/CARD_PACK.SELECT").Waits(0.1);
        Assert.True(IsHandDark);

        world.Until(() => Pack == Cards.BuiltIn, most: 20);

        Assert.False(IsHandDark);
        Assert.True(Ada.Waits(1).Reads("CARD_PACK.BUY"));
    }

    [Fact]
    public void After_a_bought_pack_the_free_one_is_back_that_the_player_had_chosen()
    {
        OpenPacks();
        Ada.Presses("Pack3/CARD_PACK.SELECT").Presses("Pack1/CARD_PACK.BUY").Presses("Duration0").Waits(0.5);
        Assert.Equal(PackArt.Find("night"), Pack);

        Ada.ReturnsAfter(days: 8).JoinsTable(GAME_TYPES.SOLO);

        Assert.Equal(PackArt.Find("tulip"), Pack);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_card_that_may_not_be_played_can_be_told_from_one_that_may(int pack)
    {
        world.Server.Get<Belongings>().Give(Ada.InLobby().OnServer, new Product(PRODUCT_TYPES.SPECIAL_CARD, 3_600_000) { Id = 1 });
        Ada.JoinsTable(GAME_TYPES.BIDDING).PlaysUntilFollowing()
            .Do(() => CardPackController.Instance.SetCardPack(CardPackController.CardPacks.First(it => it.DbId == pack)));
        var card = Ada.Hand.First(card => !card.CanPlay);
        var dimmed = Brightness();
        Ada.Do(() => card.Highlight = CardActor.HIGHLIHTS.DEFAULT);

        Assert.InRange(Brightness() / dimmed, 1.7, 3.2); // most for the white letters of a dark pack

        // As the eye sees it, of the part with rank and suit.
        double Brightness()
        {
            using var picture = Camera.Shoot(Ada.Waits(0.5));
            var middle = Ada.Engine.Screen.ToPixels(card.Rect.WorldPosition);
            var places = from x in Enumerable.Range(-28, 16) from y in Enumerable.Range(-30, 40) select picture[(int)middle.X + x, (int)middle.Y + y];
            return 0.05 + places.Average(color => Math.Pow(color.G, 2.2));
        }
    }

    [Theory]
    [InlineData(0, 0, 12, 12)] // the first default is taken
    [InlineData(7, 3, 0, 7)]   // an own choice outlives the default's end
    [InlineData(3, 3, 0, 0)]   // who had kept the default follows it
    [InlineData(7, 3, 5, 5)]   // a new default replaces any choice
    [InlineData(7, 3, 3, 7)]
    public void The_default_of_the_server_may_replace_the_choice(int chosen, int oldDefault, int newDefault, int expected) => Ada.Do(() =>
    {
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.CardPack.LastSelectedPack, chosen);
        PlayerPrefsUtils.SetValue(PlayerPrefKeys.CardPack.ForcedDefaultCardPack, oldDefault);
        GameManager.OnlineGameSettings = new GameSettingsViewModel(new SFSObject().PutInt("dcpi", newDefault));

        Assert.Equal((expected, expected), (CardPackController.Instance.LastPackId, CardPackController.Instance.LastPackId));
    });

    void OpenPacks() => Ada.JoinsTable(GAME_TYPES.SOLO).Waits(2.5).Presses("SideMenu").Presses("TABLE_MENU.PACKS");
}
