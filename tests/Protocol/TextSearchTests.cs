/*
 * Checks searching and comparing names with Turkish letters, where dotted and dotless i upset
 * ordinary case folding.
 */
using Tarvo.Protocol;

namespace Tarvo.Tests.Protocol;

public class TextSearchTests
{
    [Theory]
    [InlineData("İpek", "ipek")]
    [InlineData("Işıl", "IŞIL")]
    [InlineData("IŞIL", "ışıl")]
    [InlineData("Işıl", "isil")]
    [InlineData("Ivan", "ivan")]
    [InlineData("Gül Öztürk", "ozt")]
    public void A_name_is_found_as_any_keyboard_types_it(string name, string typed) => Assert.True(name.Finds(typed));

    /// <summary>
    /// Stricter than the search above: "ozt" is found in "Öztürk", but "Kurt" is neither "Kürt" nor
    /// the longer "Kurtlar".
    /// </summary>
    [Theory]
    [InlineData("İzmir", "izmir", true)]
    [InlineData("IŞIK", "ışık", true)]
    [InlineData("Titan", "TITAN", true)]
    [InlineData("Kurt", "Kürt", false)]
    [InlineData("Kurt", "Kurtlar", false)]
    public void Names_are_the_same_in_any_case(string name, string other, bool areSame) => Assert.Equal(areSame, name.IsSameAs(other));

    [Fact]
    public void Other_letters_are_not_found() => Assert.False("Deniz".Finds("demi"));
}
