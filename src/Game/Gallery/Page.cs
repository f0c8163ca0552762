using System.Text.RegularExpressions;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>A page of the gallery. Every class that derives from this is one, under its name without "Page": TableBatakPage is "table-batak".</summary>
public abstract partial class Page : View
{
    static readonly SortedDictionary<string, Type> pages = new(
        typeof(Page).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Page)) && !type.IsAbstract).ToDictionary(NameOf), StringComparer.Ordinal);

    public static IReadOnlyCollection<string> Names => pages.Keys;

    /// <summary>Opens a page over the whole of the screen. There is none for an unknown name.</summary>
    public static Page? Open(string name)
    {
        if (!pages.TryGetValue(name, out var type)) return null;
        var screen = GameEngine.Current.Create(name);
        screen.Add<Fit>().TakesHits = false;
        return screen.Add((Page)Activator.CreateInstance(type)!);
    }

    /// <summary>A plain page: a title, and below it what it is about.</summary>
    protected static Part[] Sheet(string title, params ReadOnlySpan<Part> parts) =>
    [
        Kit.Plate(Grounds.Lobby).Fill(),
        Kit.Title(title, 50).At(120, 60, 1200, 60),
        Kit.Group(parts).At(120, 170, 1680, 850),
    ];

    static string NameOf(Type page) => Capital().Replace(page.Name[..^nameof(Page).Length], "-$0").ToLowerInvariant();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Capital();
}
