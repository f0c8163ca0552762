using System.Globalization;
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Foundation.Unused;
using Tarvo.Game.Foundation.Utils;

namespace Tarvo.Tests.Game.Foundation;

public class UtilsTests : EngineTest
{
    static readonly TextStyle letters = new(20, FontWeight.Regular, Color.Black);

    static readonly Dictionary<string, Func<string>> texts = new()
    {
        ["1,234,567,890,123,456"] = () => $"{StringUtils.ToDotNumber(1_234_567_890_123_456)}",
        ["-1,500"] = () => $"{StringUtils.ToDotNumber(-1500)}",
        ["$1,000"] = () => $"{StringUtils.ToDotNumber(1000, true)}",
        ["0"] = () => $"{StringUtils.ToDotNumber(-0.4)}",
        ["1,235"] = () => $"{StringUtils.ToDotNumber(1234.5)}",
        ["a\nb"] = () => StringUtils.WrapTextStr("a b", 1),
        ["one two\nthree"] = () => StringUtils.WrapTextStr("one two  three", 7),
        ["abc\ndef\ng\n\nh"] = () => StringUtils.WrapTextStr("abcdefg\n\nh", 3),
        ["ab\n🃏c"] = () => StringUtils.WrapTextStr("ab🃏c", 3),
        ["🃏\n🃏"] = () => StringUtils.WrapTextStr("🃏🃏", 1),
        ["ab\n👨‍👩‍👧\nc"] = () => StringUtils.WrapTextStr("ab👨‍👩‍👧c", 5),
        ["ab…"] = () => "ab👨‍👩‍👧c".Shortened(5),
        ["AA A\nAAA\nAA"] = () => StringUtils.WrapTextStr("AA A AAAAA", StringUtils.HorizontalAdvance("A", letters, 4) + 1, letters),
        ["Hello X-ray"] = () => StringUtils.UppercaseWords("hELLO x-ray"),
        ["a b "] = () => StringUtils.RemoveWhiteSpaces("  a\t b "),
        ["şans !"] = () => StringUtils.RemoveNonAsciiText("şans 🍀!"),
        ["opportunity_chain"] = () => StringUtils.ToSnakeCase("OpportunityChain"),
        ["__ui_state_2go"] = () => StringUtils.ToSnakeCase("__UIState2Go"),
        ["Türk"] = () => StringUtils.DecodeEncodedNonAsciiCharacters("T\\u00fcrk"),
        ["65 0 127183"] = () => string.Join(' ', StringUtils.ToUint("A🃏")),
        ["wide wide none wide none"] = () => // no font has the last one
            string.Join(' ', StringUtils.AdvancesByCharacter("A 🃏\uFDD0", letters).Select(width => width > 0 ? "wide" : "none")),
        ["<1920, 1080> <3840, 2160>"] = () => string.Create(CultureInfo.InvariantCulture,
            $"{EngineUtils.GetCanvasWidthHeightAfterScale(new(960, 1080))} {EngineUtils.GetCanvasWidthHeightAfterScale(new(3840, 1080))}"),
        ["27:05:09"] = () => DateUtils.ToStringHHDDMM(TimeSpan.FromSeconds(97_509)),
    };

    public static TheoryData<string> Texts => [.. texts.Keys];

    [Theory, MemberData(nameof(Texts))]
    public void Numbers_lines_and_names_are_written_as(string expected) => Assert.Equal(expected, texts[expected]());

    [Fact]
    public void Letter_case_follows_the_language_of_the_player()
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("tr-TR");
        Assert.Equal("Iğdır", StringUtils.UppercaseFirst("ığdır"));
        Assert.Equal("İzmir", StringUtils.UppercaseFirst("izmir"));
        CultureInfo.CurrentUICulture = before;
    }

    [Fact]
    public void Combinations_come_in_the_order_of_places()
    {
        Assert.Equal([[1, 2], [1, 3], [2, 3]], new[] { 1, 2, 3 }.Combinations(2));
        Assert.Equal([[]], new[] { 1 }.Combinations(0));
        Assert.Empty(new[] { 1, 2, 3 }.Combinations(4));
    }

    [Fact]
    public void A_hand_fans_out_around_its_middle()
    {
        var (one, _) = Fan(1);
        Assert.Equal(new Vector3(0, -400, 0), one[0], new Near());

        var (two, turns) = Fan(2);
        Assert.Equal(0, two[0].X + two[1].X, 2);
        Assert.Equal(100, two[1].X - two[0].X, 0);
        Assert.True(turns[0].Z > 0 && turns[0].Z == -turns[1].Z);

        var (rows, _) = Fan(13);
        Assert.Equal([0f, -5f], rows.Select(place => place.Z).Distinct());
        Assert.Equal(3, rows.Count(place => place.Z == 0));
        Assert.True(rows[1].Y > rows[7].Y);

        static (Vector3[], Vector3[]) Fan(int cards) =>
            MathUtils.CalculateEllipse(cards, 100, 5, 10, 60, 2, new(0, -400, 0), new(1800, 300));
    }

    sealed class Near : IEqualityComparer<Vector3>
    {
        public bool Equals(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
        public int GetHashCode(Vector3 value) => 0;
    }

    [Fact]
    public void An_amount_counts_up_and_never_beyond()
    {
        var shown = new List<(long, long)>();
        engine.Create("Amount").Add<Counter>().StartRoutine(EnumerableUtils.CountTo(100, 50, (now, left) => shown.Add((now, left)), 1));
        for (var i = 0; i < 5; i++) engine.Step(0.25);

        Assert.Equal([(100, 50), (112, 38), (125, 25), (137, 13), (150, 0)], shown);
    }

    sealed class Counter : Component;

    [Fact]
    public void A_full_queue_drops_its_oldest_and_an_unknown_key_has_the_default()
    {
        var queue = new FixedSizedQueue<int>(3);
        foreach (var i in new[] { 1, 2, 3, 4 }) queue.Enqueue(i);
        Assert.Equal([2, 3, 4], queue);
        Assert.Equal(5, new DictionaryWithDefault<string, int>(5)["never stored"]);
    }
}
