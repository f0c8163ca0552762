/*
 * Brings the remote-configuration service into force in the background and answers lookups
 * meanwhile. Start runs Initialize on the service host: it activates the stored values, then Fetch
 * tries for newer ones. Until an activation succeeds, isInitialized keeps GetConfigValue on the
 * build's defaults. Activated ends before IsSynced, and neither ends unless Start is called.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Tarvo.Game.Foundation.Json;

namespace Tarvo.Game.Platform.RemoteConfig;

/// <summary>Serves the values of the remote-configuration service, and the defaults of the build where it has none.</summary>
sealed class RemoteConfigFirebase(Action onConfigChanged)
{
    /// <summary>
    /// One entry per attempt. The last delay is waited out too, so three failures hold synced back
    /// by 2.5 + 5 + 10 = 17.5 seconds, besides the calls themselves.
    /// </summary>
    static readonly double[] secondsAfterFailure = [2.5, 5, 10];

    readonly TaskCompletionSource<bool> activated = new();
    readonly TaskCompletionSource synced = new();
    readonly RemoteConfigSettings settings = ReadSettings();
    bool isStarted, isInitialized;

    public Task<bool> Activated => activated.Task;
    public Task IsSynced => synced.Task;

    static IRemoteConfigService Service => PlatformServices.Instance.RemoteConfig;

    public void Start()
    {
        // A second run would throw at activated.SetResult, which takes a result only once.
        if (isStarted) return;
        isStarted = true;
        ServiceHost.Run(Initialize());
    }

    public T GetConfigValue<T>(string key, T defaultVal)
    {
        var isKnown = (isInitialized && Service.AllValues.TryGetValue(key, out var value))
            || settings.DefaultConfig.TryGetValue(key, out value);
        // A null from the service also hides the build's default for that key, so the caller's
        // defaultVal is what comes back.
        if (!isKnown || value.ValueKind == JsonValueKind.Null) return defaultVal;
        // Every value can be read as text; that of an object or an array is its JSON.
        var text = value.ToString();
        if (typeof(T) == typeof(byte[])) return (T)(object)Encoding.UTF8.GetBytes(text);
        if (typeof(T) == typeof(string)) return (T)(object)text;
        if (typeof(T).IsPrimitive)
        {
            // As a number, 1 also turns a switch on.
            object plain = value.ValueKind == JsonValueKind.Number ? value.GetDouble() : text;
            // For an int, halves go to the even number: 2.5 gives 2 and 3.5 gives 4. Unreadable
            // text or a number out of range throws, which RemoteConfigManager turns into the
            // default.
            return (T)Convert.ChangeType(plain, typeof(T), CultureInfo.InvariantCulture);
        }
        if (typeof(T).IsValueType) throw new NotSupportedException($"Type{typeof(T).Name} is not supported");
        return text == "" ? defaultVal : ObjectUtils.FromJson(text, defaultVal);
    }

    IEnumerator<Wait> Initialize()
    {
        var check = FirebaseInitializer.CheckAndFixDependenciesAsync();
        yield return Wait.For(check);
        if (check.Result == DependencyStatus.Available)
        {
            var activation = Service.ActivateAsync();
            yield return Wait.For(activation);
            if (activation.Exception is { } failure) GameEngine.Current.Log.Exception(failure.GetBaseException());
            activated.SetResult(isInitialized = activation.IsCompletedSuccessfully);
            foreach (var wait in Fetch()) yield return wait;
        }
        // Does nothing after an activation, which has set the result already; it answers those
        // waiting when the dependencies are not available.
        activated.TrySetResult(false);
        synced.SetResult();
    }

    IEnumerable<Wait> Fetch()
    {
        foreach (var delay in secondsAfterFailure)
        {
            var fetch = Service.FetchAsync(TimeSpan.FromMilliseconds(settings.CacheExpiration));
            yield return Wait.For(fetch);
            if (fetch.Exception is { } failure) GameEngine.Current.Log.Exception(failure.GetBaseException());
            var activation = Service.ActivateAsync();
            yield return Wait.For(activation);
            if (fetch is { IsCompletedSuccessfully: true, Result: true } && activation.IsCompletedSuccessfully)
            {
                // Set before the callback, because listeners may read at once and would get the
                // defaults if the first activation had failed.
                isInitialized = true;
                onConfigChanged();
                yield break;
            }
            yield return Wait.RealSeconds(delay);
        }
    }

    static RemoteConfigSettings ReadSettings()
    {
        try
        {
            return RemoteConfigSettings.Instance;
        }
        catch (JsonException e)
        {
            GameEngine.Current.Log.Error($"The defaults of the remote configuration are left out, for they can't be read: {e.Message}");
            return new();
        }
    }
}
