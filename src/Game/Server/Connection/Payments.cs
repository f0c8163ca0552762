namespace Tarvo.Game.Server.Connection;

/// <summary>
/// What the player has paid on a connection, until the balances that the server tells count it. The server answers in order:
/// a ping before the request that costs something comes back just before they do, and one after it when they have changed.
/// </summary>
public sealed class Payments
{
    /// <summary>For each ping on its way, what its return settles; none for that after a request.</summary>
    readonly Queue<ProductItem?> pings = [];

    public long Unsettled(PRODUCT_TYPES currency) => pings.Sum(price => price?.ProductType == currency ? price.Value : 0);

    /// <summary>Sends something that costs the player a price.</summary>
    public void Send(TarvoSmartFox client, SFSRequest request, ProductItem price)
    {
        Ping(client, price);
        client.Send(request);
        Ping(client, null);
        TellBalances(client);
    }

    /// <summary>A ping has come back. After a refusal the player has the price again.</summary>
    public void OnPing(TarvoSmartFox client)
    {
        if (pings.TryDequeue(out var price) && price == null) TellBalances(client);
    }

    void Ping(TarvoSmartFox client, ProductItem? price)
    {
        pings.Enqueue(price);
        client.Send(new SFSRequest.Ping());
    }

    static void TellBalances(TarvoSmartFox client)
    {
        string[] balances =
        [
            UserVariableNames.COIN, UserVariableNames.TARVO_MONEY, UserVariableNames.MEGAPHONE, UserVariableNames.FORTUNE_WHEEL_IAP,
        ];
        ServerChannels.OnUserVariablesUpdate.Execute(
            new(new(SFSEventType.UserVariablesUpdate, ("user", client.MySelf), ("changedVars", balances))));
    }
}
