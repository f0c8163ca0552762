using Tarvo.LocalServer.Economy.MiniGames;

namespace Tarvo.LocalServer.Economy;

/// <summary>A feature with numbers of its own. They stand in the section of "Economy.json" that has the feature's name.</summary>
public abstract class Feature<T> : Feature, IHasNumbers where T : class
{
    T? numbers;

    protected T Numbers => numbers ??= Server.Get<EconomyFile>().Read<T>(GetType().Name);

    void IHasNumbers.Check()
    {
        _ = Numbers;
        Check();
    }

    /// <summary>Before the server starts with numbers that its operator has changed: throws for what would fail in play.</summary>
    protected virtual void Check() { }

    /// <param name="key">Of the value in the section.</param>
    /// <param name="what">Goes on from there: "needs a prize".</param>
    private protected static void Demand(bool isSound, string key, string what)
    {
        if (!isSound) throw new EconomyMistake(what, $".{key}");
    }

    /// <summary>For games against the house.</summary>
    private protected static void DemandPlayable(MiniGameNumbers game)
    {
        Demand(game.Stakes.Length > 0, "stakes", "needs a stake");
        Demand(game.HouseEdge < 1, "houseEdge", "must be less than 1");
    }

    /// <summary>For things of which clients show each one; they stop there too.</summary>
    private protected static void DemandFew(int count, string key) => Demand(count <= 100, key, "can't be more than 100");

    /// <summary>For what the amounts in the file are multiplied by: the product has to stay a number.</summary>
    private protected static void DemandFactor(double factor, string key) =>
        Demand(factor <= 1_000_000, key, "can't be more than 1000000");

    /// <summary>For gifts that clients know as chips.</summary>
    private protected static void DemandChips(Product gift, string key) =>
        Demand(gift.Kind == PRODUCT_TYPES.CHIP, key, "can only be chips");

    /// <summary>For what <see cref="Player.Pay(Product)"/> takes.</summary>
    private protected static void DemandPrice(Product price, string key) =>
        Demand(price.Kind is PRODUCT_TYPES.CHIP or PRODUCT_TYPES.TARVO_MONEY, key, "can only be chips or money");

    /// <summary>For tests: other numbers from now on.</summary>
    internal void Change(Func<T, T> change) => numbers = change(Numbers);
}

interface IHasNumbers
{
    void Check();
}
