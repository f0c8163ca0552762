/*
 * Checks helpers that reuse view objects, name an object's place in the scene and spread colours
 * over a gradient.
 */
using Tarvo.Engine;
using Tarvo.Game.Foundation.Utils;

namespace Tarvo.Tests.Game.Foundation;

public class EngineUtilsTests : EngineTest
{
    sealed class View : Component;

    [Fact]
    public void Views_are_made_once_and_shown_as_needed()
    {
        List<View> all = [], shown = [];
        View New() => engine.Create("View").Add<View>();

        EngineUtils.CreateObjects(5, New, all, shown);
        // Five views exist and three are needed: none is made, the last two are hidden, and
        // `shown` is filled anew, or it would hold eight.
        EngineUtils.CreateObjects(3, New, all, shown);

        Assert.Equal((5, 3), (all.Count, shown.Count));
        Assert.Equal([true, true, true, false, false], all.Select(view => view.Object.ActiveSelf));
    }

    [Fact]
    public void A_path_names_the_nearest_parents()
    {
        var c = engine.Create("C", engine.Create("B", engine.Create("A")));

        // The object itself counts as one of the two names. A limit beyond the depth ends at the
        // root.
        Assert.Equal("B/C", EngineUtils.GetObjectPathInScene(c, 2));
        Assert.Equal("Root/A/B/C", EngineUtils.GetObjectPathInScene(c, 15));
    }

    /// <summary>
    /// Both ends are part of the count, so three points over two colours leave one in the middle,
    /// at 0.5.
    /// </summary>
    [Fact]
    public void A_gradient_goes_through_its_colours() => Assert.Equal(
        [Color.Black, new(0.5f, 0.5f, 0.5f), Color.White],
        EngineUtils.GenerateGradientPoints([Color.Black, Color.White], 3));
}
