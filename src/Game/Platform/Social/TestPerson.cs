using Tarvo.Game.Foundation.Json;

namespace Tarvo.Game.Platform.Social;

/// <summary>Somebody of "assets/TestNetwork.json". Everybody there is everybody's friend.</summary>
public sealed record TestPerson(string Id, string Name)
{
    static readonly EngineLocal<TestPerson[]> all =
        new(() => ObjectUtils.FromJson<TestPerson[]>(GameEngine.Current.Resources.Text("TestNetwork.json") ?? "[]", []));

    public static IReadOnlyList<TestPerson> All => all.Value;

    public string FirstName => Name.Split(' ')[0];
    public string Picture => Portraits.AddressOf(FirstName);

    /// <summary>It proves nothing: only a local server that was told to takes it.</summary>
    public string Token => $"local:{Id}";

    public static TestPerson? Find(string id) => All.FirstOrDefault(person => person.Id == id);
}
