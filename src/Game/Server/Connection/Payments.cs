namespace Tarvo.Game.Server.Connection;

/// <summary>
/// What the player has paid and collected on a connection, until the balances from the server include it. Our server answers in
/// order: a ping sent before such a request comes back just before the balances change, one sent after it when they have changed.
/// This also shows which requests the server hasn't dealt with yet. On a server that doesn't track requests the balances are only
/// what it tells, and a request counts as dealt with when its answer comes, or when none has come for long.
/// </summary>
public sealed class Payments
{
    /// <summary>Seconds after which a server that doesn't track requests has refused one.</summary>
    const double LongestAnswer = 10;

    /// <summary>
    /// The pings on their way. The one before a request holds what it pays (below zero) and collects, the one after it the request.
    /// </summary>
    readonly Queue<(IReadOnlyList<ProductItem> Products, AbstractSFSZoneRequest? Done, double SentAt)> pings = [];

    /// <summary>What was sent to a server that doesn't track requests, until its answer.</summary>
    readonly List<(AbstractSFSZoneRequest Request, double At)> unanswered = [];

    /// <summary>Whether the server says that it does what <see cref="RequestTracking"/> describes.</summary>
    public bool IsTracked { get; set; }

    /// <summary>Seconds from the last answered ping to its answer; 0 on a server that doesn't track requests.</summary>
    public double RoundTrip { get; private set; }

    /// <summary>The requests that the server may never have got if the connection breaks now.</summary>
    public IEnumerable<AbstractSFSZoneRequest> Unheard =>
        pings.Select(ping => ping.Done).OfType<AbstractSFSZoneRequest>().Concat(SentWithin(ConnectionManager.LongestSilence));

    /// <summary>Those of them that would have to be sent again.</summary>
    public IEnumerable<AbstractSFSZoneRequest> Repeated =>
        Unheard.Where(request => request.MustArrive && (IsTracked || request.IsHarmlessTwice));

    /// <summary>The balances change now, one message after the other. They are told once more when all have come.</summary>
    public bool IsSettling => pings.TryPeek(out var next) && next.Done != null;

    /// <summary>What the requests on their way will add to the server's balance of this kind; below zero, what they will take.</summary>
    public long Unsettled(PRODUCT_TYPES kind) =>
        pings.Sum(ping => ping.Products.Sum(product => product.ProductType == kind ? product.Value : 0));

    /// <summary>Whether the server still has to deal with a request of this name.</summary>
    public bool IsDue(string? once) =>
        once != null && (pings.Any(ping => ping.Done?.Once == once) || SentWithin(LongestAnswer).Any(request => request.Once == once));

    public void Send(TarvoSmartFox client, AbstractSFSZoneRequest request)
    {
        if (!IsTracked)
        {
            unanswered.RemoveAll(it => it.At < Now - ConnectionManager.LongestSilence);
            unanswered.Add((request, Now));
            client.Send(request.ToBaseRequest());
            return;
        }
        Ping(client, request.Payment, done: null);
        client.Send(request.ToBaseRequest());
        Ping(client, [], request);
        TellBalances(client);
    }

    /// <summary>A ping has come back. After a refusal the player has the price again.</summary>
    public void OnPing(TarvoSmartFox client)
    {
        if (!pings.TryDequeue(out var ping)) return;
        RoundTrip = Now - ping.SentAt;
        if (ping.Done != null) TellBalances(client);
    }

    /// <summary>The server has answered the oldest request that is answered so.</summary>
    public void OnAnswer(string cmd)
    {
        if (unanswered.FindIndex(it => it.Request.AnswerCMD == cmd) is >= 0 and var answered) unanswered.RemoveAt(answered);
    }

    /// <summary>Asks for a sign of life.</summary>
    public void Ping(TarvoSmartFox client) => Ping(client, [], done: null);

    static double Now => GameEngine.Current.Time.Real;

    IEnumerable<AbstractSFSZoneRequest> SentWithin(double seconds) =>
        unanswered.Where(it => it.At > Now - seconds).Select(it => it.Request);

    void Ping(TarvoSmartFox client, IReadOnlyList<ProductItem> products, AbstractSFSZoneRequest? done)
    {
        if (IsTracked) pings.Enqueue((products, done, Now));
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
