/*
 * Compares the names and values of constants with the list in "Names.txt", which is embedded in
 * the test assembly. Reflection collects them from the namespace of MissionType and from the types
 * listed in elsewhere, and Constants turns each into a name and a text. A value that changed or
 * vanished fails the test, and so does a new one until it is added to the list.
 */
using System.Globalization;
using System.Reflection;
using Tarvo.Game.Foundation.Configs;
using Tarvo.Game.Foundation.Logging;
using Tarvo.Game.MiniGames.HorseRace;
using Tarvo.Game.Server.Rooms;
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Profiles;
using Tarvo.Game.Tables.Messages.Okey;
using Tarvo.Rules;
using Tarvo.Rules.Cards;
using Tarvo.Rules.Tiles;

namespace Tarvo.Tests.Protocol;

public class NamesTests
{
    /// <summary>Those that are sent or stored although they don't stand in "Protocol/Names".</summary>
    static readonly Type[] elsewhere =
    [
        typeof(GAME_TYPES), typeof(GAME_FINISH_TYPE), typeof(Suits), typeof(TileColor), typeof(TARVO_APP),
        typeof(USER_APP_SETTINGS), typeof(EMOJI_STATES), typeof(ADD_WAY), typeof(AvatarTab.TABS), typeof(HorseRaceTypes),
        typeof(HORSE_COLOR), typeof(SPECIAL_LOG_NUMBERS),
    ];

    /// <summary>"Names.txt" holds what other versions and stored data know. It only grows.</summary>
    [Fact]
    public void What_is_sent_or_stored_keeps_its_name_and_number()
    {
        using var file = new StreamReader(typeof(NamesTests).Assembly.GetManifestResourceStream(typeof(NamesTests), "Names.txt")!);
        // The limit of 2 keeps a value whole that itself contains " = ". A name that stands in the
        // list twice makes ToDictionary throw.
        var known = file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(line => line.Split(" = ", 2)).ToDictionary(line => line[0], line => line[1]);
        // Names carry no namespace, so two types of the same name would clash here and throw.
        var now = typeof(MissionType).Assembly.GetTypes().Where(type => type.Namespace == typeof(MissionType).Namespace)
            .Concat(elsewhere).SelectMany(Constants).ToDictionary();

        // A constant that is gone yields null, which differs from what is known, so removal and
        // renaming count as changes too.
        var changed = known.Where(it => now.GetValueOrDefault(it.Key) != it.Value)
            .Select(it => $"{it.Key} was {it.Value} and is {now.GetValueOrDefault(it.Key, "gone")}").ToList();
        Assert.True(changed.Count == 0, $"""
            Friends on another version would misread these, and so would the game what it has stored:
            {string.Join('\n', changed)}
            Put new values at the end, with numbers that none has had, and leave the others as they were.
            """);

        var added = now.Where(it => !known.ContainsKey(it.Key)).Select(it => $"{it.Key} = {it.Value}").ToList();
        Assert.True(added.Count == 0, $"""
            From now on these keep their name and number. Add them to tests/Protocol/Names.txt, anywhere:
            {string.Join('\n', added)}
            Commands and variables that other servers don't know also belong in the harness's PlainServer.
            """);
    }

    /// <summary>
    /// IsLiteral picks constants and the members of enums, and the raw value of a member is its
    /// number. The namespace is cut off and a nested type gets a dot, as in "AvatarTab.TABS". The
    /// invariant culture keeps the texts equal on every machine.
    /// </summary>
    static IEnumerable<KeyValuePair<string, string>> Constants(Type type) =>
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where field.IsLiteral
        let name = type.FullName![(type.Namespace!.Length + 1)..].Replace('+', '.')
        select KeyValuePair.Create($"{name}.{field.Name}", Convert.ToString(field.GetRawConstantValue(), CultureInfo.InvariantCulture)!);
}
