/*
 * Spins the slot page thirty times and compares the change in chips with the signs on the reels
 * after each spin.
 */
using Tarvo.Engine.UI;
using Tarvo.Game.Gallery;
using Tarvo.Game.Look;
using Tarvo.Tests.Engine.UI;
using Xunit;

namespace Tarvo.Tests.Game.Gallery;

public sealed class SlotTests : UIFixture
{
    [Fact]
    public void What_the_reels_show_is_what_is_paid()
    {
        var page = Page.Open("slot");
        finger.Wait(1);
        var chips = page.Object.InChildren<Balance>();
        var reels = page.Object.AllInChildren<Reel>().ToArray();
        var spin = page.Object.AllInChildren<Button>().First(button => button.Object.Name == "Çevir");

        var wins = 0;
        for (var i = 0; i < 30; i++)
        {
            var before = chips.Amount;
            spin.Click();
            finger.Wait(6);
            var isWin = reels.Select(reel => reel.Sign).Distinct().Count() == 1;
            if (isWin) wins++;
            Assert.Equal(isWin, chips.Amount > before);
            // A losing spin costs exactly 500. For a win only a gain is asked, so its amount is
            // not checked here.
            if (!isWin) Assert.Equal(before - 500, chips.Amount);
        }
        // Needs at least one win and one loss, or half of the checks above would never have run.
        Assert.InRange(wins, 1, 29);
    }
}
