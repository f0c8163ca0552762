/*
 * Builds the client's requests by reflection and runs them on the server as a signed-in player,
 * then searches the server's log for commands it does not know or values it cannot read. Make and
 * Example call each other to fill constructors with simple values, down through nested types.
 * Other complaints are let pass, as made-up values may well be refused.
 */
using System.Reflection;
using Tarvo.Game.Server.Requests;
using Tarvo.Protocol;

namespace Tarvo.Tests.Game.Server;

/// <summary>Hand-made messages can't show that client and server disagree; the client's own requests can.</summary>
public sealed class EveryRequestTests
{
    [Fact]
    public void The_server_knows_every_request_of_the_client_and_can_read_it()
    {
        List<string> complaints = [];
        using var world = new World(options: new() { Log = line => complaints.Add(line) });
        world.Player.SignIn();
        // Takes every public constructor, not just one for each type, as they may fill different
        // parameters.
        var requests = world.Player.Ask(() => (
            from type in typeof(AbstractSFSZoneRequest).Assembly.GetTypes()
            where type.IsSubclassOf(typeof(AbstractSFSZoneRequest)) && !type.IsAbstract && !type.IsGenericType
            from constructor in type.GetConstructors()
            let request = (AbstractSFSZoneRequest)Make(constructor)
            where !request.IsOfflineRequest && request.ToBaseRequest() is SFSRequest.Extension
            where request.CMD != ServerGameCmds.BLUFF_CALL // no table plays Pişti
            select (request.CMD, request.Params)).ToList());

        // The command goes straight to the server, without the network between.
        foreach (var (command, parameters) in requests) world.Server.Run(world.Player.OnServer, command, parameters);

        // Guards against a search that finds next to nothing and so passes.
        Assert.True(requests.Count > 80);
        var misunderstood = complaints.FindAll(line => line.Contains("unknown command") || line.Contains("a wrong"));
        Assert.True(misunderstood.Count == 0, string.Join('\n', misunderstood));
    }

    internal static object Make(ConstructorInfo constructor) =>
        constructor.Invoke([.. constructor.GetParameters().Select(parameter => Example(parameter.ParameterType))]);

    static object? Example(Type type)
    {
        // A nullable type gets a real value, so int? yields 1 and its field is sent.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "text";
        if (type.IsEnum) return Enum.GetValues(type).GetValue(0);
        if (type.IsPrimitive) return Convert.ChangeType(1, type);
        if (type.IsArray) return Array.CreateInstance(type.GetElementType(), 0);
        // One type argument gives an empty list, more give an empty dictionary.
        if (type.IsInterface && type.GenericTypeArguments is { Length: > 0 } elements)
            return Activator.CreateInstance((elements.Length == 1 ? typeof(List<>) : typeof(Dictionary<,>)).MakeGenericType(elements));
        if (type.IsSubclassOf(typeof(Delegate))) return null;
        // An abstract type or other interface is replaced by the first concrete type that fits.
        if (type.IsAbstract)
            return type.Assembly.GetTypes().Where(kind => !kind.IsAbstract && kind.IsAssignableTo(type)).Select(Example).First();
        // The constructor with the fewest parameters keeps the nesting short; without a public one
        // the example is null.
        return type.GetConstructors().MinBy(constructor => constructor.GetParameters().Length) is { } simplest ? Make(simplest) : null;
    }
}
