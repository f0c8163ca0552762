using Tarvo.Game.Foundation;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Foundation;

public class TolerantReadsTests : EngineTest
{
    static readonly SFSObject message = new SFSObject()
        .PutInt("int", 7).PutLong("long", 1L << 40).PutShort("short", 3).PutDouble("half", 2.5).PutDouble("huge", 1e300)
        .PutFloat("float", 0.5f).PutText("text", "42").PutNull("null").PutInts("ints", [1, 2])
        .PutTexts("bundles", ["spring", "../spring", "a/b", "a\\b", "c:spring", ""]);

    public static TheoryData<string, Func<SFSObject, object>, object, int> Reads => new()
    {
        { "A missing key gives the default", o => o.Int("other", orElse: -1), -1, 0 },
        { "A null gives the default", o => o.Text("null", orElse: "none"), "none", 0 },
        { "A long is not cut to an int", o => o.Int("long", orElse: -1), -1, 1 },
        { "A text is not parsed", o => o.Int("text", orElse: -1), -1, 1 },
        { "A double takes no float", o => o.Double("float", orElse: -1), -1.0, 1 },
        { "A long takes an int", o => o.Long("int", orElse: -1), 7L, 0 },
        { "A long takes a double, halves to the even neighbour", o => o.Long("half", orElse: -1), 2L, 0 },
        { "A long refuses what it can't hold", o => o.Long("huge", orElse: -1), -1L, 1 },
        { "A long passes over a short without a word", o => o.Long("short", orElse: -1), -1L, 0 },
        { "A float takes a double", o => o.Float("half", orElse: -1), 2.5f, 0 },
        { "Arrays come as they are", o => o.Ints("ints", orElse: []), new[] { 1, 2 }, 0 },
        { "A bundle's name leads nowhere else", o => o.BundleNames("bundles"), new[] { "spring" }, 0 },
    };

    [Theory]
    [MemberData(nameof(Reads))]
    public void A_read_with_a_default_never_fails(string rule, Func<SFSObject, object> read, object expected, int complaints)
    {
        Assert.Equal(expected, read(message));
        Assert.True(complaints == log.Count, rule);
    }

    [Fact]
    public void A_message_without_its_array_of_models_is_no_message()
    {
        Assert.Equal([], message.ObjectsIfAny("scores", score => score.Int("place")));
        Assert.Throws<KeyNotFoundException>(() => message.Objects("scores", score => score.Int("place")));
    }

    public static TheoryData<SFSVariable, Func<SFSVariable, object>, object, int> Variables => new()
    {
        { SFSVariable.None("coin"), v => v.TryToGetOrDefault(5), 0, 0 },
        { null, v => v.TryToGetOrDefault(5), 5, 0 },
        { new("level", "42"), v => v.TryToGetOrDefault(5), 42, 0 },
        { new("level", "high"), v => v.TryToGetOrDefault(5), 5, 2 },
        { new("name", (string)null), v => v.TryToGetOrDefault("none"), "", 0 },
        { new("coin", SFSVariableType.INT, SFSValue.Of(5e9)), v => v.TryToGetOrDefault(1L), 5_000_000_000L, 0 },
        { new("coin", SFSVariableType.INT, SFSValue.Of(5e9)), v => v.TryToGetOrDefault(1), 1, 2 },
        { new("coin", SFSVariableType.INT, SFSValue.Of(7.9)), v => v.TryToGetOrDefault(1L), 7L, 0 },
        { new("coin", 7.5), v => v.TryToGetOrDefault(1), 8, 0 },
        { new("coin", 6.5), v => v.TryToGetOrDefault(1), 6, 0 },
        { new("muted", true), v => v.TryToGetOrDefault(""), "True", 0 },
        { new("t", (SFSVariableType)9, default), v => v.TryToGetOrDefault(1), 1, 1 },
    };

    [Theory]
    [MemberData(nameof(Variables))]
    public void A_variable_is_read_as_the_type_that_is_asked_for(
        SFSVariable variable, Func<SFSVariable, object> read, object expected, int complaints)
    {
        Assert.Equal(expected, read(variable));
        Assert.Equal(complaints, log.Count);
    }
}
