using Tarvo.Engine;
using Tarvo.Game.Foundation.Storage;

namespace Tarvo.Tests.Game.Foundation;

public class PlayerPrefsTests
{
    readonly KeyValueStore disk = new();

    /// <summary>Each run has a memory of its own and the same disk.</summary>
    T InNewRun<T>(Func<T> action)
    {
        using var engine = new GameEngine(new() { Storage = disk });
        using var _ = engine.Enter();
        return action();
    }

    void Survives<T>(T value, string stored)
    {
        InNewRun(() => { PlayerPrefsUtils.SetValue("key", value); return 0; });
        Assert.Equal(stored, disk.Get("key"));
        Assert.Equal(value, InNewRun(() => PlayerPrefsUtils.GetValue<T>("key", default)));
    }

    [Fact]
    public void Values_survive_the_run()
    {
        Survives(true, """{"d":true}""");
        Survives(-5L, """{"d":-5}""");
        Survives("Işık \"1\"", """{"d":"Işık \"1\""}""");
        Survives(new List<int> { 3, 1, 2 }, """{"d":[3,1,2]}""");
        Survives(new DateTime(2026, 3, 29, 1, 30, 0, DateTimeKind.Utc), """{"d":"2026-03-29T01:30:00.0000000Z"}""");
        Assert.Equal(DateTimeKind.Utc, InNewRun(() => PlayerPrefsUtils.GetValue<DateTime>("key", default)).Kind);
    }

    [Theory]
    [InlineData("7", 0, 7, """{"d":7}""")]
    [InlineData("7", 7, 7, "7")]
    [InlineData("seven", 1, 1, "seven")]
    [InlineData("{\"d\":\"seven\"}", 1, 1, "{\"d\":\"seven\"}")]
    [InlineData("1", false, true, """{"d":true}""")]
    [InlineData("yes", true, true, "yes")]
    [InlineData("hello", "", "hello", """{"d":"hello"}""")]
    [InlineData("""{"d":null}""", "none", "none", """{"d":null}""")]
    public void Plain_values_are_read_and_rewritten(string stored, object orElse, object expected, string storedThen)
    {
        disk.Set("key", stored);

        var read = InNewRun<object>(() => orElse switch
        {
            int number => PlayerPrefsUtils.GetValue("key", number),
            bool flag => PlayerPrefsUtils.GetValue("key", flag),
            _ => PlayerPrefsUtils.GetValue("key", (string)orElse),
        });

        Assert.Equal(expected, read);
        Assert.Equal(storedThen, disk.Get("key"));
    }

    [Fact]
    public void A_plain_list_keeps_what_is_a_number()
    {
        disk.Set("key", "3,x,5");
        Assert.Equal([3, 5], InNewRun(() => PlayerPrefsUtils.GetValue<List<int>>("key", [])));
    }

    [Fact]
    public void A_deleted_key_is_gone_from_memory_too() => InNewRun(() =>
    {
        PlayerPrefsUtils.SetValue("key", 5);
        PlayerPrefsUtils.DeleteKey("key");
        Assert.Equal(1, PlayerPrefsUtils.GetValue("key", 1));
        Assert.False(PlayerPrefsUtils.HasKey("key"));
        return 0;
    });
}
