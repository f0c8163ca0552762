using Tarvo.Engine.UI;
using Tarvo.Game.Widgets;
using static Tarvo.Game.Look.Kit;
using static Tarvo.Game.Widgets.WidgetKit;

namespace Tarvo.Tests.Game.Widgets;

public sealed class SwitcherTests : WidgetTest
{
    readonly Label a, b, c;

    public SwitcherTests() => (a, b, c) = (Label("a", 20), Label("b", 20), Label("c", 20));

    enum Look { Locked, Open, Gone }

    string Shown => string.Concat(new[] { a, b, c }.Where(view => view.Object.ActiveSelf).Select(view => view.Text));

    [Theory]
    [InlineData(0, "a")]
    [InlineData(2, "a")] // the same view twice
    [InlineData(3, "")] // a state without a view
    [InlineData(9, "")]
    [InlineData(-1, "")]
    public void One_view_is_shown_by_its_position(int state, string shown)
    {
        var views = new UIUpdaterByState(a, b, a, default, c) { State = 1 };
        views.State = state;
        Assert.Equal((shown, state), (Shown, views.State));
    }

    [Fact]
    public void An_equal_state_is_applied_again_only_by_force()
    {
        var views = new UIUpdaterByState(a, b, c) { State = 1 };
        b.Object.SetActive(false);
        views.SetState(Look.Open);
        Assert.Equal("", Shown);
        views.SetForceState(Look.Open);
        Assert.Equal("b", Shown);
    }

    [Fact]
    public void Groups_are_chosen_by_tag_or_by_position()
    {
        StateBy<Look> looks = new() { { Look.Open, a }, { Look.Locked, b }, { Look.Open, c } };
        looks.State = Look.Open;
        Assert.Equal("ac", Shown);
        looks.IntState = -1;
        Assert.Equal(("", Look.Open, -1), (Shown, looks.State, looks.IntState));
        looks.IntState = 0;
        Assert.Equal(("a", Look.Locked), (Shown, looks.State));
        Assert.Throws<ArgumentOutOfRangeException>(() => looks.IntState = 3);
    }

    [Fact]
    public void Loading_that_gets_no_answer_offers_another_try()
    {
        var status = Show(WithStatus(a, b));
        var tries = 0;
        status.Retried += () => tries++;
        Assert.False(player.Waits(13).Presses("RETRY").Waits(5).CanPress("RETRY"));

        player.Do(() => status.ShowContent(count: 0));
        Assert.Equal((1, false, true), (tries, a.Object.ActiveInHierarchy, b.Object.ActiveInHierarchy));
    }
}
