namespace Tarvo.Game.Foundation.Unused;

/// <summary>
/// Waits in a routine for the answer to a request that needs more than <see cref="HttpCrossRequest"/> offers. One call at a time.
/// </summary>
public sealed class WebAsync
{
    public bool IsResponseCompleted { get; private set; }

    /// <summary>None if the call failed or took too long.</summary>
    public HttpResponseMessage? Response { get; private set; }

    public IEnumerator<Wait> GetResponse(HttpRequestMessage webRequest, double millisecondTimeOut)
    {
        var engine = GameEngine.Current;
        var deadline = engine.Time.Real + millisecondTimeOut / 1000;
        using var stop = new CancellationTokenSource();
        (IsResponseCompleted, Response) = (false, null);
        var asking = HttpCrossManager.Instance.Ask(webRequest, stop.Token);
        do yield return Wait.Frame;
        while (!asking.IsCompleted && engine.Time.Real < deadline);

        if (asking.IsCompletedSuccessfully) Response = asking.Result;
        else
        {
            var reason = "From callback, " + (asking.Exception?.GetBaseException().Message ?? "Timeout");
            engine.Log.Error($"[WebAsync] Error message while getting response from request '{webRequest.RequestUri}': {reason}");
        }
        stop.Cancel();
        IsResponseCompleted = true;
    }
}
