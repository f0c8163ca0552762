using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Texts;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Economy.MiniGames;
using Tarvo.Protocol;
using Tarvo.Tests.LocalServer;

namespace Tarvo.Tests.Game.Art;

public class PictureTests
{
    [Fact]
    public void Every_picture_that_the_local_server_names_exists()
    {
        using var world = new ServerWorld();
        var ada = world.SignIn();
        var sent = ada.Heard.Select(e => e["params"]).OfType<SFSObject>().SelectMany(Texts).ToList();
        string[] names =
        [
            .. sent.Where(it => it.Text.Contains("RESOURCE_") || it.Key == "bundleName").Select(it => it.Text),
            .. world.Server.Players.Computers.Select(computer => computer.Profile.Photo),
            .. world.Server.Get<EconomyFile>().Read<FootballNumbers>(nameof(Football)).Clubs.Select(club => $"RESOURCE_Kits/{club}"),
        ];
        var packs = sent.Where(it => it.Key == "assetBundleName").Select(it => it.Text).ToList();

        Assert.Superset(new HashSet<string> { "RESOURCE_Avatars/a36", "RESOURCE_Team/Logo12", "sticker_tea" }, names.ToHashSet());
        using var client = new World();
        client.Player.InLobby().Do(() => Assert.DoesNotContain(names, name => Pictures.Find(name) == null));
        Assert.All(names.Where(name => name.EndsWith(".agift") || name.StartsWith("animated_")),
            name => Assert.NotNull(Pictures.FindAnimation(name)));
        Assert.NotEmpty(packs);
        Assert.DoesNotContain(packs, pack => PackArt.Find(pack) == null);
    }

    [Fact]
    public void Each_computer_player_wears_the_portrait_that_was_drawn_for_its_name()
    {
        using var world = new ServerWorld();
        Assert.All(world.Server.Players.Computers,
            computer => Assert.Equal(Portraits.AddressOf(computer.Profile.Name), computer.Profile.Photo));
    }

    [Theory]
    [InlineData("http://host/assets/RESOURCE_Gifts/tea", true)]
    [InlineData("RESOURCE_Gifts/bomb.agift_icon", true)]
    [InlineData("smile", true)]
    [InlineData("RESOURCE_Gifts/../Gifts/tea", false)]
    [InlineData("RESOURCE_Gifts/tea.agift", false)]
    [InlineData("RESOURCE_", false)]
    [InlineData("http://host/smile", false)]
    [InlineData(null, false)]
    public void Only_a_known_name_finds_a_picture_and_any_other_gets_the_neutral_one(string? address, bool isKnown)
    {
        Assert.Equal(isKnown, Pictures.Find(address) != null);
        Assert.Equal(isKnown, Pictures.Get(address) != Pictures.Unknown);
        Assert.Null(Pictures.FindAnimation(address));
    }

    [Fact]
    public void Every_product_and_game_has_a_picture_of_its_own()
    {
        VectorSprite[] all =
        [
            .. Enum.GetValues<PRODUCT_TYPES>().Select(product => Treasures.Of(product)), Treasures.Of((PRODUCT_TYPES)999),
            .. Pictures.In("Games").Select(Pictures.Get), Pictures.Unknown,
        ];
        Assert.Distinct(all);
    }

    [Fact]
    public void A_sticker_is_drawn_anew_only_for_another_language()
    {
        using var world = new World();
        world.Player.InLobby().Do(() =>
        {
            Localization.LanguageCode = "english";
            var english = Pictures.Get("sticker_tea");
            Assert.Same(english, Pictures.Get("sticker_tea"));
            Localization.LanguageCode = "turkish";
            Assert.NotSame(english, Pictures.Get("sticker_tea"));
        });
    }

    /// <summary>A shape is only read when it is drawn, and a frame may compute one that is none.</summary>
    [Fact]
    public void Every_picture_and_every_frame_can_be_drawn()
    {
        using var surface = new Surface(24, 24);
        var inTexts = new Dictionary<string, SmallPicture>();
        TextPictures.AddTo(inTexts);
        using var world = new World();
        var stills = world.Player.InLobby().Ask<VectorSprite[]>(() =>
        [
            .. ArtSheets.Stills.Values.SelectMany(sheet => sheet()), .. ArtSheets.Moving.Select(book => book.At(0)),
            .. inTexts.Values.Select(picture => picture.Sprite),
        ]);
        Assert.All(stills, sprite =>
        {
            surface.Begin().Sprite(sprite, SKRect.Create(24, 24));
            Assert.Contains(Enumerable.Range(0, 24), y => surface[12, y].A > 0.1f);
        });
        foreach (var book in ArtSheets.Moving)
            for (var seconds = 0.02; seconds < book.Seconds; seconds += 0.04)
                surface.Begin().Sprite(book.At(seconds), SKRect.Create(24, 24));
    }

    static IEnumerable<(string Key, string Text)> Texts(SFSObject o) => o.Keys.SelectMany(key => Texts(key, o[key]));

    static IEnumerable<(string Key, string Text)> Texts(string key, SFSValue value) => value.Boxed switch
    {
        string text => [(key, text)],
        string[] texts => texts.Select(text => (key, text)),
        SFSObject inner => Texts(inner),
        SFSArray array => array.SelectMany(item => Texts(key, item)),
        _ => [],
    };
}
