namespace Tarvo.Engine.Window;

/// <summary>Leads out of the game, to web pages and to the player's mail program.</summary>
public sealed class Browser
{
    readonly EngineLog log;

    internal Browser(EngineLog log) => this.log = log;

    /// <summary>Hands an address to the system: the window sets it. False where no program takes it.</summary>
    public Func<Uri, bool> Show { get; set; } = _ => false;

    /// <summary>Gives the player an address in another way when that has failed.</summary>
    public Action<Uri>? Fallback { get; set; }

    /// <summary>Shows a page of the web. Anything but a http or https address is refused with false.</summary>
    public bool OpenPage(string address) => Open(address, "http", "https");

    /// <summary>Begins a letter. Anything but a mailto address is refused with false.</summary>
    public bool OpenLetter(string address) => Open(address, "mailto");

    bool Open(string address, params ReadOnlySpan<string> schemes)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || !schemes.Contains(target.Scheme))
        {
            log.Warning($"This address is not opened: {address}");
            return false;
        }
        if (Show(target)) return true;
        Fallback?.Invoke(target);
        return Fallback != null;
    }
}
