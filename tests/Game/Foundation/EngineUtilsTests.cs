using System.Numerics;
using System.Text.Json;
using Tarvo.Engine;
using Tarvo.Game.Foundation.Json;
using Tarvo.Game.Foundation.Utils;
using Xunit;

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
        EngineUtils.CreateObjects(3, New, all, shown);

        Assert.Equal((5, 3), (all.Count, shown.Count));
        Assert.Equal([true, true, true, false, false], all.Select(view => view.Object.ActiveSelf));
    }

    [Fact]
    public void A_path_names_the_nearest_parents()
    {
        var c = engine.Create("C", engine.Create("B", engine.Create("A")));

        Assert.Equal("B/C", EngineUtils.GetObjectPathInScene(c, 2));
        Assert.Equal("Root/A/B/C", EngineUtils.GetObjectPathInScene(c, 15));
    }

    [Fact]
    public void A_gradient_goes_through_its_colours() => Assert.Equal(
        [Color.Black, new(0.5f, 0.5f, 0.5f), Color.White],
        EngineUtils.GenerateGradientPoints([Color.Black, Color.White], 3));

    [Theory]
    [InlineData("""{"y": 2, "more": {"x": 9}}""", 0, 2)]
    [InlineData("7", 0, 0)]
    [InlineData("[1, 2]", 0, 0)]
    public void A_vector_is_read_from_anything(string json, float x, float y) =>
        Assert.Equal(new Vector2(x, y), ObjectUtils.FromJson(json, Vector2.One));

    [Fact]
    public void Points_are_written_short_and_read_with_patience()
    {
        var options = new JsonSerializerOptions { Converters = { new Vector2ListJsonConverter() } };
        List<Vector2> points = [new(0.03125f, 0.09375f), new(-1, 100)];

        string json = JsonSerializer.Serialize(points, options);

        Assert.Equal("""[{"x":0.0312,"y":0.0938},{"x":-1,"y":100}]""", json);
        Assert.Equal([new(1, 0), new(0, 2)], JsonSerializer.Deserialize<List<Vector2>>("""[5, {"x": 1}, [], {"y": 2}]""", options));
        Assert.Equal([], JsonSerializer.Deserialize<List<Vector2>>("{}", options));
    }
}
