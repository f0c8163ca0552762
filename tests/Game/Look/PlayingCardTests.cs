/*
 * Presses, moves and releases a finger on a card and compares the events that the card raises, in
 * their order.
 */
using Tarvo.Game.Look;
using Tarvo.Tests.Engine.UI;
using Xunit;

namespace Tarvo.Tests.Game.Look;

public sealed class PlayingCardTests : UIFixture
{
    /// <summary>
    /// Direction and speed both count: 300 up in 0.15 seconds is 2000 a second and throws, while
    /// 300 a second only drops.
    /// </summary>
    [Theory]
    [InlineData(300, 0.15, "picked up, thrown")]
    [InlineData(300, 1.0, "picked up, dropped")]   // laid down, not thrown
    [InlineData(-300, 0.15, "picked up, dropped")] // back into the hand
    [InlineData(0, 0.1, "clicked")]
    public void A_card_tells_what_the_finger_did_with_it(float up, double seconds, string expected)
    {
        var card = engine.Create("card").Add<PlayingCard>();
        card.Rect.SizeDelta = new(190, 270);
        var heard = new List<string>();
        card.Clicked += _ => heard.Add("clicked");
        card.PickedUp += _ => heard.Add("picked up");
        card.Dropped += _ => heard.Add("dropped");
        card.Thrown += _ => heard.Add("thrown");

        finger.Press(card.Object);
        finger.MoveBy(0, up, seconds);
        // Checked before the release, while the card still follows the finger.
        Assert.Equal(up, card.Rect.Position.Y, 0.1f);
        finger.Release();

        Assert.Equal(expected, string.Join(", ", heard));
    }
}
