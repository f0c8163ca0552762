namespace Tarvo.LocalServer.Economy;

/// <summary>A feature with numbers of its own. They stand in the section of "Economy.json" that has the feature's name.</summary>
public abstract class Feature<T> : Feature where T : class
{
    T? numbers;

    protected T Numbers => numbers ??= Server.Get<EconomyFile>().Read<T>(GetType().Name);

    /// <summary>For tests: other numbers from now on.</summary>
    internal void Change(Func<T, T> change) => numbers = change(Numbers);
}
