namespace Tarvo.Game.Server.Connection;

/// <summary>
/// What the player has paid and collected on a connection, until the balances that the server tells count it. The server answers
/// in order: a ping before such a request comes back just before they change, and one after it when they have.
/// </summary>
public sealed class Payments
{
    /// <summary>What each ping on its way settles: below zero what was paid, and nothing for that after a request.</summary>
    readonly Queue<IReadOnlyList<ProductItem>> pings = [];

    /// <summary>The balances change now, one message after the other. They are told once more when all have come.</summary>
    public bool IsSettling => pings.TryPeek(out var next) && next.Count == 0;

    /// <summary>What the server's balance of this kind still lacks, or below zero has too much.</summary>
    public long Unsettled(PRODUCT_TYPES kind) =>
        pings.Sum(products => products.Sum(product => product.ProductType == kind ? product.Value : 0));

    public void Send(TarvoSmartFox client, SFSRequest request, IReadOnlyList<ProductItem> products)
    {
        Ping(client, products);
        client.Send(request);
        Ping(client, []);
        TellBalances(client);
    }

    /// <summary>A ping has come back. After a refusal the player has the price again.</summary>
    public void OnPing(TarvoSmartFox client)
    {
        if (pings.TryDequeue(out var products) && products.Count == 0) TellBalances(client);
    }

    void Ping(TarvoSmartFox client, IReadOnlyList<ProductItem> products)
    {
        pings.Enqueue(products);
        client.Send(new SFSRequest.Ping());
    }

    static void TellBalances(TarvoSmartFox client)
    {
        if (client.MySelf == null) return; // a video can end while the player signs in again
        string[] balances =
        [
            UserVariableNames.COIN, UserVariableNames.TARVO_MONEY, UserVariableNames.MEGAPHONE, UserVariableNames.FORTUNE_WHEEL_IAP,
        ];
        ServerChannels.OnUserVariablesUpdate.Execute(
            new(new(SFSEventType.UserVariablesUpdate, ("user", client.MySelf), ("changedVars", balances))));
    }
}
