using System.Net;
using System.Numerics;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;
using Tarvo.Game.Art;
using Tarvo.Game.Foundation.Http;
using Tarvo.Game.Shell;
using Tarvo.Game.Shell.Widgets;
using Tarvo.Game.Tables.Unused;
using Tarvo.Game.Widgets;
using Tarvo.Protocol;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Shell.Widgets.ShellKit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class GifImageTests : WidgetTest
{
    const string Good = "https://pictures.test/good.png", Broken = "https://pictures.test/broken.png";

    readonly GifImage image;

    public GifImageTests()
    {
        HttpCrossManager.Instance.Transport = new PictureServer(story);
        image = new GifImage().Sized(100, 100);
        image.OnDownloadComplete += isSuccess => story.Add($"{isSuccess}");
    }

    [Fact]
    public void A_view_filled_before_it_is_shown_asks_for_its_size_once()
    {
        image.AssetUrl = Good;
        Show(Group(image));
        Heard("/good.png?width=150&height=150 True");
        image.AssetUrl = Good;
        Heard("True");
        Assert.Equal(GifImage.UI_STATE.READY, image.State);
    }

    [Theory]
    [InlineData(false, "/broken.png /broken.png /broken.png False", GifImage.UI_STATE.RETRY)]
    [InlineData(true, "/broken.png False", GifImage.UI_STATE.READY)]
    public void A_failure_is_tried_three_times_unless_there_is_a_default(bool hasDefault, string expected, GifImage.UI_STATE state)
    {
        (image.PhotoSizeType, image.DefaultSprite) = (GifImage.SIZE_TYPE.DEFAULT, hasDefault ? Portraits.Default : null);
        Show(Group(image));
        for (var round = 0; round < 2; round++)
        {
            image.AssetUrl = Broken;
            player.Waits(0.5);
            Heard(expected);
            Assert.Equal((state, ""), (image.State, image.AssetUrl));
        }
    }

    [Theory]
    [InlineData("file:///etc/passwd", "False")]
    [InlineData("../../secret.bundle", "False")]
    [InlineData("https://pictures.test/RESOURCE_../../secret", "")]
    [InlineData("RESOURCE_Avatars/a3", "")]
    public void Only_web_addresses_are_fetched(string address, string expected)
    {
        Show(Group(image));
        image.AssetUrl = address;
        player.Waits(0.2).Errors.RemoveAll(error => error.EndsWith(address));
        Heard(expected);
    }

    [Fact]
    public void A_recycled_view_never_shows_the_answer_for_its_former_address()
    {
        Show(Group(image));
        image.AssetUrl = Good;
        image.AssetUrl = "RESOURCE_Avatars/a3";
        player.Waits(0.2);
        Assert.Equal(Portraits.Avatar(3), image.PhotoSprite);
    }

    [Fact]
    public void A_file_in_its_own_size_keeps_it_when_the_view_grows_and_a_drawing_fills_the_view()
    {
        image.UseNativeSize = true;
        Show(Group(image));
        image.AssetUrl = Good;
        player.Waits(0.2);
        image.Sized(200, 150);
        Assert.Equal(new(8, 8), SizeOfPicture());

        image.AssetUrl = "RESOURCE_Avatars/a3";
        image.Sized(300, 300);
        Assert.Equal(new(300, 300), SizeOfPicture());

        Vector2 SizeOfPicture() => image.Object.InChildren<Image>()!.Rect.Size;
    }

    [Fact]
    public void A_cached_download_serves_other_views_and_outlives_its_own()
    {
        var first = Show(Group(WebImage(Good).Sized(100, 100)));
        first.Object.Destroy();
        Show(Group(image));
        image.AssetUrl = Good;
        Heard("/good.png?width=150&height=150 True");
    }

    [Fact]
    public void Only_a_photo_with_a_player_opens_a_profile()
    {
        BlankMenu.Use();
        Photo nobody = Avatar(dbId: 0), somebody = Avatar(dbId: 7);
        Show(Row(nobody, somebody));
        Assert.False(player.PressesAt(nobody.Rect.WorldCorners.Middle).Sees(Menus.MiniProfile));
        player.Presses(somebody).WaitsFor(Menus.MiniProfile);
    }

    [Theory]
    [InlineData(Good, true, true)]
    [InlineData(Broken, true, false)]
    [InlineData("https://pictures.test/missing.png", false, false)]
    public void A_choice_is_locked_without_its_picture_and_goes_when_there_is_none(string address, bool stays, bool isOpen)
    {
        var item = Show(Group(new TableSelectionItem(GameArt.Knockout))).Object.InChildren<TableSelectionItem>()!;

        item.Data = new(new SFSObject().PutText("highlightUrl", address).PutText("assetUrl", address));
        Assert.False(item.ToggleComp.Interactable);
        player.Waits(0.5).Errors.RemoveAll(error => error.EndsWith(address));

        Assert.Equal((stays, isOpen), (!item.Object.IsDestroyed, item.ToggleComp.Interactable));
    }

    sealed class PictureServer(List<string> story) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            if (request.RequestUri.Host != "pictures.test") return Task.FromResult(new HttpResponseMessage());
            story.Add(request.RequestUri.PathAndQuery);
            if (request.RequestUri.AbsolutePath == "/missing.png") return Task.FromResult(new HttpResponseMessage(HttpStatusCode.NotFound));
            using var surface = new Surface(8, 8);
            var file = request.RequestUri.AbsolutePath == "/good.png" ? surface.ToPng() : [1, 2, 3];
            return Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(file) });
        }
    }
}
