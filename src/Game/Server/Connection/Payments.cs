namespace Tarvo.Game.Server.Connection;

/// <summary>
/// What the player has paid and collected on a connection, until the balances that the server tells count it. The server answers
/// in order: a ping before such a request comes back just before they change, and one after it when they have. So it also knows
/// which requests the server hasn't dealt with yet.
/// </summary>
public sealed class Payments
{
    /// <summary>
    /// The pings on their way. One before a request has what is paid, below zero, and collected; the one after it has the request.
    /// </summary>
    readonly Queue<(IReadOnlyList<ProductItem> Products, AbstractSFSZoneRequest? Done)> pings = [];

    /// <summary>What the server perhaps never got, when the connection breaks now.</summary>
    public IEnumerable<AbstractSFSZoneRequest> Unheard => pings.Select(ping => ping.Done).OfType<AbstractSFSZoneRequest>();

    /// <summary>The balances change now, one message after the other. They are told once more when all have come.</summary>
    public bool IsSettling => pings.TryPeek(out var next) && next.Done != null;

    /// <summary>What the server's balance of this kind still lacks, or below zero has too much.</summary>
    public long Unsettled(PRODUCT_TYPES kind) =>
        pings.Sum(ping => ping.Products.Sum(product => product.ProductType == kind ? product.Value : 0));

    /// <summary>Whether the server still has to deal with a request of this name.</summary>
    public bool IsDue(string? once) => once != null && Unheard.Any(request => request.Once == once);

    public void Send(TarvoSmartFox client, AbstractSFSZoneRequest request)
    {
        Ping(client, request.Payment, done: null);
        client.Send(request.ToBaseRequest());
        Ping(client, [], request);
        TellBalances(client);
    }

    /// <summary>A ping has come back. After a refusal the player has the price again.</summary>
    public void OnPing(TarvoSmartFox client)
    {
        if (pings.TryDequeue(out var ping) && ping.Done != null) TellBalances(client);
    }

    void Ping(TarvoSmartFox client, IReadOnlyList<ProductItem> products, AbstractSFSZoneRequest? done)
    {
        pings.Enqueue((products, done));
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
