using System.Numerics;
using System.Text.Json;
using Tarvo.Game.Foundation.Json;

namespace Tarvo.Tests.Game.Foundation;

public class JsonTests
{
    [Theory]
    [InlineData("""{"y": 2, "more": {"x": 9}}""", 0, 2)]
    [InlineData("7", 0, 0)]
    [InlineData("[1, 2]", 0, 0)]
    public void A_vector_is_read_from_anything(string json, float x, float y) =>
        Assert.Equal(new Vector2(x, y), ObjectUtils.FromJson(json, Vector2.One));

    [Fact]
    public void Points_are_written_compactly_and_parsed_tolerantly()
    {
        var options = new JsonSerializerOptions { Converters = { new Vector2ListJsonConverter() } };
        List<Vector2> points = [new(0.03125f, 0.09375f), new(-1, 100)];

        var json = JsonSerializer.Serialize(points, options);

        Assert.Equal("""[{"x":0.0312,"y":0.0938},{"x":-1,"y":100}]""", json);
        Assert.Equal([new(1, 0), new(0, 2)], JsonSerializer.Deserialize<List<Vector2>>("""[5, {"x": 1}, [], {"y": 2}]""", options));
        Assert.Equal([], JsonSerializer.Deserialize<List<Vector2>>("{}", options));
    }
}
