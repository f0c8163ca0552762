using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Tarvo.Tests.LongestFirst", "Tarvo.Tests")]

namespace Tarvo.Tests;

/// <summary>Starts the classes that walk all scenes before the others: started late, they would run on alone at the end.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderByDescending(collection => collection.DisplayName.Contains(nameof(Scenes.SceneTests), StringComparison.Ordinal));
}
