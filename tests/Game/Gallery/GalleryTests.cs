/*
 * Drives the gallery through its own buttons and the Escape key, using the engine and finger
 * inherited from UIFixture. One test opens a page directly, the other starts at the front and
 * works its way into a popup. Both let time pass with finger.Wait between steps, so that openings
 * and closings are done before the next press or check.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Gallery;
using Tarvo.Game.Look;
using Tarvo.Tests.Engine.UI;
using Xunit;
using Front = Tarvo.Game.Gallery.Gallery;
using Shop = Tarvo.Game.Gallery.Store;

namespace Tarvo.Tests.Game.Gallery;

public sealed class GalleryTests : UIFixture
{
    [Fact]
    public void What_is_bought_in_the_store_is_seen_in_the_lobby()
    {
        var page = Page.Open("lobby");
        finger.Wait(0.1);
        var balances = page.Object.AllInChildren<Balance>().ToArray();
        // ToArray takes the amounts now; a lazy query would read them only in the last assertion,
        // after the purchases.
        var before = balances.Select(balance => balance.Amount).ToArray();
        var store = page.Object.InChildren<Shop>(withInactive: true);
        store.Open();
        finger.Wait(1);

        // Both purchases are judged together: the first balance ends 5000 higher, the second 15
        // lower.
        foreach (var offer in (string[])["15", "Ücretsiz"])
            store.Object.AllInChildren<Button>().First(button => button.Object.Name == offer).Click();

        Assert.Equal([before[0] + 5000, before[1] - 15], balances.Select(balance => balance.Amount));
    }

    [Fact]
    public void Escape_closes_what_opened_last_and_leads_back_to_the_front()
    {
        Front.Open();
        finger.Wait(0.1);
        Press("lobby");
        Press("CogOutline");
        var popup = engine.Root.InChildren<Popup>();
        Assert.True(popup.IsOpen);

        GoBack();
        Assert.False(popup.IsOpen);
        // The first Escape hides the popup but keeps its object; only the second destroys it.
        Assert.False(popup.IsDestroyed);

        GoBack();
        Assert.True(popup.IsDestroyed);
        GoBack(); // nothing is left to close

        void Press(string name)
        {
            engine.Root.AllInChildren<Button>().First(button => button.Object.Name == name).Click();
            finger.Wait(1);
        }

        void GoBack()
        {
            engine.Keyboard.Press(Key.Escape);
            finger.Wait(0.02);
            engine.Keyboard.Release(Key.Escape);
            finger.Wait(1);
        }
    }
}
