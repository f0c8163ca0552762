using Tarvo.Game.Platform.Ads;
using Tarvo.Game.Platform.Analytics;
using Tarvo.Game.Platform.Native;
using Tarvo.Game.Platform.Push;
using Tarvo.Game.Platform.RemoteConfig;
using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.Platform;

/// <summary>
/// The outside services of one client. Each is a local stand-in, and nothing leaves the computer,
/// unless another implementation is put in its place before the first use.
/// </summary>
public sealed class PlatformServices
{
    static readonly EngineLocal<PlatformServices> instance = new(() => new());

    LogFile? log;

    PlatformServices() { }

    public static PlatformServices Instance => instance.Value;

    /// <summary>Where the local services keep their files, and from now on the log. Without a folder they write none.</summary>
    public string? Folder
    {
        get;
        set
        {
            field = value;
            if (PathOf("log.txt") is { } path) log ??= new(path);
        }
    }

    /// <summary>Offers sign-in, linking and invitations through a made-up social network. Without it there are only guests.</summary>
    public bool UsesTestNetwork { get; set; }

    public IAnalyticsService Analytics { get => field ??= new EventFile(PathOf("events.jsonl")); set; }
    public ICrashReporter CrashReporter { get => field ??= new CrashFiles(PathOf("crashes")); set; }
    public IAttributionService Attribution { get => field ??= new LocalAttribution(); set; }
    public IAdNetwork AdNetwork { get => field ??= new LocalAdNetwork(); set; }
    public IRemoteConfigService RemoteConfig { get => field ??= new RemoteConfigFile(); set; }
    public IPushService Push { get => field ??= new PushInbox(PathOf("inbox")); set; }
    public ISocialNetwork Social { get => field ??= new TestNetwork(); set; }
    public INativeUtils Native { get => field ??= new DesktopUtils(); set; }

    internal string? PathOf(string name) => Folder == null ? null : Path.Combine(Folder, name);
}
